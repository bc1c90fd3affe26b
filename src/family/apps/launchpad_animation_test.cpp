#include "family/apps/launchpad_animation.h"

#include <gtest/gtest.h>

#include "engine/animator.h"
#include "engine/rehearsal.h"

namespace family::apps {
namespace {
using engine::Node;

TEST(LaunchpadAnimationTest, ACardTurnsOverAndComesToTheFront) {
  Node *card = nullptr, *other = nullptr;
  engine::Label* text = nullptr;
  engine::Rehearsal rehearsal({.build = [&](engine::Scene& scene) {
    card = &scene.AddChild("Card"), other = &scene.AddChild("Other");
    text = &card->Add<engine::Label>("front", 20.f);
    auto& says = card->Add<LaunchpadAnimationEvents>();
    auto& turns = card->Add<LaunchpadAnimationHelpers>();
    says.uiText = text;
    turns.assetImage = turns.assetChild = card;
    card->Add<engine::Animator>().Add(
        {.name = "Turn", .seconds = .4f, .events = {{.2f, [&] {
                                                       says.SetText("back");
                                                       turns.SetImageScale(-1);
                                                       turns.ChangeSiblingIndex(1);
                                                     }}}});
  }});
  rehearsal.Seconds(.1);
  EXPECT_EQ(text->text, "front");
  rehearsal.Seconds(.3);
  EXPECT_EQ(text->text, "back");
  EXPECT_EQ(card->scale.x, -1);
  EXPECT_GT(card->SiblingIndex(), other->SiblingIndex());
}

}  // namespace
}  // namespace family::apps
