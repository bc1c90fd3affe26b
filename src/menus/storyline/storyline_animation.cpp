#include "menus/storyline/storyline_animation.h"

namespace menus::storyline {
using engine::Delay;
using engine::Task;

Task<void> StorylineAnimation::Animate() {
  blockTouch->Switch(true);
  view->SetEnabled(false);
  titleBarView->Show(false);
  co_await Delay(.1);
  uiAnimator->SetTrigger("hide");
  co_await Delay(.5);
  ComeBack();
}

/// Where the next screen can't open, this one is still here.
Task<void> StorylineAnimation::ComeBack() {
  co_await Delay(1);
  uiAnimator->SetTrigger("show");
  titleBarView->Show(true);
  view->SetEnabled(true);
  blockTouch->Switch(false);
}

}  // namespace menus::storyline
