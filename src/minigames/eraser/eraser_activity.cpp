#include "app/look/kit.h"
#include "minigames/eraser/eraser_game.h"
#include "minigames/eraser/rubbing.h"
#include "minigames/framework/mini_game.h"

namespace minigames::eraser {

namespace {

/// Rubs out the factor that is one too many, with a sign beside it, or another factor.
void Answer(engine::Rehearsal& child, bool isRight) {
  const auto& game = child.Get<EraserGame>();
  const auto& characters = game.Erasables();
  struct Factor {
    int value;
    size_t begin, end;
  };
  std::vector<Factor> factors{{0, 0, 0}};
  int all = 1;
  for (size_t i = 0; i < characters.size(); i++) {
    if (characters[i]->Value() == "*")
      factors.push_back({0, i + 1, i + 1});
    else
      factors.back() = {factors.back().value * 10 + std::stoi(characters[i]->Value()),
                        factors.back().begin, i + 1};
  }
  child.Think();
  for (const Factor& factor : factors) all *= factor.value;
  const int product = std::stoi(game.resultText->text.substr(2));
  for (const auto& [value, begin, end] : factors) {
    if ((all / value == product) != isRight) continue;
    Rub(child, *characters[begin > 0 ? begin - 1 : end]);
    for (size_t i = begin; i < end; i++) Rub(child, *characters[i]);
    break;
  }
  if (!isRight) child.Tap("TimerButton");
}

}  // namespace

framework::MiniGame DescribeEraser() {
  return {.icon = "✏️",
          .color = app::look::palette::aqua,
          .duration = 14,
          .brainLevel = 43,
          .answer = Answer};
}

}  // namespace minigames::eraser
