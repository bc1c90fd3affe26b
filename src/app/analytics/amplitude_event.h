// One thing that happened, as the analytics service takes it.
#pragma once

#include "app/analytics/analytics.h"
#include "engine/record.h"
#include "engine/stable_hash.h"

namespace app {

/// Of the user and the device.
struct AmplitudeGeneralUserProperties {
  std::string userId, deviceId, platform, osName, osVersion, country, language, deviceModel,
      deviceBrand, deviceManufacturer;

  template <class V>
  void Describe(V&& field) {
    field("userId", userId);
    field("deviceId", deviceId);
    field("platform", platform);
    field("osName", osName);
    field("osVersion", osVersion);
    field("country", country);
    field("language", language);
    field("deviceModel", deviceModel);
    field("deviceBrand", deviceBrand);
    field("deviceManufacturer", deviceManufacturer);
  }
  bool operator==(const AmplitudeGeneralUserProperties&) const = default;
};

struct AmplitudeUserState {
  AmplitudeGeneralUserProperties GeneralUserProperties;
  IAnalytics::Properties CustomUserProperties;
};

/// Stays as it was when it happened.
class AmplitudeEvent {
 public:
  /// The time is in milliseconds since 1970.
  AmplitudeEvent(std::string eventType, IAnalytics::Properties eventProperties,
                 AmplitudeUserState userState, int64_t time = Now());

  const std::string eventType;
  const IAnalytics::Properties eventProperties;
  const AmplitudeUserState userState;
  const int64_t time;
  /// How it is sent. Written at once, so that a batch costs the game nothing.
  const std::string json;

 private:
  static int64_t Now();
};
using AmplitudeEvents = std::vector<std::shared_ptr<const AmplitudeEvent>>;

/// How it is stored. Each property is a text: "level;System.Int32;3".
struct UnsentEvent {
  std::string eventType;
  int64_t date = 0;
  AmplitudeGeneralUserProperties generalUserProperties;
  std::vector<std::string> eventProperties, userProperties;

  UnsentEvent() = default;
  explicit UnsentEvent(const AmplitudeEvent& event);
  /// Without properties that can't be read.
  std::shared_ptr<const AmplitudeEvent> ToEvent() const;

  template <class V>
  void Describe(V&& field) {
    field("eventType", eventType);
    field("date", date);
    field("generalUserProperties", generalUserProperties);
    field("eventProperties", eventProperties);
    field("userProperties", userProperties);
  }
};

}  // namespace app

template <>
struct std::hash<app::AmplitudeGeneralUserProperties> {
  size_t operator()(app::AmplitudeGeneralUserProperties properties) const {
    uint32_t hash = 0;
    properties.Describe([&](auto, const std::string& text) {
      hash = hash * 397 ^ (text.empty() ? 0 : engine::StableHash(text));
    });
    return hash;
  }
};
