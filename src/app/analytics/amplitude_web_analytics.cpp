#include "app/analytics/amplitude_web_analytics.h"

#include "app/analytics/app_info_utility.h"
#include "engine/culture.h"
#include "engine/web_request.h"

namespace app {
void AmplitudeWebAnalytics::Initialize(const std::string&, const std::string& appName) {
  if (settings.endpoint.empty() || std::exchange(isOn, true)) return;
  const engine::Device& device = engine::Device::Present();
  const std::string& culture = engine::Culture::Ui().Name();
  auto& general = userState.GeneralUserProperties;
  general.deviceId =
      std::to_string(int32_t(engine::StableHash(device.model + " " + device.operatingSystem)));
  general.platform = engine::ToText(device.platform);
  general.osName = device.operatingSystem;
  general.country = engine::Culture::Device().NativeCountry();
  general.language = engine::Culture(culture.substr(0, culture.find('-'))).EnglishName();
  general.deviceModel = device.model;
  SetUserProperties(AppInfoUtility::DefaultUserProperties(appName));

  AmplitudeEvents unsent = unsentEventStorer->GetUnsentEvents();
  std::ranges::stable_sort(unsent, {}, [](auto& event) { return event->time; });
  events.AddRange(unsent);
  SendAnalytics();
}

void AmplitudeWebAnalytics::LogEvent(const std::string& eventName, const Properties& properties) {
  if (!isOn) return;
  events.Enqueue(std::make_shared<AmplitudeEvent>(eventName, properties, userState));
  unsentEventStorer->Save(events.All());
  requestCount++;
  const int wanted =
      isFirstRequestDone ? settings.minEventPerBatch : std::min(settings.minEventPerBatch, 5);
  if (requestCount < wanted || isSending) return;
  isFirstRequestDone = true;
  requestCount = 0;
  SendAnalytics();
}

void AmplitudeWebAnalytics::SetUserProperty(const std::string& propertyName, const Value& value) {
  userState.CustomUserProperties[propertyName] = value;
}

void AmplitudeWebAnalytics::SetUserProperties(const Properties& properties) {
  for (auto& [key, value] : properties) SetUserProperty(key, value);
}

void AmplitudeWebAnalytics::SetUserID(const std::string& userID) {
  userState.GeneralUserProperties.userId = userID;
}

void AmplitudeWebAnalytics::Dispose() {
  if (isOn) unsentEventStorer->Save(events.All());
}

engine::Task<void> AmplitudeWebAnalytics::SendAnalytics() {
  const AmplitudeEvents batch = events.First(settings.maxEventPerBatch);
  if (batch.empty()) co_return;
  isSending = true;
  const engine::Finally end([this] { isSending = false; });
  try {
    co_await webService->PostAnalytics(batch);
    events.Remove(batch);
    unsentEventStorer->Save(events.All());
  } catch (const engine::WebRequestException& error) {
    engine::Log(engine::Format("{0} batch of {1} not sent, Error={2} : {3}",
                               "AmplitudeWebAnalytics", batch.size(), error.reply.status,
                               error.error));
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());
  }
}

}  // namespace app
