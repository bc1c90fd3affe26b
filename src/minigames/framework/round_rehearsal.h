// A round of a mini-game, played without a window: for tests, pictures and measurements.
//
//   RoundRehearsal round("Tea", {.fact = {3, 4}, .difficulty = core::ActivityDifficulty::Hard});
//   EXPECT_EQ(round.Get<Teapot>().label->text, "3x4");
//   EXPECT_FALSE(round.Answer(false));
//   EXPECT_EQ(round.Get<NoticeView>().content->text, "3x4=12");
//   EXPECT_EQ(round.End().state, core::ActivityState::State::Failure);
#pragma once

#include "engine/rehearsal.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::framework {

class RoundRehearsal : public engine::Rehearsal {
 public:
  /// Opens a game of the catalog as the program does. Without a fact it asks 3 x 4.
  explicit RoundRehearsal(const std::string& game, core::ActivityRoundSettings settings = {},
                          int seed = 1);
  /// For rounds that somebody else opens: the newest scene is played.
  using Rehearsal::Rehearsal;

  MultiplicationActivityController& Game() const;
  /// Whether the newest scene is a game that waits for an answer, with no screen in front. From
  /// then on that one is played.
  bool IsAsked();

  // Each of these goes on until it has come so far. A round that hangs throws.

  /// The timer runs.
  void Begin();
  /// Answers as the game says that a child does. True if the game says that it was right.
  bool Answer(bool isRight);
  /// Lets the time run out.
  bool Wait();
  /// Presses the button that ends the time.
  bool PressTimer();
  /// To the end of the round. Presses the button once a wrong answer has been explained.
  const core::ActivityState& End();

 private:
  bool Judge(const std::function<void()>& play);
  [[noreturn]] void Hangs(const std::string& how) const;
};

}  // namespace minigames::framework
