// A picture that is wiped in from the left.
#pragma once

#include <functional>
#include <string>

#include "engine/picture.h"

namespace minigames::bingo {

/// It fills its widget, and is drawn from its upper left corner.
class SwipePicture : public engine::Picture {
 public:
  using DrawWhole = void (*)(engine::Painter& paint, engine::Size size);

  float fillAmount;  // from 0 to 1
  SwipePicture(std::string name, DrawWhole draw, float fillAmount)
      : fillAmount(fillAmount), name(std::move(name)), draw(draw) {}
  void Draw(engine::Painter& paint) override;

 private:
  const std::string name;
  const DrawWhole draw;
};

}  // namespace minigames::bingo
