// What the hub is put together from. Each function adds one thing with all that it shows and does.
#pragma once

#include "app/look/bars.h"
#include "menus/hub/challenge_button.h"
#include "menus/hub/hub_notice_button.h"
#include "menus/hub/look.h"
#include "menus/hub/random_shake_object.h"

namespace menus::hub {

// clang-format off
/// What stands in front, from the back. The hero looks out between the clouds.
enum Order {
  Far = -100, Islands, Clouds, Hero, Bank, TakeOff,
  Bars = 99, BlockScreen,  // what flies comes next
  Mask = 200, TouchBlocker
};
// clang-format on

/// Gives way to the finger on the button around it.
struct Sinks : engine::Component {
  float depth = 8, squash = .04f;
  void LateUpdate() override;
};

/// The clouds that part when the hub comes, and close when it goes.
engine::Animator& AddFrame(engine::Scene& scene);

/// The chapter, below the challenge.
app::look::TitleBarView& AddChapterTitle(engine::Node& bars);

constexpr struct { engine::Vector2 anchor, position; } heroPlace{{.5f, 1}, {0, -334}};
/// The hero with the button; its body is called "Body".
ChallengeButton& AddChallenge(engine::Scene& scene);

/// An island with something on it, which leads to another menu.
struct MenuIsland {
  engine::Node& pop;      // comes and goes
  engine::Node& content;  // the island with what stands on it: it bounces when something lands
  HubNoticeButton& notice;
  RandomShakeObject& floating;
};
MenuIsland AddMiniGames(engine::Node& canvas);
MenuIsland AddStoryline(engine::Node& canvas);
MenuIsland AddTable(engine::Node& canvas);
MenuIsland AddTraining(engine::Node& canvas);

}  // namespace menus::hub
