#include "menus/hub/hub_loader_animation.h"

#include "engine/tween.h"

namespace menus::hub {
using engine::Delay;
using engine::Ease;
using engine::Finally;
using engine::Task;
using engine::Tween;

void HubLoaderAnimation::ResetPopItemsScale() {
  trainingModeButton->node.scale = {};
  for (auto* item : popItems) item->scale = {};
}

void HubLoaderAnimation::Pop(engine::Node& item) {
  audioEventManager->Play(*popSFX);
  Tween::Scale(item, 1, popDuration).Eases(Ease::OutBack);
}

Task<void> HubLoaderAnimation::Show(int challengeIndex, bool forceTrainingMode) {
  touchBlocker->Switch(true);
  const Finally done([this] { LetTouch(); });
  ResetPopItemsScale();
  co_await Delay(.05);
  frameAnimator->SetTrigger("show");
  co_await Delay(.15);
  titleBarView->Show(true);
  co_await Delay(.1);
  challengeButton->Show();
  if (challengeIndex >= 1) {
    Pop(trainingModeButton->node);
    co_await Delay(popDelay / 1000.);
    if (!forceTrainingMode) {
      brainProgressBarView->SetVisible(true);
      for (auto* item : popItems) {
        Pop(*item);
        co_await Delay(popDelay / 1000.);
      }
    }
  }
  co_await Delay(.25);
}

Task<void> HubLoaderAnimation::ButtonsNotice(bool isTrainingModeFocused, bool forceTrainingMode) {
  if (!isTrainingModeFocused) {
    challengeButton->PlayNotice();
    co_return;
  }
  touchBlocker->Switch(true);
  const Finally done([this] { LetTouch(); });
  challengeButton->PlayUnnotice();
  co_await Delay(.3);
  trainingModeButton->PlayNotice();
  co_await Delay(.2);
  if (forceTrainingMode) firstPlanMask->Show(true);
  co_await Delay(.2);
}

Task<void> HubLoaderAnimation::Hide(bool starChallenge) {
  touchBlocker->Switch(true);
  leaving.Cancel();
  if (backButtonAnimator && backButtonAnimator->IsOn()) backButtonAnimator->SetTrigger("hide");
  challengeButton->Hide(starChallenge);
  for (auto* flight : flights) Tween::Value(*flight, flight->alpha, 0, .2f);
  firstPlanMask->Show(false);
  co_await Delay(.1);
  Tween::Scale(trainingModeButton->node, 0, popDuration).Eases(Ease::InBack);
  brainProgressBarView->SetVisible(false);
  for (auto* item : popItems) Tween::Scale(*item, 0, popDuration).Eases(Ease::InBack);
  co_await Delay(popDuration);
  audioEventManager->Play(*transitionSFX);
  titleBarView->Show(false);
  frameAnimator->SetTrigger("hide");
  co_await Delay(starChallenge ? .8 : .3);
}

}  // namespace menus::hub
