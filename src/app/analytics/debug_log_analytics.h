// Tells the log, and nobody else.
#pragma once

#include "app/analytics/analytics.h"

namespace app {

struct DebugLogAnalytics : IAnalytics {
  void Initialize(const std::string& apiKey, const std::string& appName) override;
  void LogEvent(const std::string& eventName) override;
  void LogEvent(const std::string& eventName, const Properties& properties) override;
  void SetUserProperty(const std::string& propertyName, const Value& value) override;
  void SetUserProperties(const Properties& properties) override;
  void SetUserID(const std::string& userID) override;
};

}  // namespace app
