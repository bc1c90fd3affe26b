#include "menus/training/training_mode_loader_animation.h"

#include "engine/tween.h"

namespace menus::training {
using engine::Delay;

void TrainingModeLoaderAnimation::SetOpen(bool to) {
  curtain->Switch(!to);
  back->SetEnabled(to);  // the back key knows no curtain
}

bool TrainingModeLoaderAnimation::Close() {
  SetOpen(false);
  return !std::exchange(isLeaving, true);
}

engine::Task<void> TrainingModeLoaderAnimation::Show(bool useTransitionAnimations) {
  const engine::Finally opens([this] { SetOpen(!isLeaving); });
  if (!useTransitionAnimations) view->Init(false);
  co_await Delay(.1);
  frameAnimator->SetTrigger("show");
  co_await Delay(.05);
  titleBarView->Show(true);
  co_await Delay(.1);
  brainProgressBarView->SetVisible(true);
  if (useTransitionAnimations) co_await view->Init(true);
  co_await Delay(.05);
  backButtonAnimator->SetTrigger("show");
}

engine::Task<void> TrainingModeLoaderAnimation::Animate() {
  if (!Close()) std::rethrow_exception(engine::cancelled);
  backButtonAnimator->SetTrigger("hide");
  engine::Tween::Value(*flight, flight->alpha, 0, .15f);
  challengePanelView->SetVisible(false);
  co_await Delay(.15);
  brainProgressBarView->SetVisible(false);
  frameAnimator->SetTrigger("hide");
  co_await Delay(.1);
  titleBarView->Show(false);
  co_await Delay(.2);
}

}  // namespace menus::training
