#include <gtest/gtest.h>

#include "accounts/shell/scene_installer.h"
#include "engine/rehearsal.h"

namespace accounts::shell {
namespace {

TEST(SceneInstallerTest, AddsOnlyToItsOwnScreen) {
  const auto install = [](const std::string& scene) {
    return std::make_shared<SceneInstaller>(
        SceneInstaller{{scene}, [scene](engine::Container& container) {
                         container.Bind(std::make_shared<std::string>(scene));
                       }});
  };
  engine::Rehearsal rehearsal("ScLoginAccess", {.bindings = [&](engine::Container& container) {
                                container.Bind(install("MainMenu"));
                                container.Bind(install("ScLoginAccess"));
                              }});
  const auto added = rehearsal.GetScene().container.All<std::string>();
  ASSERT_EQ(added.size(), 1);
  EXPECT_EQ(*added[0], "ScLoginAccess");
}

}  // namespace
}  // namespace accounts::shell
