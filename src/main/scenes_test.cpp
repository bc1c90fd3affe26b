#include <gmock/gmock.h>

#include "app/audio/audio_event_manager.h"
#include "app/scene_context_loader.h"
#include "engine/scene_catalog.h"
#include "main/screen_rehearsal.h"

namespace {

class Scenes : public testing::TestWithParam<std::string> {};

TEST_P(Scenes, OpenAndClose) { OpenAny(GetParam())->Seconds(3); }

/// The rehearsal finds what is left behind.
TEST_P(Scenes, MayCloseWhileTheyAreLeft) {
  for (const char* learner : {"New", "Week"})
    for (const double seconds : {.05, .2, .5}) {
      const auto screen = OpenAny(GetParam(), learner);
      screen->Seconds(3);
      screen->PressBack();
      screen->Seconds(seconds);
    }
}

INSTANTIATE_TEST_SUITE_P(, Scenes, testing::ValuesIn(engine::SceneCatalog::Names()),
                         [](auto& info) { return info.param; });

/// Music and whatever else goes on by itself.
std::multiset<std::string> HeardOnAndOn() {
  std::multiset<std::string> heard;
  const auto& manager = engine::Scene::Application()->container.Need<app::IAudioEventManager>();
  for (auto& instance : manager.Instances())
    if (const auto* source = instance->Source(); source && source->loop && source->IsPlaying())
      heard.insert(instance->Event().name);
  return heard;
}

TEST(ScenesTest, TheHubSoundsTheSameWhereverOneComesFrom) {
  constexpr double untilAllHasCome = 8;
  ScreenRehearsal child("ScHub");
  child.Seconds(untilAllHasCome);
  const auto atHome = HeardOnAndOn();
  EXPECT_FALSE(atHome.empty());
  auto& profile = child.Profile().Need<app::ISceneContextLoader>();
  for (auto* screen : {"ScMiniGames", "ScTrainingMode", "ScStoryline", "ScMultiplicationTable"}) {
    SCOPED_TRACE(screen);
    profile.LoadSceneAsync(screen, engine::LoadMode::Single, app::LoadSceneRelationship::Child);
    child.Seconds(3);
    EXPECT_FALSE(engine::Scene::Find("ScHub"));
    child.PressBack();
    EXPECT_TRUE(child.Until([] { return engine::Scene::Find("ScHub") != nullptr; }, 5));
    child.Seconds(untilAllHasCome);
    EXPECT_EQ(HeardOnAndOn(), atHome);
  }
}

TEST(ScenesTest, TwoOfOneNameAreAnError) {
  const std::string name = engine::SceneCatalog::Names().front();
  EXPECT_THROW(engine::SceneCatalog::Add(name, [](auto&) {}), engine::ArgumentException);
}

}  // namespace
