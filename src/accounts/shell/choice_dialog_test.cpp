#include <gtest/gtest.h>

#include "accounts/shell/choice_dialog.h"
#include "accounts/visit_test.h"
#include "app/look/dialogs.h"
#include "engine/errors_test.h"

namespace accounts::shell {
namespace {

struct ChoiceTest : testing::Test {
  engine::Rehearsal rehearsal{engine::SceneSetup{}};
  UserDialogManager& dialogs = Need<UserDialogManager>();

  static size_t Seen() { return app::look::Dialog::AllOn().size(); }
  void Tap(const std::string& answer) {
    rehearsal.Seconds(.5);
    rehearsal.Tap(*engine::Scene::Application()
                       ->root.FindChild("Dialog")
                       ->FindBelow<app::look::Dialog>()
                       ->panel->FindChild("Answers")
                       ->FindChild(answer));
    rehearsal.Seconds(.5);
  }
};

TEST_F(ChoiceTest, TheBackKeySaysNoUnlessThereIsOnlyOneAnswer) {
  for (std::string cancel : {"No", ""}) {
    const auto answer = dialogs.RequestChoice({.title = "Leave?", .ok = "Yes", .cancel = cancel});
    EXPECT_EQ(dialogs.RequestCount(), 1);
    rehearsal.Seconds(.5);
    EXPECT_EQ(Seen(), 1);
    rehearsal.PressBack();
    rehearsal.Seconds(.5);
    EXPECT_EQ(answer.Get(), cancel.empty());
    EXPECT_EQ(Seen(), 0);
    EXPECT_EQ(dialogs.RequestCount(), 0);
  }
}

TEST_F(ChoiceTest, WhoeverLetsGoTakesTheQuestionAway) {
  auto first = std::optional(dialogs.RequestChoice({.title = "One?", .ok = "Yes"}));
  const auto second = dialogs.RequestChoice({.title = "Two?", .ok = "Yes"});
  rehearsal.Seconds(.5);
  EXPECT_EQ(Seen(), 2);
  first.reset();
  rehearsal.Seconds(.5);
  EXPECT_EQ(Seen(), 1);
  EXPECT_EQ(dialogs.RequestCount(), 1);
  dialogs.DestroyAllRequests();
  rehearsal.Seconds(.5);
  EXPECT_TRUE(second.Ended() && second.WasCancelled());
  EXPECT_EQ(Seen(), 0);
}

TEST_F(ChoiceTest, ThereIsOneProviderForAType) {
  auto& provider = Need<UserChoiceDialogProvider>();
  EXPECT_EQ(engine::ErrorOf([&] { dialogs.AddProvider(provider); }),
            "The user dialog request type bool has already a provider");
  dialogs.RemoveProvider(provider);
  EXPECT_FALSE(dialogs.HasProvider(provider));
  EXPECT_EQ(engine::ErrorOf([&] { dialogs.RequestChoice({.title = "Three?", .ok = "Yes"}); }),
            "Impossible to create a user dialog request for type bool");
}

}  // namespace
}  // namespace accounts::shell
