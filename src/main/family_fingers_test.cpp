// A child touches whatever it sees around the game: too often, with two fingers, and the back key.
#include <gmock/gmock.h>

#include "app/build_env.h"
#include "app/look/lock.h"
#include "engine/application.h"
#include "engine/date_time.h"
#include "engine/random.h"
#include "engine/screen.h"
#include "family/core/wumba_family_manager.h"
#include "main/screen_rehearsal.h"

namespace {
using engine::Scene;
using engine::Vector2;

class Fingers : public engine::Rehearsal {
 public:
  Fingers() : Rehearsal("WumbaFamilyIntro") { FollowNewest(); }

  /// Where a button would answer.
  std::vector<Vector2> Places() const {
    std::vector<Vector2> places;
    for (auto* button : Scene::FindAll<engine::Button>()) {
      const Vector2 place = PixelOf(button->node);
      const auto* under = button->isInteractable ? engine::screen.Under(place) : nullptr;
      while (under && under != &button->node) under = under->Parent();
      if (under) places.push_back(place);
    }
    return places;
  }
  void Play() {
    const auto modals = app::look::Modal::AllOn();
    auto* lock = modals.empty() ? nullptr : modals.back()->node.Find<app::look::Lock>();
    if (lock && chance.Chance(.4f))
      TypeYear(*lock);
    else if (chance.Chance(.1f))
      PressBack();
    else if (chance.Chance(.1f))
      PutAway();
    else
      Touch();
    Seconds(chance.Float(0, 1.5f));
  }

 private:
  void TypeYear(app::look::Lock& lock) {
    const int age = chance.Chance(.7f) ? 30 : 8;
    for (char digit : std::to_string(engine::DateTime::Now().Parts().year - age))
      lock.Type(digit - '0');
  }
  void PutAway() {
    engine::application.Pause(true);
    engine::application.Pause(false);
  }
  void Touch() {
    const auto places = Places();
    const Vector2 one = chance.Element(places), other = chance.Element(places);
    for (int left = chance.Chance(.3f) ? 4 : 1; left; left--) {
      engine::input.Press(one, 1);
      engine::input.Press(other, 2);
      Frames(2);
      engine::input.Release(one, 1);
      engine::input.Release(other, 2);
      Frames(1);
    }
  }

  engine::Random chance;  // the game has its own
};

TEST(FamilyFingersTest, WhateverIsTouchedThereIsAWayOn) {
  app::isDevelopmentBuild = false;  // those wait for a server that isn't there
  const engine::Finally done([] { app::isDevelopmentBuild = true; });
  OpenAny("ScProfile");  // in an empty folder
  Fingers fingers;
  const std::set<std::string> around{"ScHub", "WumbaFamilyLaunchpad", "WumbaSettingsPage",
                                     "WumbaFamilyGameMenu", "WumbaFamilyQuickGameMenu"};
  std::set<std::string> seen;
  // Chance finds most of them soon, and the last one later.
  for (int i = 0; i < 250 || (i < 3000 && !std::ranges::includes(seen, around)); i++) {
    ASSERT_TRUE(fingers.Until([&] { return !fingers.Places().empty(); }, 4))
        << "after " << i << " touches, in " << Scene::All().back()->Name();
    const std::string screen = *seen.insert(Scene::All().back()->Name()).first;
    auto& kids = *family::core::WumbaFamilyManager::Need().ProfileManager;
    if (screen == "ScHub" && kids.Count() == 1) kids.SynchronizedCreate("Ben").Ignore();
    fingers.Play();
    ASSERT_FALSE(engine::application.IsQuitting()) << "by a touch in " << screen;
  }
  EXPECT_THAT(seen, testing::IsSupersetOf(around));
}

}  // namespace
