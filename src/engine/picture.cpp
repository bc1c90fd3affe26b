#include "engine/picture.h"

#include "engine/painter.h"
#include "engine/widgets.h"

namespace engine {

Size Picture::GetSize() const {
  const auto* widget = size == Size() ? node.Find<Widget>() : nullptr;
  return widget ? widget->GetSize() : size;
}

Material& Picture::OwnMaterial(const Material& from) {
  if (!material) material = std::make_shared<Material>(from);
  return *material;
}

bool Picture::Covers(Vector2 point) const {
  const Size size = GetSize();
  return std::abs(point.x) <= size.width / 2 && std::abs(point.y) <= size.height / 2;
}

void SpriteRenderer::SetSprite(const Sprite* to) {
  sprite = to;
  size = sprite ? sprite->size : Size();
}

void SpriteRenderer::Draw(Painter& paint) {
  if (!sprite) return;
  const Size& whole = sprite->size;
  if (castsShadow)
    paint.SoftSpot({0, size.height / 2}, {size.width * 1.1f, size.width * .25f}, {0, 0, 0, .2f});
  if (textureOffset == Vector2() && textureScale == Size{1, 1}) return sprite->draw(paint);
  const Size stretch{size.width / (whole.width * textureScale.width),
                     size.height / (whole.height * textureScale.height)};
  auto place = paint.Transform(Matrix::Placed({}, {}, {stretch.width, stretch.height, 1}));
  paint.Tiled(
      sprite->name, whole,
      [&] {
        auto middle = paint.Place({whole.width / 2, whole.height / 2});
        sprite->draw(paint);
      },
      textureOffset, textureScale);
}

Size Picture::WorldSize() const {
  const Vector3 scale = node.WorldScale();
  const Size size = GetSize();
  return {size.width * scale.x / perWorldUnit, size.height * scale.y / perWorldUnit};
}

}  // namespace engine
