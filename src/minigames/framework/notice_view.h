// The notice that explains a wrong answer.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "engine/widgets.h"

namespace minigames::framework {

/// Times are milliseconds. Each call runs by itself: whose delay ends last decides the texts.
class NoticeView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Animator* animator = nullptr;  // knows "show" and "hide"
  engine::Label *title = nullptr, *content = nullptr;
  int duration = 600;  // how long it stays before it may hide
  int delay = 0;
  std::shared_ptr<app::AudioEvent> wrongAnswerSfx;

  engine::Task<void> Show(std::string title, std::string content, bool hide) {
    return Show(title, content, delay, duration, hide);
  }
  engine::Task<void> Show(std::string title, std::string content, bool hide, int delay) {
    return Show(title, content, delay, duration, hide);
  }
  engine::Task<void> Show(std::string title, std::string content, int delay, int duration,
                          bool hide);

 private:
  engine::Inject<app::IAudioEventManager> audioEventManager;
};

/// Shows what a notice looks like where it hangs.
class NoticeViewTest : public engine::Component {
 public:
  NoticeView* noticeView = nullptr;

 private:
  void Test() { noticeView->Show("YOU don't SUCK!!", "You smell like a flower :)", false); }
};

}  // namespace minigames::framework
