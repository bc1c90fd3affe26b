// A run with real mini-games, as a child plays it.
#include <gtest/gtest.h>

#include "core/stages/stage_player.h"
#include "menus/activities/presenter/activity_presenter.h"
#include "minigames/framework/round_rehearsal.h"

namespace menus::stages {
namespace {
using engine::Scene;

TEST(Run, IsPlayedFromItsFirstCardToItsResult) {
  struct Case {
    std::string answers;
    bool isWon;
  };
  for (auto& [answers, isWon] :
       std::vector<Case>{{"+++++++", true}, {"-++-+++", true}, {"+--+-", false}}) {
    SCOPED_TRACE(answers);
    minigames::framework::RoundRehearsal child(engine::SceneSetup{.name = "Before"});
    const auto opening = Scene::Load("StagePlayer")->opened;
    ASSERT_TRUE(child.Until([&] { return opening.Ended(); }, 1));
    Scene& run = *opening.Get();
    auto& card = *run.root.FindBelow<activities::presenter::DefaultActivityPresenter>();
    const auto play = run.container.Need<core::IStagePlayer>().Play();
    for (const char answer : answers) {
      ASSERT_TRUE(child.Until([&] { return card.animator->CurrentState() == "Shown"; }, 10));
      const auto& game = *child.Game().GetActivity();  // it waits behind the card
      EXPECT_EQ(card.descriptorText->text,
                game.GetComponent<core::ActivityDescriptor>()->localizedDescription.Text());
      ASSERT_TRUE(child.Until([] { return !Scene::Find("ScStageStepTransition"); }, 3));
      EXPECT_EQ(child.Answer(answer == '+'), answer == '+');
      child.End();
    }
    ASSERT_TRUE(child.Until([&] { return play.Ended(); }, 10));
    EXPECT_EQ(play.Get()->IsStageComplete(), isWon);
    std::string told;
    for (auto& [state, activity] : play.Get()->activityResults) told += state->success ? '+' : '-';
    EXPECT_EQ(told, answers);
    EXPECT_EQ(Scene::All().size(), 1) << "games and screens have gone";
  }
}

}  // namespace
}  // namespace menus::stages
