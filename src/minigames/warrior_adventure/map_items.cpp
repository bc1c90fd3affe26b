#include "minigames/warrior_adventure/map_items.h"

#include "engine/random.h"
#include "engine/scene.h"

namespace minigames::warrior_adventure {
using engine::Ease;
using engine::Sprite;
using engine::Tween;

std::vector<const Sprite*> SpritesOf(const MapItemLists& lists, WorldType world) {
  const auto list = std::ranges::find(lists, world, &WarriorAdventureMapItemList::worldType);
  return list == lists.end() ? std::vector<const Sprite*>() : list->sprites;
}

void WarriorAdventureMapItemRenderer::Init(WarriorAdventureMapItem& item, const Sprite& sprite,
                                           bool addCollider) {
  targetMapItem = &item;
  SetSprite(&sprite);
  if (!addCollider) return;
  // An oval around its number, less than what is seen: straight ways between two buildings pass
  // their neighbours.
  std::vector<engine::Vector2> corners;
  const engine::Size whole = size * (1 / perWorldUnit);
  for (int i = 0; i < 8; i++) {
    const float turn = i * 45 * engine::radian;
    corners.push_back(
        {.26f * whole.width * std::cos(turn), whole.height * (.32f * std::sin(turn) - .08f)});
  }
  const auto build = [&](engine::Node& at) -> engine::Collider& {
    return at.Add<engine::Collider>(corners);
  };
  collider = &engine::Instantiate(build, node);
  collider->isTrigger = true;
}

const Sprite* WarriorAdventureMapItem::SetWorld(WorldType world, bool addCollider,
                                                const std::vector<const Sprite*>& used) {
  const auto sprites = SpritesOf(mapItemLists, world);
  if (sprites.empty()) return nullptr;
  std::vector<const Sprite*> fresh;
  std::ranges::copy_if(sprites, std::back_inserter(fresh),
                       [&](auto* sprite) { return std::ranges::count(used, sprite) < 3; });
  const Sprite* sprite = engine::random.Element(fresh.empty() ? sprites : fresh);
  renderer->Init(*this, *sprite, addCollider);
  root->position = {0, sprite->size.height / 2 / engine::Picture::perWorldUnit};  // it stands
  return sprite;
}

void WarriorAdventureMapItem::OnTouchFeedback() {
  Tween::RewindAll(&node);
  Tween::PunchScale(node, {.5f, .5f}, .2f, {.vibrato = 10, .elasticity = 1});
}

void WarriorAdventureMapItem::WrongFeedback() {
  renderer->DisableCollider();
  Tween::ShakePosition(node, {.05f, .05f}, 3, {.vibrato = 30, .randomness = 90, .fadesOut = false})
      .Loops(Tween::forever);
}

// ---------------------------------------------------------------- buildings

engine::Task<void> WarriorAdventureBuilding::CorrectFeedback() {
  audioManager->Play(*audioCoin);
  fxCorrect->Play();
  SetFlagCorrectColor();
  renderer->DisableCollider();
  coinTransform->Switch(true);
  Tween::Scale(*coinTransform, {.9f, .9f, 0}, .2f).Eases(Ease::OutBack);
  Tween::Value(*coinTransform, coinTransform->position.y, coinTransform->position.y + .5f, .3f)
      .Eases(Ease::OutCubic);
  co_await engine::Delay(.8);
  coinTransform->Switch(false);
}

void WarriorAdventureBuilding::SetFlagCorrectColor() {
  const engine::Color before = flagSprite->tint;
  if (before != engine::Color{1, 1, 1}) return;
  Tween::Value(*flagSprite, flagSprite->tint, textValue->color, .1f);
  Tween::Value(*textValue, textValue->color, before, .1f);
}

void WarriorAdventureBuilding::WinAnimation() {
  Tween::Sequence(node)
      .Wait(.05f)
      .Append(Tween::PunchPosition(node, {0, .4f}, .25f, {.vibrato = 1, .elasticity = 1}))
      .Loops(Tween::forever);
}

// ---------------------------------------------------------------- the boss

void WarriorAdventureBoss::FlyAway() {
  animator->SetEnabled(false);
  Tween::Position(node, node.position + engine::Vector3{10, 10}, .6f).Eases(Ease::Linear);
  Tween::Turn(node, {0, 0, -360}, .15f).Eases(Ease::Linear).Loops(Tween::forever);
}

}  // namespace minigames::warrior_adventure
