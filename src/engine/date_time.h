// Dates and spans of time, in ticks of 100 nanoseconds.
#pragma once

#include <algorithm>
#include <cmath>
#include <compare>
#include <cstdint>
#include <functional>
#include <string>

namespace engine {

struct TimeSpan {
  static constexpr int64_t perSecond = 10'000'000;

  int64_t ticks = 0;

  /// For what has no end.
  static TimeSpan Greatest() { return {INT64_MAX}; }
  static TimeSpan Seconds(double seconds) { return {std::llround(seconds * perSecond)}; }
  static TimeSpan Days(double days) { return Seconds(days * 86400); }
  TimeSpan operator+(TimeSpan by) const { return {ticks + by.ticks}; }
  double TotalSeconds() const { return double(ticks) / perSecond; }
  /// "1.02:03:04.5000000": days and parts of a second only where there are any.
  std::string ToText() const;
  auto operator<=>(const TimeSpan&) const = default;
};

/// Since the beginning of year 1.
class DateTime {
 public:
  enum class Kind { Unspecified = 0, Utc = 1, Local = 2 };
  struct Calendar {
    int year, month, day, hour = 0, minute = 0, second = 0;
    int64_t fraction = 0;  // ticks
  };

  int64_t ticks = 0;
  Kind kind = Kind::Unspecified;

  DateTime() = default;
  DateTime(int64_t ticks, Kind kind) : ticks(ticks), kind(kind) {}
  explicit DateTime(const Calendar& calendar, Kind kind = Kind::Unspecified);
  static DateTime Least() { return {}; }
  static DateTime Greatest() { return {3155378975999999999, Kind::Unspecified}; }

  static DateTime UtcNow() { return clock(); }
  static DateTime Now() { return clock().ToLocal(); }
  /// Tests set it. It tells UTC.
  static std::function<DateTime()> clock;

  Calendar Parts() const;
  /// One that has no kind counts as the other.
  DateTime ToLocal() const;
  DateTime ToUtc() const;

  /// By a pattern of yyyy, yy, MM, dd, HH, mm, ss and f, each f a digit of the second's fraction. F
  /// leaves out zeros at the end, and the point before it if nothing else is left.
  std::string ToText(const std::string& pattern) const;
  /// "2026-12-22T08:30:00.0000000Z"; local time ends with its distance from UTC.
  std::string ToIso() const;
  /// Reads that, with up to 7 digits of a fraction, and also "12/22/2026", "12/22/2026 08:30:00"
  /// and "Tue, 22 Dec 2026 08:30:00 GMT". A distance from UTC makes it local time. A
  /// FormatException tells of anything else.
  static DateTime FromText(const std::string& text);

  /// Goes no further than from the least to the greatest date.
  DateTime operator+(TimeSpan span) const {
    return {ticks + std::clamp(span.ticks, -ticks, Greatest().ticks - ticks), kind};
  }
  TimeSpan operator-(DateTime by) const { return {ticks - by.ticks}; }
  /// By their ticks, whatever their kinds.
  auto operator<=>(const DateTime& by) const { return ticks <=> by.ticks; }
  bool operator==(const DateTime& by) const { return ticks == by.ticks; }
};

}  // namespace engine
