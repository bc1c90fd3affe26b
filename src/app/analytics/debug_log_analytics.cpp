#include "app/analytics/debug_log_analytics.h"

#include "engine/log.h"

namespace app {
namespace {

/// "[a] = 1, [b] = True"
std::string Rendered(const IAnalytics::Properties& properties) {
  std::string text;
  for (auto& [key, value] : properties)
    text += engine::Format("{0}[{1}] = {2}", text.empty() ? "" : ", ", key, value);
  return text;
}

}  // namespace

void DebugLogAnalytics::Initialize(const std::string&, const std::string& appName) {
  engine::Log("Analytics of " + appName + " start with a key");
}

void DebugLogAnalytics::LogEvent(const std::string& eventName) {
  engine::Log("Analytics Event: " + eventName);
}

void DebugLogAnalytics::LogEvent(const std::string& eventName, const Properties& properties) {
  engine::Log(
      engine::Format("Analytics Event: {0} with properties {1}", eventName, Rendered(properties)));
}

void DebugLogAnalytics::SetUserProperty(const std::string& propertyName, const Value& value) {
  engine::Log(engine::Format("User property: {0} = {1}", propertyName, value));
}

void DebugLogAnalytics::SetUserProperties(const Properties& properties) {
  engine::Log(engine::Format("User properties: {0}", Rendered(properties)));
}

void DebugLogAnalytics::SetUserID(const std::string& userID) {
  engine::Log("Set user ID : " + userID);
}

}  // namespace app
