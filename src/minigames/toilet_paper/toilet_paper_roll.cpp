#include "minigames/toilet_paper/toilet_paper_roll.h"

namespace minigames::toilet_paper {
using engine::Tween;
using engine::Vector2;

void ToiletPaper::SetSelected(bool selected) {
  Tween::KillAll(textValue);
  Tween::Value(*textValue, textValue->color.alpha, selected ? 1 : 0, .1f);
}

// ---------------------------------------------------------------- the strip

void ToiletPaperRollSlider::Start() {
  controller->onDragStart.Add(this, &ToiletPaperRollSlider::DragStart);
  controller->onDrag.Add(this, &ToiletPaperRollSlider::Dragging);
  controller->onDragEnd.Add(this, &ToiletPaperRollSlider::DragEnd);
}

void ToiletPaperRollSlider::Init(int length, int startValue) {
  for (int i = 0; i < length; i++) {
    auto& paper = engine::Instantiate(toiletPaperPrefab, *paperParent);
    paper.node.position = {0, paper.Size() * i};
    paper.Init(i + 1);
    papers.push_back(&paper);
  }
  papers.front()->SetFirstSheetVisual();
  totalLength = papers.front()->Size() * (length - 1);
  paperParent->position = {0, -startValue * papers.front()->Size()};
  CheckCurrentPaper();
}

void ToiletPaperRollSlider::CheckCurrentPaper() {
  const float size = papers.front()->Size(), way = -paperParent->position.y;
  const int nearest = int(std::ceil(way / size - .5f));  // of two the earlier one
  auto* paper = papers[std::clamp(nearest, 0, int(papers.size()) - 1)];
  if (paper == currentPaper) return;
  if (currentPaper) currentPaper->SetSelected(false);
  currentPaper = paper;
  currentPaper->SetSelected(true);
  onSlidePaperProgress(std::clamp(way / totalLength, 0.f, 1.f));
}

void ToiletPaperRollSlider::SlidePaper(float dragLength) {
  float& y = paperParent->position.y;
  if (dragLength < 0 ? y <= -totalLength : y >= 0) return;
  y += dragLength;
  const float inside = std::clamp(y, -totalLength, 0.f);
  if (inside != y) {
    Tween::KillAll(paperParent);
    Tween::Value(*paperParent, y, inside, .1f);
  }
  onSlidePaperForce(dragLength);
  CheckCurrentPaper();
}

void ToiletPaperRollSlider::DragStart(Vector2 position) {
  if (!dragCollider->Covers(position)) return;
  StopRollPaper();
  isDraggingPaper = true;
  lastYPoint = position.y;
}

void ToiletPaperRollSlider::Dragging(Vector2 position) {
  if (isDraggingPaper) SlidePaper(position.y - std::exchange(lastYPoint, position.y));
}

void ToiletPaperRollSlider::DragEnd(Vector2, Vector2 force, float magnitude) {
  if (!std::exchange(isDraggingPaper, false) || controller->EndedByItself()) return;
  if (magnitude <= minScrollMagnitude) return;
  flick = {force.y * forceMultiplier, weakenForceSpeed, engine::loop.time};
  PlayRollSound();
}

/// Each hundredth of a second it goes less far.
void ToiletPaperRollSlider::Update() {
  while (flick && engine::loop.time >= flick->nextStep) {
    const float step = flick->force / flick->weakness;
    if (std::abs(step) < 1e-6f) return flick.reset();
    SlidePaper(step);
    flick->weakness += weakenForceSpeed;
    flick->nextStep += .01;
  }
}

engine::Task<void> ToiletPaperRollSlider::PlayRollSound() {
  const auto instance = co_await audioManager->Play(*audioRoll);
  lastInstance = instance;
}

void ToiletPaperRollSlider::StopRollPaper() {
  if (!flick) return;
  if (const auto sound = std::exchange(lastInstance, nullptr)) sound->Dispose();
  flick.reset();
}

// ---------------------------------------------------------------- the roll

void ToiletPaperRoll::Awake() {
  slider->onSlidePaperProgress.Add(this, [this](float part) { picture->unrolled = part; });
  slider->onSlidePaperForce.Add(this, &ToiletPaperRoll::OnSlidePaperForce);
}

void ToiletPaperRoll::OnSlidePaperForce(float step) {
  picture->turn -= step * 60;
  if (!Tween::IsAnyOn(&picture->node))
    Tween::ShakeScale(picture->node, {0, std::min(std::abs(step), .1f), 0}, .1f,
                      {.vibrato = 20, .randomness = 5});
  if (Tween::IsAnyOn(hand)) return;
  const float degrees = std::clamp(10 * step, -15.f, 10.f);
  Tween::PunchRotation(*hand, {0, 0, degrees}, std::clamp(.02f * std::abs(degrees), .1f, .3f), {});
}

}  // namespace minigames::toilet_paper
