#include "app/look/lock.h"
#include "engine/canvas.h"
#include "engine/screen.h"
#include "family/frame/rainbow.h"
#include "family/kids/nursery_test.h"
#include "family/kids/profile_create_scene_view.h"

namespace family::frame {
namespace {
using engine::Scene;

/// A phone that is held upright, for as long as it lives.
struct Upright {
  const engine::Size before = std::exchange(engine::screen.pixels, {360, 640});
  ~Upright() { engine::screen.pixels = before; }
};

struct FirstVisit : kids::Nursery {
  FirstVisit() {
    Await(Scene::Load("OnboardingProfile")->opened);
    Seconds(1);
  }
  bool Comes(const char* scene) {
    return Until([scene] { return Scene::Find(scene) != nullptr; }, 5);
  }
};

TEST(OnboardingProfileTest, TheRainbowOfTheSplashStaysAndRises) {
  kids::Nursery family;
  family.Await(Scene::Load("OnboardingProfile")->opened);
  family.Frames(1);
  const auto& rainbow = family.Get<Rainbow>();
  EXPECT_EQ(rainbow.shown, 1);
  EXPECT_GT(rainbow.lower, 100);
  family.Seconds(1);
  EXPECT_EQ(rainbow.lower, 0);
}

TEST(OnboardingProfileTest, OneTouchOnAnUprightPhoneMakesTheFirstChild) {
  const Upright phone;
  FirstVisit visit;
  EXPECT_EQ(engine::Canvas::GetSize(), engine::Size(720, 1280));
  visit.Tap("Next");
  visit.Tap("Next");
  EXPECT_TRUE(visit.Comes("WumbaFamilyIslandsOverview"));
  EXPECT_EQ(visit.Kids().size(), 1u);
}

TEST(OnboardingProfileTest, WhereTheServerRefusesPeopleTryOnceMoreAndThenPlay) {
  FirstVisit visit;
  visit.server->refuses = true;
  visit.Tap("Next");
  EXPECT_TRUE(visit.ReadAlert());
  ASSERT_TRUE(visit.Comes("CreateProfileScene"));
  visit.Seconds(1);
  visit.Tap("Skip");
  EXPECT_TRUE(visit.ReadAlert());
  EXPECT_TRUE(visit.Comes("ScHub"));
  visit.TakeLog();
}

TEST(OnboardingProfileTest, NobodyWaitsForLongWhereTheServerFallsSilent) {
  FirstVisit visit;
  visit.server->isSilent = true;
  visit.Tap("Next");
  visit.Seconds(app::longestSilence);
  EXPECT_TRUE(visit.ReadAlert());
  ASSERT_TRUE(visit.Comes("CreateProfileScene"));
  visit.TakeLog();
}

TEST(OnboardingProfileTest, WithoutANetworkTheGameBeginsWithoutAChild) {
  FirstVisit visit;
  visit.LoseNetwork();
  visit.Tap("Next");
  EXPECT_TRUE(visit.ReadAlert());
  EXPECT_TRUE(visit.Comes("ScHub"));
  visit.TakeLog();
}

TEST(OnboardingProfileTest, OnlyGrownUpsLeaveForTheWeb) {
  kids::Nursery family;
  family.Manager().BackendSettings().publicWebSite = "http://127.0.0.1:1";
  family.Await(Scene::Load("OnboardingProfile")->opened);
  family.Seconds(1);
  family.Tap("Privacy");
  EXPECT_EQ(Scene::FindAll<app::look::Lock>().size(), 1u);
}

}  // namespace
}  // namespace family::frame
