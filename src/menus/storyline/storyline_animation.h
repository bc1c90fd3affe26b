// How the storyline takes its leave.
#pragma once

#include "menus/storyline/storyline_view.h"

namespace menus::storyline {

class StorylineAnimation : public engine::Component, public app::ISceneLoaderAnimation {
 public:
  // ---- set by the scene
  app::look::TitleBarView* titleBarView = nullptr;
  engine::Animator* uiAnimator = nullptr;  // with the triggers "hide" and "show"
  StorylineView* view = nullptr;           // what it still wanted to show waits for the next visit
  engine::Node* blockTouch = nullptr;      // on from now on

  engine::Task<void> Animate() override;

 private:
  engine::Task<void> ComeBack();
};

}  // namespace menus::storyline
