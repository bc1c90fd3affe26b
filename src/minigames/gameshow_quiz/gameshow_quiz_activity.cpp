#include <cstdio>

#include "engine/rehearsal.h"
#include "minigames/framework/mini_game.h"
#include "minigames/gameshow_quiz/gameshow_quiz_main.h"

namespace minigames::gameshow_quiz {
namespace {

/// Reads what the host asks, and all four buttons.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<GameshowQuizMain>();
  int table = 0, multiplicand = 0;
  std::sscanf(game.questionText->text.c_str(), "%d x %d", &table, &multiplicand);
  const std::string product = std::to_string(table * multiplicand);
  child.Think();
  const auto button = std::ranges::find_if(game.answerButtons, [&](auto* button) {
    return (button->buttonText->text == product) == isRight;
  });
  child.Tap((*button)->node);
}

}  // namespace

framework::MiniGame DescribeGameshowQuiz() {
  return {.icon = "🎤", .color = app::look::palette::sun, .duration = 9, .answer = Answer};
}

}  // namespace minigames::gameshow_quiz
