#include "minigames/gardening/gardening_board_item.h"

#include "engine/random.h"

namespace minigames::gardening {
using engine::Ease;
using engine::Tween;

void GardeningBoardItem::Init(float size, engine::Vector2 position) {
  caseSize = size;
  node.position = position + engine::Vector2{size, size} / 2;
  node.scale = {};
}

void GardeningBoardItem::SetVisible(bool visible) {
  if (std::exchange(isVisible, visible) == visible) return;
  Tween::KillAll(&node);
  Tween::Scale(node, visible ? FullScale() : 0, .1f);
}

void GardeningPlant::Init(float size, engine::Vector2 position) {
  GardeningBoardItem::Init(size, position);
  for (auto* icon : {dryIcon, wetIcon, fruit}) icon->scale = {};
}

void GardeningPlant::SetStatus(PlantStatus to) {
  using enum PlantStatus;
  if (!IsVisible() || std::exchange(status, to) == to) return;
  const auto show = [](engine::Node& icon, bool isShown, float seconds) {
    return Tween::Scale(icon, isShown ? 1 : 0, seconds).Eases(Ease::OutBack);
  };
  show(*defaultIcon, to == Default || to == Ripe, .15f);
  show(*dryIcon, to == Dry, .3f);
  show(*wetIcon, to == Wet, .3f);
  if (to == Dry) fxDry->Play();
  Tween::RewindAll(this);
  show(*fruit, to == Ripe, to == Ripe ? .2f : .15f);
  if (to != Ripe) return;
  constexpr engine::Vector3 up{0, .2f};
  Tween::Position(*fruit, fruit->position + up, .3f)
      .After(.2f)
      .Loops(Tween::forever, true)
      .Named(this);
  fruitPop->Play();
}

void GardeningObstacle::Init(float size, engine::Vector2 position) {
  GardeningBoardItem::Init(size, position);
  imageVisual->SetSprite(engine::random.Element(sprites));
}

}  // namespace minigames::gardening
