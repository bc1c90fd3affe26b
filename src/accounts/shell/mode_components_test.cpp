#include "accounts/shell/mode_components.h"

#include "accounts/shell/runtime_platform_mode_component.h"
#include "accounts/visit_test.h"

namespace accounts::shell {
namespace {

TEST(ModeComponentsTest, TellWhomAndWhatDevicesSomethingIsFor) {
  using enum engine::Device::Platform;
  const app::ProfilePtr local = std::make_shared<app::Profile>("ann"),
                        online = std::make_shared<app::Profile>("s1");
  profiles::AddGroup(*local, {.id = profiles::ProfileViewData::Group::localId});
  std::string shown;
  for (const auto& child : {app::ProfilePtr(), local, online}) {
    engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
      if (child) scene.container.Bind(child);
      scene.AddChild("Online").Add<OnlineProfileModeComponent>();
      scene.AddChild("Local").Add<OnlineProfileModeComponent>().shouldDisableWithOnlineProfile =
          true;
      scene.AddChild("Anywhere").Add<RuntimePlatformModeComponent>();
      scene.AddChild("Phones").Add<RuntimePlatformModeComponent>().enableMask = {IPhone, Android};
      auto& nowhere = scene.AddChild("Nowhere").Add<RuntimePlatformModeComponent>();
      nowhere.enableMask = nowhere.disableMask = {Linux};
    }});
    rehearsal.Frames(1);
    for (const char* name : {"Online", "Local", "Anywhere", "Phones", "Nowhere"})
      if (rehearsal.Find(name).IsOn()) shown += std::string(name) + " ";
    shown += "; ";
  }
  EXPECT_EQ(shown, "Anywhere ; Local Anywhere ; Online Anywhere ; ");
}

}  // namespace
}  // namespace accounts::shell
