#include "app/analytics/amplitude_web_service.h"

#include <nlohmann/json.hpp>

#include "engine/web_request.h"

namespace app {

engine::Task<std::string> AmplitudeWebService::PostAnalytics(AmplitudeEvents events,
                                                             engine::Token cancellation) {
  std::string body = "{\"api_key\":" + nlohmann::json(settings.ApiKey).dump() + ",\"events\":[";
  for (auto& event : events) body += (event == events.front() ? "" : ",") + event->json;
  engine::WebRequest request{.method = "POST",
                             .url = settings.endpoint,
                             .headers = {{"Content-Type", "application/json"}, {"Accept", "*/*"}},
                             .body = body + "]}",
                             .timeout = settings.timeout};
  co_return (co_await engine::Send(std::move(request), cancellation)).body;
}

}  // namespace app
