#include "minigames/bingo/table_setting.h"

#include "engine/tween.h"

namespace minigames::bingo {
using engine::Ease;
using engine::Mix;
using engine::Size;
using engine::Tween;
using engine::Vector2;

namespace {

/// A part of the screen, from its middle.
struct Room {
  float left, right, top, bottom;

  Vector2 Middle() const { return {(left + right) / 2, (top + bottom) / 2}; }
  float Fits(Size size) const {
    return std::min((right - left) / size.width, (top - bottom) / size.height);
  }
};

}  // namespace

void TableSetting::LateUpdate() {
  const float width = engine::Canvas::GetSize().width, edge = width / 2 - (width > 1500 ? 60 : 16);
  const float hostsRoom = std::clamp(180 + (width - 960) * .29f, 180.f, 300.f);
  host->position = {edge - hostsRoom / 2, -64};
  host->scale = engine::Vector3(1, 1, 1) * std::min(.9f, hostsRoom / 310);

  const Room inPlay{-edge, edge - hostsRoom, 346, -346},
      belowNotice{200 - edge, edge - 186, -6, -350};
  constexpr float belowLeaveButton = 232;
  const Size card = sheets.front()->Whole();
  const float crosses = sheets.front()->crosses->GetSize().height;
  const float large =
      std::min({1.25f, inPlay.Fits(card), (belowLeaveButton - inPlay.bottom) / crosses});
  const float small = std::min(1.f, belowNotice.Fits(card));
  const float size = Mix(large, small, lowered);
  cards->scale = {size, size, 1};
  cards->position = Mix(inPlay.Middle(), belowNotice.Middle(), lowered) - Vector2{0, 800 * cleared};
  for (auto* sheet : sheets) sheet->PlaceParts(Mix(belowLeaveButton / large, 400, lowered));

  // The neighbour's pen looks out from under the crosses.
  const float crossesEnd = large * (sheets.front()->crosses->node.position.y - crosses / 2);
  const float hidden = std::max(0.f, -110 - crossesEnd) * (1 - std::max(lowered, cleared));
  angryHand->position = {92 - edge, -360};
  penHand->position = {92 - edge, -360 - hidden};
}

void TableSetting::React(bool isRight) {
  if (!isRight) {
    Tween::Value(*this, lowered, 1, .35f);
    return;
  }
  Tween::Value(*this, cleared, 1, .4f).Eases(Ease::InBack);
  Tween::Scale(praise->node, 1, .4f).Eases(Ease::OutBack).After(1);
}

}  // namespace minigames::bingo
