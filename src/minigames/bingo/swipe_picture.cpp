#include "minigames/bingo/swipe_picture.h"

#include "engine/painter.h"

namespace minigames::bingo {

void SwipePicture::Draw(engine::Painter& paint) {
  if (fillAmount <= 0) return;
  const engine::Size whole = GetSize();
  const float right = std::min(1.f, fillAmount);
  const auto corner = [&](float x, float y) {
    return engine::Painter::Corner{{(x - .5f) * whole.width, (y - .5f) * whole.height}, {x, y}};
  };
  const engine::Painter::Corner corners[] = {corner(0, 0), corner(right, 0), corner(right, 1),
                                             corner(0, 0), corner(right, 1), corner(0, 1)};
  paint.Triangles(
      name, whole, [&] { draw(paint, whole); }, corners);
}

}  // namespace minigames::bingo
