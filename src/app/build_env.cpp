#include "app/build_env.h"

#include <nlohmann/json.hpp>
#include <set>

#include "engine/log.h"
#include "engine/resources.h"
#include "engine/scene.h"

namespace app {

BuildEnv::BuildEnv(const std::string& json) {
  const auto object = nlohmann::json::parse(json).get<std::map<std::string, nlohmann::json>>();
  for (auto& [key, value] : object) {
    auto& text = values[key];
    if (!value.is_null()) text = value.is_string() ? value.get<std::string>() : value.dump();
  }
}

BuildEnv& BuildEnv::Instance() {
  static BuildEnv instance(std::string(engine::GetResource("BuildEnv.json")));
  return instance;
}

std::optional<std::string> BuildEnv::GetPref(const std::string& key) const {
  const auto value = values.find(key);
  if (value == values.end()) throw engine::KeyNotFoundException("The build has no " + key);
  return value->second;
}

bool BuildEnv::IsDevelopment(std::string id) {
  std::ranges::transform(id, id.begin(), [](unsigned char letter) { return std::tolower(letter); });
  return id.find("dev") != id.npos;
}

void BugFix::Report(const std::string& message) {
  engine::Guarded([&] { FailIf(true, message); });
}

void BugFix::ReportIf(bool condition, const std::string& message) {
  if (condition) Report(message);
}

void BugFix::ReportOnce(const std::string& id, const std::string& message) {
  static std::set<std::string> reported;
  if (reported.insert(id).second) Report(id + " : " + message);
}

void BugFix::FailIf(bool condition, const std::string& message) {
  if (!condition) return;
  const auto* scene = engine::Scene::Active();
  throw engine::InvalidOperationException(message + ". Scene:" + (scene ? scene->Name() : "") +
                                          " productId:" + BuildEnv::Instance().GetBuildProductId());
}

void BugFix::FailIfNull(const void* object, const std::string& message) {
  FailIf(!object, message);
}

}  // namespace app
