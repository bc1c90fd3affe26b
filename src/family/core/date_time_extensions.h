// Moments as the publisher's servers count them: in milliseconds since 1970.
#pragma once

#include "engine/date_time.h"

namespace family::core {

struct DateTimeExtensions {
  static int64_t ToUnixTimestampMilliseconds(engine::DateTime date) {
    return (date.ToUtc() - Epoch()).ticks / ticks;
  }
  /// In local time. What lies outside of all dates becomes the first or the last one.
  static engine::DateTime UnixTimeStampToDateTime(int64_t unixTimeStamp) {
    const int64_t longest = (engine::DateTime::Greatest() - Epoch()).ticks / ticks;
    return (Epoch() + engine::TimeSpan{std::clamp(unixTimeStamp, -longest, longest) * ticks})
        .ToLocal();
  }

 private:
  static constexpr int64_t ticks = engine::TimeSpan::perSecond / 1000;
  static engine::DateTime Epoch() {
    return engine::DateTime({.year = 1970, .month = 1, .day = 1}, engine::DateTime::Kind::Utc);
  }
};

}  // namespace family::core
