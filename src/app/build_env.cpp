#include "app/build_env.h"

#include <set>

#include "engine/log.h"
#include "engine/record.h"
#include "engine/resources.h"
#include "engine/scene.h"

namespace app {

namespace {

struct Values {
  std::map<std::string, std::optional<std::string>> values;
  template <class V>
  void Describe(V&& field) {
    field("values", values);
  }
};

}  // namespace

BuildEnv::BuildEnv(const std::string& json) {
  values = engine::FromJson<Values>("{\"values\":" + json + "}").values;
}

BuildEnv& BuildEnv::Instance() {
  static BuildEnv instance(engine::GetResource("BuildEnv.json"));
  return instance;
}

std::optional<std::string> BuildEnv::GetPref(const std::string& key) const {
  const auto value = values.find(key);
  if (value == values.end()) throw engine::KeyNotFoundException("The build has no " + key);
  return value->second;
}

namespace {

engine::InvalidOperationException Fault(const std::string& message) {
  const auto* scene = engine::Scene::Active();
  return engine::InvalidOperationException(
      message + ". Scene:" + (scene ? scene->Name() : "") +
      " productId:" + BuildEnv::Instance().GetBuildProductId());
}

}  // namespace

void BugFix::Report(const std::string& message) {
  engine::LogException(std::make_exception_ptr(Fault(message)));
}

void BugFix::ReportIf(bool condition, const std::string& message) {
  if (condition) Report(message);
}

void BugFix::ReportOnce(const std::string& id, const std::string& message) {
  static std::set<std::string> reported;
  if (reported.insert(id).second) Report(id + " : " + message);
}

void BugFix::FailIf(bool condition, const std::string& message) {
  if (condition) throw Fault(message);
}

void BugFix::FailIfNull(const void* object, const std::string& message) {
  FailIf(!object, message);
}

}  // namespace app
