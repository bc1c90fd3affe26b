#include "accounts/session/login_access_mode.h"

#include "app/build_env.h"
#include "engine/scene_catalog.h"

namespace accounts::session {

std::shared_ptr<LoginAccessMode> FindLoginAccessMode(const std::optional<std::string>& name) {
  const std::map<std::string, std::string> startScenes{
      {"Offline", "MainMenu"}, {"FullLogin", "ScLoginAccess"}, {"TeacherOnly", "ScLoginAccess"}};
  const auto mode = engine::Object::Make<LoginAccessMode>();
  mode->name = name.value_or("Offline");
  mode->opensFirst = name.has_value();
  const auto found = startScenes.find(mode->name);
  if (found == startScenes.end())
    throw engine::ArgumentException("BUILD_LOGIN_MODE can't be \"" + mode->name + "\"");
  mode->defaultStartScene = found->second;
  return mode;
}

std::shared_ptr<LoginAccessMode> PresentLoginAccessMode() {
  return FindLoginAccessMode(app::BuildEnv::Instance().GetPref("BUILD_LOGIN_MODE"));
}

bool IsFrameScene(const std::string& scene) {
  return engine::SceneCatalog::IsIn("accounts", scene);
}

}  // namespace accounts::session
