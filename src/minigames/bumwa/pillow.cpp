#include "minigames/bumwa/pillow.h"

#include "engine/canvas.h"
#include "minigames/bumwa/bumwa_sounds.h"
#include "minigames/bumwa/fort.h"

namespace minigames::bumwa {
using engine::Ease;
using engine::Tween;

void Pillow::Awake() {
  answer->button->onPress.Add(this, [this] { audio->Play(*GetBumwaSounds().pillow); });
  answer->button->onClick.Add(this, [this] { isChosen = true; });
}

void Pillow::LateUpdate() {
  const float pressed = isChosen ? 1 : app::look::EaseOut(answer->button->Pressed());
  face->scale = {1 + .05f * pressed, 1 - .18f * pressed, 1};
}

void Pillow::ComeForward(engine::Vector2 to) {
  isChosen = false;
  node.SetSiblingIndex(node.Parent()->Children().size() - 1);
  Tween::Jump(node, to, 40, 1, .4f);
  Tween::Scale(node, 1.1f, .4f).Eases(Ease::OutBack);
}

void Pillow::Burst() {
  feathers->Play();
  audio->Play(*GetBumwaSounds().feathers);
  face->Switch(false);
}

void Pillow::FallDown(float afterSeconds) {
  Tween::Position(node, node.position - engine::Vector3(0, 420), .3f)
      .Eases(Ease::InQuad)
      .After(afterSeconds);
}

void PillowFight::LateUpdate() {
  constexpr float timer = 206, half = pillowSize.width + 10;
  node.position.x = std::min(0.f, engine::Canvas::GetSize().width / 2 - timer - half);
}

void PillowFight::OnFeedback(bool) {
  Pillow* right = nullptr;  // there may be two
  for (auto* pillow : pillows)
    if (pillow->answer->IsCorrect() && (!right || pillow->IsChosen())) right = pillow;
  float after = 0;
  for (auto* pillow : pillows)
    if (pillow == right)
      pillow->ComeForward({0, pillows.front()->node.position.y});
    else if (pillow->IsChosen())
      pillow->Burst();
    else
      pillow->FallDown(after += .04f);
}

}  // namespace minigames::bumwa
