#include "menus/stages/stage_step_progress_bar_view.h"

#include "engine/format.h"

namespace menus::stages {

void StageStepProgressItemView::Show(StageStepProgressType type, bool animate) {
  isFilled = true;
  const auto icon = std::ranges::find_if(icons, [](auto* image) { return image->IsOn(); });
  if (icon != icons.end()) (*icon)->tint = {1, 1, 1};
  if (type == StageStepProgressType::Default || type == StageStepProgressType::Gold)
    fillCorrect->Show(animate);
  if (type == StageStepProgressType::Failed) fillWrong->Show(animate);
}

void StageStepProgressItemView::Hide() {
  isFilled = false;
  fillCorrect->Hide();
  fillWrong->Hide();
}

void StageStepProgressItemView::SetIconVisible(int iconId) {
  if (iconId >= 0 && iconId < int(icons.size())) icons[iconId]->node.Switch(true);
}

void StageStepProgressBarView::SetStepCount(int to) {
  for (auto* item : items) {
    item->node.Switch(false);  // it goes with this frame, but nothing shall count it any more
    engine::Destroy(item->node);
  }
  items.clear();
  for (int i = 0; i < to; i++)
    items.push_back(&engine::Instantiate(progressItemViewPrefab, *container));
  RefreshText();
}

int StageStepProgressBarView::FilledStepCount() const {
  return int(std::ranges::count_if(items, &StageStepProgressItemView::IsFilled));
}

void StageStepProgressBarView::FillSteps(const std::vector<StageStepProgressType>& progressTypes) {
  FillStepsAndIcons(progressTypes, 0);
}

void StageStepProgressBarView::FillStepsAndIcons(
    const std::vector<StageStepProgressType>& progressTypes, int stepsBetweenIcons) {
  for (int i = 0; i < StepCount(); i++) {
    const int place = i + 1;
    if (stepsBetweenIcons > 0 && place > 1 && place % stepsBetweenIcons == 0)
      items[i]->SetIconVisible(place / stepsBetweenIcons);
    const bool wasPlayed = i < int(progressTypes.size());
    items[i]->SetVisible(wasPlayed, wasPlayed ? progressTypes[i] : StageStepProgressType(), false);
  }
  RefreshText();
}

engine::Task<void> StageStepProgressBarView::AnimateProgress(StageStepProgressType progressType,
                                                             engine::Token cancellation) {
  (*std::ranges::find_if_not(items, &StageStepProgressItemView::IsFilled))
      ->Show(progressType, true);
  if (useDefaultPosition) node.position = defaultPosition;
  RefreshText();
  co_await engine::Tween::ShakePosition(node, {15, 15, 0}, .4f, {.vibrato = 30})
      .Until(cancellation);
}

void StageStepProgressBarView::SetText(int step, int totalStep) {
  textProgress->text = engine::Format("{0}/{1}", {step, totalStep});
}

}  // namespace menus::stages
