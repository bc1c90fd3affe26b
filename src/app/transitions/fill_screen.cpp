#include "app/transitions/fill_screen.h"

namespace app {

void FillScreen::Fill() {
  const engine::View view = camera ? camera->GetView() : engine::Camera::MainView();
  const float aspect = view.Aspect();
  engine::Size size{2 * view.halfHeight * aspect, 2 * view.halfHeight};
  if (keepRatio) {
    const auto* renderer = node.Find<engine::SpriteRenderer>();
    const auto* sprite = renderer ? renderer->GetSprite() : nullptr;
    if (!sprite) return;
    size.width = size.height * sprite->size.width / sprite->size.height;
    if (aspect < 1) size = size * (aspect * aspect);
  } else if (const auto* parent = node.Parent(); parent && parent->WorldScale().x != 0) {
    const engine::Vector3 scale = parent->WorldScale();
    size = {size.width / scale.x, size.height / scale.y};
  }
  node.scale = {size.width * factor, size.height * factor, node.scale.z};
}

}  // namespace app
