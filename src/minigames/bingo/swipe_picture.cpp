#include "minigames/bingo/swipe_picture.h"

#include "engine/painter.h"

namespace minigames::bingo {

void SwipePicture::Draw(engine::Painter& paint) {
  const engine::Size whole = GetSize();
  const float right = std::clamp(fillAmount, 0.f, 1.f);
  const auto corner = [&](float x, float y) {
    return engine::Painter::Corner{{(x - .5f) * whole.width, (y - .5f) * whole.height}, {x, y}};
  };
  const engine::Painter::Corner corners[] = {corner(0, 0), corner(right, 0), corner(right, 1),
                                             corner(0, 0), corner(right, 1), corner(0, 1)};
  // While nothing shows, this gets the picture ready: it takes too long for the moment of the
  // swipe.
  paint.Triangles(
      name, whole, [&] { draw(paint, whole); },
      std::span(corners).first(fillAmount > 0 ? std::size(corners) : 0));
}

}  // namespace minigames::bingo
