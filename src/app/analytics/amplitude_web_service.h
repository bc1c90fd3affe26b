// Posts events to the analytics service.
#pragma once

#include "app/analytics/amplitude_event.h"
#include "engine/object.h"

namespace app {

struct AmplitudeWebServiceSettings {
  std::string ApiKey;
  std::string endpoint;  // ".../2/httpapi"; without it, there are no analytics
  int timeout = 5;       // in seconds
  int minEventPerBatch = 10;
  int maxEventPerBatch = 30;
  int maxUnsentEventStorage = 100;
};

class AmplitudeWebService : public engine::Object {
 public:
  using Settings = AmplitudeWebServiceSettings;

  explicit AmplitudeWebService(Settings settings) : settings(std::move(settings)) {}
  const Settings& GetSettings() const { return settings; }
  /// Gives the reply. Fails with an `engine::WebRequestException`.
  engine::Task<std::string> PostAnalytics(AmplitudeEvents events, engine::Token cancellation = {});

 private:
  const Settings settings;
};

}  // namespace app
