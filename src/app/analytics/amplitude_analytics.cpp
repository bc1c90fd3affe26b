#include "app/analytics/amplitude_analytics.h"

#include "app/analytics/app_info_utility.h"
#include "engine/log.h"

namespace app {

void AmplitudeAnalytics::Initialize(const std::string& apiKey, const std::string& appName) {
  if (amplitude == library) return;
  amplitude = library;
  amplitude->SetLogging(AppInfoUtility::isDebugBuild);
  amplitude->SetCoppaControl(true);
  amplitude->Initialize(apiKey, appName);
  for (auto& [key, value] : AppInfoUtility::DefaultUserProperties(appName))
    amplitude->SetUserProperty(key, value);
  engine::Log("Analytics initialization completed");
}

void AmplitudeAnalytics::LogEvent(const std::string& eventName) {
  if (amplitude) amplitude->LogEvent(eventName);
}

void AmplitudeAnalytics::LogEvent(const std::string& eventName, const Properties& properties) {
  if (amplitude) amplitude->LogEvent(eventName, properties);
}

void AmplitudeAnalytics::SetUserProperty(const std::string& propertyName, const Value& value) {
  if (amplitude) amplitude->SetUserProperty(propertyName, value);
}

void AmplitudeAnalytics::SetUserProperties(const Properties& properties) {
  if (amplitude) amplitude->SetUserProperties(properties);
}

void AmplitudeAnalytics::SetUserID(const std::string& userID) {
  if (amplitude) amplitude->SetUserID(userID);
}

}  // namespace app
