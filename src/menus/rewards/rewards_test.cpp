#include "app/profiles/profile_file.h"
#include "engine/files_test.h"
#include "main/screen_rehearsal.h"
#include "menus/rewards/hub_brain_spawner.h"
#include "menus/rewards/reward_view_controller.h"

namespace menus::rewards {
namespace {
using engine::Scene;
using engine::Task;
using State = BrainProgressBarView::ViewState;

/// The hub, but nothing is replayed until the test asks for it.
class RewardsTest : public engine::FilesTest {
 protected:
  void Open(const std::string& learner) {
    screen.emplace("ScHub", learner);
    Destroy(screen->Find("Feedback"));
    bar = &screen->Get<BrainProgressBarView>();
    brains = &screen->Get<HubBrainSpawner>();
    rewards = &screen->Get<RewardViewController>();
    bar->SetVisible(true);
    screen->Seconds(.5);
  }
  template <class T>
  T& Of() const {
    return screen->Profile().Need<T>();
  }
  /// Awaits it, and tells what all banners say.
  template <class T>
  std::string Told(const Task<T>& task) {
    std::string told, last;
    screen->Until(
        [&] {
          const auto* scene = Scene::Find("ScNoticeBanner");
          const auto* view = scene ? scene->root.FindBelow<NoticeBannerView>() : nullptr;
          const std::string now = view && view->banner->IsOn() ? view->texts.front()->text : "";
          if (std::exchange(last, now) != now && !now.empty()) told += now + "|";
          return task.Ended();
        },
        40);
    task.Get();
    return told;
  }
  static bool IsStored(const std::string& item) {
    return engine::ReadFile(app::ProfileFile("auto")).find('"' + item + '"') != std::string::npos;
  }

  std::optional<ScreenRehearsal> screen;
  BrainProgressBarView* bar = nullptr;
  HubBrainSpawner* brains = nullptr;
  RewardViewController* rewards = nullptr;
};

TEST_F(RewardsTest, AllBrainsReachTheBar) {
  Open("LevelUp");
  auto& learner = Of<core::IProgressionMultiplicationTable>().Brain();
  const auto levelUp = brains->SpawnBrainsLevelUp();
  EXPECT_EQ(Told(levelUp), "Level 10!|");
  EXPECT_TRUE(levelUp.Get());
  EXPECT_EQ(bar->State().ToString(), State(0, 300, learner.level).ToString());
  const auto rest = brains->SpawnBrains();
  screen->Seconds(.9);
  EXPECT_EQ(brains->spawner->parent->FindAllBelow<minigames::framework::FlyingItem>().size(), 20u);
  EXPECT_EQ(Told(rest), "");
  screen->Seconds(.5);
  EXPECT_EQ(bar->State().ToString(), State(learner.count, 300, learner.level).ToString());
  EXPECT_FALSE(Told(brains->SpawnBrainsLevelUp()).size());
  learner.count = 1050;  // one run brings one level at most, however long it was
  Told(brains->SpawnBrains());
  screen->Seconds(.5);
  EXPECT_EQ(bar->State().count, 1050);
  EXPECT_EQ(bar->levelProgressionText->text, "300/300");
  learner.AddBrains(1, core::GetBrainLevels());
  EXPECT_EQ(Told(brains->SpawnBrainsLevelUp()), "Level 11!|");
  Told(brains->SpawnBrains());
  screen->Seconds(.5);
  EXPECT_EQ(bar->State().ToString(), State(751, 300, learner.level).ToString());
}

TEST_F(RewardsTest, TheLastLevelHasNoEnd) {
  Open("Master");
  auto& learner = Of<core::IProgressionMultiplicationTable>().Brain();
  const int countMax = bar->State().countMax, level = learner.level;
  learner.count = 3 * countMax + 7;
  Told(brains->SpawnBrains());
  screen->Seconds(.2);
  EXPECT_EQ(bar->State().ToString(), State(learner.count, countMax, level).ToString());
  EXPECT_EQ(bar->slider->fillAmount, 1);
  EXPECT_EQ(bar->levelProgressionText->text, "");
}

TEST_F(RewardsTest, AFillGoesThroughTheEndOfALevelAndSoundsAsOne) {
  Open("New");
  auto& sounds = Of<app::IAudioEventManager>();
  const auto filling = bar->progressBarFilledSFX;
  const auto isSounding = [&] { return sounds.IsPlaying(*filling); };
  bar->SetState({4, 10, 1});
  const auto first = bar->Animate({9, 10, 1}, 1);
  screen->Seconds(.1);
  const auto second = bar->Animate({3, 12, 2}, 1);
  screen->Seconds(.6);
  EXPECT_TRUE(first.WasCancelled());
  EXPECT_EQ(bar->State().level, 1);
  EXPECT_TRUE(isSounding());
  EXPECT_EQ(Told(second), "");
  screen->Frames(2);
  EXPECT_FALSE(isSounding());
  EXPECT_EQ(bar->State().ToString(), State(3, 12, 2).ToString());

  Told(bar->Animate({0, 14, 3}, .2f));
  EXPECT_EQ(bar->levelText->text + " " + bar->levelProgressionText->text, "Level 3 12/12")
      << "it stays full until the new level is celebrated";
  EXPECT_TRUE(bar->Animate({12, 12, 2}, 1).Succeeded()) << "there is nothing to fill";

  screen->Frames(1);
  bar->Animate({0, 12, 2}, 9).Ignore();
  screen->Frames(5);
  EXPECT_TRUE(isSounding());
  bar->node.Home().Close();
  screen->Frames(5);
  EXPECT_FALSE(isSounding());
}

TEST_F(RewardsTest, WhatWasShownIsTheChildsFromThenOn) {
  Open("LevelUp");
  const auto& inventory = Of<core::Inventory>();
  const int level = Of<core::IProgressionMultiplicationTable>().BrainLevel();
  const core::Item& item = *Of<core::RewardCollection>().rewards[level]->items.front();
  rewards->onPlayRewardFinished.Add(rewards, [&](int to) { EXPECT_EQ(to, level); });

  // The child leaves while the banner is up.
  engine::CancellationSource leaving;
  const auto left = rewards->PlayRewards(true, leaving);
  screen->Seconds(2);
  leaving.Cancel();
  screen->Frames(2);
  EXPECT_TRUE(left.WasCancelled());
  EXPECT_LT(inventory.GetItemAmount(item), 1);
  EXPECT_TRUE(screen->Until([] { return !Scene::Find("ScNoticeBanner"); }, 6));
  EXPECT_EQ(inventory.GetItemAmount(item), 1) << "it is given all the same";
  EXPECT_TRUE(IsStored(item.Id())) << "at once";

  EXPECT_EQ(Told(rewards->PlayRewards(true)), "Next surprise: level 11|");
  EXPECT_EQ(Told(rewards->PlayRewards(false)), "");
}

TEST_F(RewardsTest, TrainingIsGivenOnce) {
  Open("New");
  Of<app::ApplicationSettings>().trainingModeEnabled = false;
  EXPECT_EQ(Told(rewards->GainTrainingMode()), "");
  Of<app::ApplicationSettings>().trainingModeEnabled = true;
  EXPECT_NE(Told(rewards->GainTrainingMode()), "");
  EXPECT_TRUE(IsStored("Table1"));
  EXPECT_EQ(Told(rewards->GainTrainingMode()), "");
}

TEST_F(RewardsTest, BannersLeaveByThemselvesOrAtATouch) {
  Open("New");
  auto& loader = Of<NoticeBannerLoader>();
  const struct {
    double touch, leaves;
    bool flies;
  } cases[] = {{0, 3.5, false}, {1, 1, false}, {.1, .1, true}, {0, 3.5, true}};
  for (auto& [touch, leaves, flies] : cases) {
    double came = 0, left = 0;
    NoticeBannerLoader::NoticeInfo info{.description = "New!",
                                        .onComplete = [&] { left = engine::loop.time; }};
    if (flies) info.flyToTarget = bar->node;
    const auto shown = loader.Load({info, {.description = "Another!"}}, 3.5f);
    screen->Until([] { return Scene::Find("ScNoticeBanner"); }, 1);
    came = engine::loop.time;
    if (touch) {
      screen->Seconds(touch);
      screen->Tap({30, 30});
    }
    EXPECT_EQ(Told(shown), "New!|Another!|");
    EXPECT_NEAR(left - came, leaves + .8, flies ? .6 : .15);
    EXPECT_FALSE(Scene::Find("ScNoticeBanner"));
  }
  EXPECT_EQ(Told(loader.Load({}, 3.5f)), "");

  const auto cutOff = loader.Load({{.description = "New!"}}, 3.5f);
  screen->Seconds(1);
  Scene::Find("ScNoticeBanner")->Close();
  screen->Frames(3);
  EXPECT_TRUE(cutOff.WasCancelled()) << "nobody waits for it";
}

}  // namespace
}  // namespace menus::rewards
