#include "minigames/framework/keypad/numerical_input_settings.h"

#include "engine/tween.h"

namespace minigames::framework {

void DragControl::OnDrag(const engine::PointerEvent& event) {
  DraggableGraphicRaycast::OnDrag(event);
  const engine::View view = engine::Camera::MainView();
  const engine::Vector3 low = view.ViewportToWorld({0, 0}), high = view.ViewportToWorld({1, 1});
  const engine::Vector3 at = node.WorldPosition();
  node.SetWorldPosition({std::clamp(at.x, low.x, high.x), std::clamp(at.y, low.y, high.y), at.z});
}

void NumericalInputBackgroundCloseButton::Awake() {
  NumericalInputCloseButton::Awake();
  image = node.Find<engine::Picture>();
  image->tint = {0, 0, 0, 0};
  image->isTouchable = false;
  targetView->OnVisibleChange().Add(this, &NumericalInputBackgroundCloseButton::OnVisibleChange);
}

void NumericalInputBackgroundCloseButton::OnVisibleChange(app::IView& view) {
  if (!IsOn()) return;
  engine::Tween::KillAll(image);
  engine::Tween::Value(*image, image->tint.alpha, view.Visible() ? .5f : 0, .3f);
  image->isTouchable = view.Visible();
}

void NumericalInputBasicSettings::Start() {
  if (closeButton) closeButton->Active(activeCloseButton && !IsDocked());
  if (backgroundCloseButton)
    backgroundCloseButton->Active(activeBackgroundCloseButton && !IsDocked());
  if (dragControl) dragControl->ActiveDrag(canDrag && !IsDocked());
}

}  // namespace minigames::framework
