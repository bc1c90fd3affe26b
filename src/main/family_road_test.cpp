#include <gmock/gmock.h>

#include "app/build_env.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/preferences.h"
#include "family/core/wumba_family_manager.h"
#include "main/screen_rehearsal.h"

namespace {
using engine::Scene;
using family::core::WumbaFamilyManager;

/// One run of the program, from its first picture on.
class Launch : public engine::Rehearsal {
 public:
  Launch() : Rehearsal("WumbaFamilyIntro") { FollowNewest(); }

  static WumbaFamilyManager& Manager() { return WumbaFamilyManager::Need(); }
  /// Touches it as soon as it is there. Gives after how many seconds the next screen had come.
  double Go(const std::string& button, const std::string& scene) {
    const double begin = engine::loop.time;
    if (!button.empty()) Tap(button);
    EXPECT_TRUE(Until([&] { return Scene::Find(scene) != nullptr; }, 10)) << scene;
    return engine::loop.time - begin;
  }
  double Uncover() {
    const double begin = engine::loop.time;
    const auto& covers = Scene::Application()->root;
    EXPECT_TRUE(Until([&] { return !covers.FindChild("FamilyCover"); }, 10));
    return engine::loop.time - begin;
  }
  static core::IProgressionMultiplicationTable& Progress() {
    return Scene::Find("ScProfile")->container.Need<core::IProgressionMultiplicationTable>();
  }
};

struct FamilyRoadTest : testing::Test {
  FamilyRoadTest() {
    app::isDevelopmentBuild = false;  // those wait for a server that isn't there
    OpenAny("ScProfile");             // in an empty folder
  }
  ~FamilyRoadTest() override { app::isDevelopmentBuild = true; }
};

TEST_F(FamilyRoadTest, AtTheFirstStartOneTouchLeadsIntoTheGame) {
  {
    Launch run;
    EXPECT_LT(run.Go("", "OnboardingProfile"), .7);
    run.Seconds(.5);
    EXPECT_LT(run.Go("Next", "ScHub"), 3);
    EXPECT_EQ(run.Manager().ProfileManager->Count(), 1u);
  }
  Launch run;
  EXPECT_LT(run.Go("", "ScHub") + run.Uncover(), 1.4);
  EXPECT_EQ(run.Manager().ProfileManager->Count(), 1u);
}

}  // namespace
