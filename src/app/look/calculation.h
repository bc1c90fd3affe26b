// Calculations are seen in one way: "3x4=12" as "3 × 4 = 12", with even gaps, and with the signs
// that schools write in the selected language. The texts behind them stay short, and the same in
// all languages: games and tests read them.
#pragma once

#include "engine/widgets.h"

namespace app::look {

/// As children read it. It may be a part of a sentence; whatever else stands there stays.
std::string Written(const std::string& text);

/// For the answer, in green: until there is one, it shows a question mark.
void AnswerSlot(engine::Painter& paint, engine::Vector2 at, engine::Size size,
                const std::string& answer);
float AnswerWidth(engine::Painter& paint, const std::string& answer);

/// For texts with calculations. Several numbers, as in "14-28-23", stand apart: each has a little
/// sign of its own.
struct Calculation : engine::Label {
  std::string answer;  // takes the place of its question mark, once it is known
  using Label::Label;
  void Draw(engine::Painter& paint) override;
};

}  // namespace app::look
