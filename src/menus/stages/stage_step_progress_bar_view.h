// The way through a run: one place for each step, filled as they are played.
#pragma once

#include "app/views/view.h"
#include "core/stages/stage_step_settings.h"
#include "engine/particle_effect.h"
#include "engine/scene.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace menus::stages {
using core::StageStepProgressType;

class StageStepProgressItemViewFill : public engine::Component {
 public:
  engine::ParticleEffect* vfx = nullptr;
  void Show(bool animate) {
    node.Switch(true);
    if (animate) vfx->Play();
  }
  void Hide() { node.Switch(false); }
};

class StageStepProgressItemView : public app::View {
 public:
  // ---- set by the template
  StageStepProgressItemViewFill *fillCorrect = nullptr, *fillWrong = nullptr;
  std::vector<engine::Picture*> icons;  // of the tiers; they are off until one is wanted

  bool IsFilled() const { return isFilled; }
  void Show(StageStepProgressType type, bool animate);
  void Hide();
  using app::View::SetVisible;
  void SetVisible(bool to, StageStepProgressType type, bool animate) {
    to ? Show(type, animate) : Hide();
  }
  /// An icon that doesn't exist changes nothing.
  void SetIconVisible(int iconId);
  void Awake() override { Hide(); }

 private:
  bool isFilled = false;
};

class StageStepProgressBarView : public app::View {
 public:
  // ---- set by the scene
  engine::Label* textProgress = nullptr;
  engine::Node* container = nullptr;
  std::function<StageStepProgressItemView&(engine::Node& parent)> progressItemViewPrefab;
  bool useDefaultPosition = true;  // it goes back there before it shakes

  const std::vector<StageStepProgressItemView*>& Items() const { return items; }
  int StepCount() const { return int(items.size()); }
  void SetStepCount(int to);
  int FilledStepCount() const;
  void FillSteps(const std::vector<StageStepProgressType>& progressTypes);
  /// Every so many steps there is the icon of a tier; 0 is none.
  void FillStepsAndIcons(const std::vector<StageStepProgressType>& progressTypes,
                         int stepsBetweenIcons);
  /// Fills the next one. There must be one.
  engine::Task<void> AnimateProgress(StageStepProgressType progressType,
                                     engine::Token cancellation);
  void RefreshText() { SetText(FilledStepCount(), StepCount()); }
  void SetText(int step, int totalStep);
  void Awake() override { defaultPosition = node.position; }

 private:
  engine::Vector3 defaultPosition;
  std::vector<StageStepProgressItemView*> items;
};

}  // namespace menus::stages
