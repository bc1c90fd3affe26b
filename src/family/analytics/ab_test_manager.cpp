#include "family/analytics/ab_test_manager.h"

#include <nlohmann/json.hpp>

#include "app/start_locale.h"
#include "backend/http/web_request_builder.h"
#include "engine/device.h"
#include "engine/uri.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/requests.h"

namespace family::analytics {
using Json = nlohmann::ordered_json;

namespace {

std::string AppStore() {
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  if (platform == Android) return "android";
  return platform == Mac || platform == IPhone ? "apple" : "";
}

/// Whatever the case of its name. Null where there is none.
Json Content(const Json& answer) {
  for (auto& [name, value] : answer.items())
    if (strcasecmp(name.c_str(), "content") == 0) return value;
  return {};
}

}  // namespace

std::string ABTestManager::Address() const {
  const std::string user = manager.LoginAccessController->CurrentUserID().value_or("");
  return manager.BackendSettings().splitToolEndPoint + "?uuid=" + engine::EscapeUri(user) +
         "&primary_usage=social&lang=" + app::GetCurrentCultureFromLanguage() +
         "&app_store=" + AppStore();
}

engine::Task<void> ABTestManager::FetchExperiments() {
  if (manager.BackendSettings().splitToolEndPoint.empty()) co_return;
  const auto answer = co_await Outcome(
      service::SendRequest("FetchExperiments", {.url = Address(),
                                                .timeout = int(app::longestWait),
                                                .longestReply = backend::http::longestRecord}));
  try {
    TakeOver(answer.Get().body);
  } catch (const engine::WebRequestException& error) {
    manager.Analytics->LogEvent(
        "Get SplitTool A/B groups Failed",
        {{"result", error.kind}, {"error", error.error}, {"error_type", error.TypeName()}});
  }
}

void ABTestManager::TakeOver(const std::string& answer) {
  const Json record = Json::parse(answer, nullptr, false);
  if (!record.is_object()) {
    using Error = engine::WebRequestException;
    throw Error(Error::Kind::Data, "The answer is no record", {});
  }
  const Json content = Content(record);
  Json experiments = Json::object();
  for (auto& [name, value] : content.items())
    if (name.find("experiment") != name.npos && value.is_string()) experiments[name] = value;
  dataStorage->SetString(CacheStorageKey, experiments.dump());
  if (content.is_null()) engine::LogWarning("did not get content when fetching from SplitTool");
  for (auto& [name, value] : experiments.items())
    manager.Analytics->SetUserProperty(name, value.get<std::string>());
}

std::optional<std::string> ABTestManager::GetExperimentValue(
    const std::string& experimentName) const {
  const Json cache =
      Json::parse(dataStorage->GetString(CacheStorageKey).value_or(""), nullptr, false);
  if (cache.is_object() && cache.contains(experimentName) && cache[experimentName].is_string())
    return cache[experimentName].get<std::string>();
  engine::LogError("Tried to fetch non existent A/B experiment " + experimentName);
  return {};
}

}  // namespace family::analytics
