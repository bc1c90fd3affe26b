// How the training menu comes in, and how it leaves. Nothing on it can be touched meanwhile.
#pragma once

#include "app/look/bars.h"
#include "menus/rewards/brain_progress_bar_view.h"
#include "menus/training/training_mode_challenge_panel_view_controller.h"
#include "menus/training/training_mode_view.h"

namespace menus::training {

class TrainingModeLoaderAnimation : public engine::Component, public app::ISceneLoaderAnimation {
 public:
  // ---- set by the scene
  engine::Node* curtain = nullptr;  // takes all touches while it is on
  app::SceneContextMonoLoader* back = nullptr;
  TrainingModeView* view = nullptr;
  app::look::TitleBarView* titleBarView = nullptr;
  engine::Animator *backButtonAnimator = nullptr, *frameAnimator = nullptr;  // "show" and "hide"
  TrainingModeChallengePanelViewController* challengePanelView = nullptr;
  rewards::BrainProgressBarView* brainProgressBarView = nullptr;
  engine::Group* flight = nullptr;  // brains that still fly stay behind

  engine::Task<void> Show(bool useTransitionAnimations);
  /// Whoever wants to leave awaits this. Only the first one may: for all others it ends with
  /// Cancelled.
  engine::Task<void> Animate() override;
  /// The same at once. False if the child is on the way out already.
  [[nodiscard]] bool Close();
  bool IsLeaving() const { return isLeaving; }

  void Awake() override { SetOpen(false); }

 private:
  void SetOpen(bool to);
  bool isLeaving = false;
};

}  // namespace menus::training
