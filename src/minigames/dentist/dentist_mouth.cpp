#include "minigames/dentist/dentist_mouth.h"

#include "engine/random.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "minigames/framework/answer_generator.h"

namespace minigames::dentist {
using engine::Vector2;
using framework::AnswerGenerator;

// ---------------------------------------------------------------- a tooth

void DentistTooth::Init(int value, bool correct) {
  currentValue = value;
  textValue->text = std::to_string(value);
  node.Need<engine::Collider>().SetEnabled(true);
  image->SetSprite(correct ? toothSprite : badToothSprite);
}

void DentistTooth::Drop(Vector2 force) {
  node.Need<engine::Collider>().SetEnabled(false);
  auto& body = node.Need<engine::Body>();
  body.SetKind(engine::BodyKind::Dynamic);
  body.AddImpulse(force);
  onDrop();
  DestroyAfter(node, 3);
}

// ---------------------------------------------------------------- its gum

void DentistGum::Awake() {
  toothDefaultPosition = currentTooth->node.position.y;
  currentTooth->onDrop.Add(this, &DentistGum::CurrentToothDrop);
}

void DentistGum::CurrentToothDrop() {
  std::exchange(currentTooth, nullptr)->onDrop.Remove(this, &DentistGum::CurrentToothDrop);
}

void DentistGum::GrowTooth() {
  engine::Tween::Value(*newTooth, newTooth->position.y, toothDefaultPosition, .3f);
}

void DentistGum::DropTooth() {
  if (currentTooth) currentTooth->Drop({0, float(engine::random.Integer(-50, -60))});
}

// ---------------------------------------------------------------- all of them

void DentistMouth::Start() {
  controller->onDragStart.Add(this, &DentistMouth::OnDragStart);
  controller->onDragEnd.Add(this, &DentistMouth::OnDragEnd);
}

void DentistMouth::Init(int multiplier, const std::vector<int>& answerList) {
  AnswerGenerator::Shuffle(gums);
  for (size_t i = 0; i < gums.size(); i++)
    if (i < answerList.size())
      gums[i]->Init(answerList[i], AnswerGenerator::IsInTable(answerList[i], multiplier));
    else
      gums[i]->DropTooth();
}

void DentistMouth::OnDragStart(Vector2 pos) {
  const auto* touched = Home().Physics().ColliderAt(pos);
  auto* tooth = touched ? touched->node.Find<DentistTooth>() : nullptr;
  if (!tooth) return;
  selectedTooth = tooth;
  engine::Tween::PunchRotation(tooth->node, {0, 0, 6}, .4f, {});  // it is loose
}

void DentistMouth::OnDragEnd(Vector2, Vector2 force, float magnitude) {
  if (controller->EndedByItself() || force.y > 0 || magnitude < 20 || !selectedTooth) return;
  auto& tooth = *std::exchange(selectedTooth, nullptr);
  audioManager->Play(*audioPullTooth);
  animator->SetTrigger("pull");
  tooth.Drop({0, force.y});
  onPullTooth(tooth);
}

void DentistMouth::GrowTeeth() {
  for (auto* gum : gums)
    if (!gum->Tooth()) gum->GrowTooth();
}

void DentistMouth::DropTeeth() {
  audioManager->Play(*audioAllTeethFall);
  for (auto* all : {&gums, &decoGums})
    for (auto* gum : *all) gum->DropTooth();
}

}  // namespace minigames::dentist
