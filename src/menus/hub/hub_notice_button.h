// The buttons of the hub: what tells the child of something new.
#pragma once

#include "engine/animator.h"
#include "engine/widgets.h"

namespace menus::hub {

/// Has a point that tells of something new, and is covered while nothing is behind it.
class HubNoticeButton : public engine::Component {
 public:
  // ---- set by the scene
  engine::Button* button = nullptr;
  engine::Node* noticePoint = nullptr;
  engine::Group* disableIcon = nullptr;
  bool active = true;

  bool Active() const { return active; }
  void SetActive(bool to);
  void Notice();

  void Awake() override;
};

/// Calls the child, with the help of whoever lives beside the button.
class HubButtonView : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node* character = nullptr;
  bool enableCharacterFocus = false;
  engine::Animator* animator = nullptr;  // knows "focus"

  void PlayNotice() { animator->SetTrigger("focus"); }

  void Start() override {
    if (character) character->Switch(enableCharacterFocus);
  }
};

}  // namespace menus::hub
