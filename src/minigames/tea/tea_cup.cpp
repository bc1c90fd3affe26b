#include "minigames/tea/tea_cup.h"

#include "minigames/tea/tea_game.h"

namespace minigames::tea {
using engine::Tween;

void TeaPopUpText::Init(int dropValue) {
  popupText->text = engine::Format("+{0}", dropValue);
  engine::Node& text = popupText->node;
  Tween::Position(text, {text.position.x, 3 * text.position.y}, .74f);
  Tween::Scale(text, 1.2f, .75f).OnComplete([this] { Destroy(node); });
}

void TeaDrop::Start() {
  node.scale = {};
  dropTween = Tween::Scale(node, 1, .15f).Eases(engine::Ease::InSine);
}

void TeaDrop::OnTriggerEnter(engine::Collider& other) {
  if (!other.node.Find<TeaCup>()) return;
  dropTween.Kill();
  Destroy(node);
}

float TeaCup::Fullness() const { return teaMain ? float(teaInCup) / float(teaMain->MaxTea()) : 0; }

void TeaCup::OnTriggerEnter(engine::Collider& other) {
  if (other.node.Find<TeaDrop>()) AddTea();
}

void TeaCup::AddTea() {
  if (isServed || teaInCup == teaMain->MaxTea()) return;
  OnAddTea(dropPower);
  Tween::PunchScale(*node.Parent(), {.48f, .48f, .48f}, .15f, {.vibrato = 5, .elasticity = .5f});
  onTeaAdded();
  engine::Instantiate(teaPopUpText, node).Init(dropPower);
}

void TeaCup::OnAddTea(int dropValue) {
  teaInCup += dropValue;
  splashParticles->Play();
}

}  // namespace minigames::tea
