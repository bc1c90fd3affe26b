#include "minigames/poker/table_setting.h"

#include "engine/tween.h"

namespace minigames::poker {
using engine::Ease;
using engine::Mix;
using engine::Node;
using engine::Vector2;

namespace {

constexpr float timer = 206;
float Length(size_t cards, float distance) {
  return distance * (cards - 1.f) + cardSize.width + 20;
}
float RoomBesideTimer() { return engine::Canvas::GetSize().width - timer - 20; }
/// As near to the middle of the screen as it can be.
float MiddleBesideTimer(float length) {
  return std::min(0.f, engine::Canvas::GetSize().width / 2 - timer - length / 2);
}
void Put(Node& node, Vector2 at, float size) {
  node.position = at;
  node.scale = {size, size, 1};
}

}  // namespace

void TableSetting::Start() {
  crab->onHat = engine::Format("x{0}", game->Target().multiplier);
  LateUpdate();
}

void TableSetting::LateUpdate() {
  const float width = engine::Canvas::GetSize().width;
  const float cards = Length(game->playerHand.size(), game->distanceBetweenCards);
  const float handSize = std::min(1.5f, RoomBesideTimer() / cards);
  const float middle = MiddleBesideTimer(cards * handSize);
  Put(*hand, FromTop(middle, 604 + 160 * cleared), handSize);
  Put(*paws, FromTop(middle, 706), 1);
  Put(praise->node, FromTop(middle, 590), praiseSize);

  const float places = Length(game->Places(), Card::distanceOnLine);
  const float size = std::clamp((width - 340) / places, std::min(width / places, 1.1f), 1.25f);
  const Vector2 at = FromTop(0, std::clamp(372 + (width - 960) * .1f, 372.f, 402.f));
  const float readSize = std::min(size, RoomBesideTimer() / places);
  const Vector2 readAt = FromTop(MiddleBesideTimer(places * readSize), 500);
  Put(*line, Mix(at, readAt, lowered), Mix(size, readSize, lowered));
}

void TableSetting::OnFeedback(bool isRight) {
  using engine::Tween;
  praise->text = engine::LocalizedText{"MiniGames", isRight ? "Right" : "Wrong"}.Text();
  praise->rim = isRight ? app::look::palette::deepLeaf : app::look::leaveButton.lip;
  Tween::Value(*this, cleared, 1, .4f).After(.6f);
  Tween::Value(*this, praiseSize, 1, .4f).Eases(Ease::OutBack).After(.6f);
  if (isRight) return;
  Tween::Value(*this, praiseSize, 0, .2f).After(1.5f);
  Tween::Value(*this, lowered, 1, .4f).After(1.5f);
}

}  // namespace minigames::poker
