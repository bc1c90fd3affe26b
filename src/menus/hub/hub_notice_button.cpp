#include "menus/hub/hub_notice_button.h"

#include "engine/tween.h"

namespace menus::hub {
using engine::Tween;

constexpr float seconds = .1f;

void HubNoticeButton::Awake() {
  noticePoint->scale = {};
  disableIcon->alpha = active ? 0 : 1;
  button->isInteractable = active;
}

void HubNoticeButton::SetActive(bool to) {
  active = button->isInteractable = to;
  Tween::Value(*this, disableIcon->alpha, to ? 0 : 1, seconds);
}

void HubNoticeButton::Notice() {
  if (!active) SetActive(true);
  if (noticePoint->scale.x == 0) Tween::Scale(*noticePoint, 1, seconds);
}

}  // namespace menus::hub
