// Sends what happens to the analytics service, a batch at a time.
#pragma once

#include "app/analytics/amplitude_web_service.h"
#include "app/analytics/amplitude_web_unsent_event_storer.h"
#include "app/analytics/capped_queue.h"

namespace app {

/// It does nothing before `Initialize`, and nothing at all without an address in its settings.
class AmplitudeWebAnalytics : public engine::Object, public IAnalytics, public engine::IDispose {
 public:
  explicit AmplitudeWebAnalytics(AmplitudeWebService::Settings settings)
      : settings(std::move(settings)), events(this->settings.maxUnsentEventStorage) {}

  /// Sends with the key of the settings.
  void Initialize(const std::string& apiKey, const std::string& appName) override;
  void LogEvent(const std::string& eventName) override { LogEvent(eventName, {}); }
  void LogEvent(const std::string& eventName, const Properties& properties) override;
  void SetUserProperty(const std::string& propertyName, const Value& value) override;
  void SetUserProperties(const Properties& properties) override;
  void SetUserID(const std::string& userID) override;
  void Dispose() override;

 private:
  /// The oldest events. What fails stays in the queue.
  engine::Task<void> SendAnalytics();

  const AmplitudeWebService::Settings settings;
  engine::Inject<AmplitudeWebUnsentEventStorer> unsentEventStorer;
  engine::Inject<AmplitudeWebService> webService;
  AmplitudeUserState userState;
  CappedQueue<std::shared_ptr<const AmplitudeEvent>> events;
  bool isOn = false, isFirstRequestDone = false, isSending = false;
  int requestCount = 0;
};

}  // namespace app
