#include "engine/picture.h"

namespace engine {

bool Picture::Covers(Vector2 point) const {
  return std::abs(point.x) <= size.width / 2 && std::abs(point.y) <= size.height / 2;
}

void SpriteRenderer::SetSprite(const Sprite* to) {
  sprite = to;
  size = sprite ? sprite->size : Size();
}

Size Picture::WorldSize() const {
  const Vector3 scale = node.WorldScale();
  return {size.width * scale.x / perWorldUnit, size.height * scale.y / perWorldUnit};
}

}  // namespace engine
