#include "minigames/framework/screen_fit.h"

#include "engine/rounding.h"
#include "engine/screen.h"

namespace minigames::framework {
using engine::SpriteRenderer;
using engine::Vector3;

void RawImageAutoTile::RefreshTile() {
  auto* image = node.Find<SpriteRenderer>();
  if (!image) return;
  auto* widget = node.Find<engine::Widget>();
  const engine::Size size = widget ? widget->GetSize() : image->size;
  engine::Size& tiles = image->textureScale;
  tiles = {(tileFit & Width ? size.width / unit : tiles.width) * scalePerUnit.x,
           (tileFit & Height ? size.height / unit : tiles.height) * scalePerUnit.y};
}

void RawImageAutoTile::LateUpdate() {
  if (autoRefresh) RefreshTile();
}

void TextureAutoTile::RefreshTile() {
  if (auto* image = node.Find<SpriteRenderer>())
    image->textureScale = {node.scale.x * scaleToTile.x, node.scale.y * scaleToTile.y};
}

void SpriteAutoZOrder::Refresh() {
  if (auto* group = node.Find<engine::Group>())
    group->order = engine::RoundToEven(node.WorldPosition().y * -100);
}

void SpriteAutoZOrder::LateUpdate() {
  if (refreshInRuntime && IsInScreen()) Refresh();
}

bool SpriteAutoZOrder::IsInScreen() const {
  for (auto* picture : node.FindAllBelow<engine::Picture>()) {
    const engine::View view = engine::Camera::MainView();
    const engine::Size size = picture->WorldSize();
    const Vector3 away = picture->node.WorldPosition() - view.position;
    if (std::abs(away.x) < view.halfHeight * view.Aspect() + size.width / 2 &&
        std::abs(away.y) < view.halfHeight + size.height / 2)
      return true;
  }
  return false;
}

void SpriteResizeToScreen::ResizeSpriteToScreen() {
  if (!fitWidth && !fitHeight) return;
  const Vector3 before = node.scale;
  node.scale = {1, 1, 1};
  const engine::View view = engine::Camera::MainView();
  const engine::Size size = node.Find<SpriteRenderer>()->WorldSize();
  const float wide = 2 * view.halfHeight * view.Aspect() / size.width;
  const float high = 2 * view.halfHeight / size.height, shape = before.x / before.y;
  if (fitWidth && fitHeight)
    node.scale = {wide, high, 0};
  else if (fitWidth)
    node.scale = {wide, fixAspectRation ? wide / shape : before.y, 0};
  else
    node.scale = {fixAspectRation ? shape * high : before.x, high, 0};
  if (adjustScale == Vector3()) return;
  if (fitAdjustScaleToScreen)
    adjustScale = {adjustScale.x * node.scale.x / before.x, adjustScale.y * node.scale.y / before.y,
                   0};
  node.scale += adjustScale;
}

void SpriteShadow::Update() {
  if (auto* sprite = node.Find<SpriteRenderer>()) sprite->castsShadow = caseShadow;
}

void TransformFitToScreen::Awake() {
  originPosition = node.WorldPosition();
  originScale = node.scale;
}

void TransformFitToScreen::OnEnable() {
  const engine::View view = targetCamera ? targetCamera->GetView() : engine::Camera::MainView();
  const float ratio = view.Aspect() / (referenceAspectRation.x / referenceAspectRation.y);
  auto fit = [ratio](Vector3 origin, int axes) {
    return Vector3(origin.x * (axes & X ? ratio : 1), origin.y * (axes & Y ? ratio : 1),
                   origin.z * (axes & Z ? ratio : 1));
  };
  node.SetWorldPosition(fit(originPosition, positionFit));
  node.scale = fit(originScale, scaleFit);
}

}  // namespace minigames::framework
