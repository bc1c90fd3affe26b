#include "app/views/view_handlers.h"

namespace app {
using engine::Routine;

Routine ViewAnimator::SetVisibleAnimation(bool visible) {
  // Not in a step of its own: whoever touched something must see an answer in the same frame.
  animator->SetTruth("visible", visible);
  return WaitForState();
}

Routine ViewAnimator::WaitForState() {
  co_yield engine::EndOfFrame();
  co_yield engine::Delay(animator->CurrentSeconds());
}

Routine ViewCompositor::SetVisibleAnimation(bool visible) {
  if (!initialized) co_return;
  auto apply = [visible](std::vector<ViewComposite>& composites, bool shows) {
    for (auto& [view, mode, refresh, remembered] : composites) {
      if (mode == ViewComposite::Mode::ForceState) {
        view->SetVisible(shows);
      } else if (visible) {
        refresh = true;
        remembered = view->Visible();
        view->SetVisible(shows);
      } else if (std::exchange(refresh, false)) {
        view->SetVisible(remembered);
      }
    }
  };
  apply(includes, visible);
  apply(excludes, !visible);
  co_yield engine::NextFrame();
}

void ViewOverlay::Start() { overlay->onClick.Add(this, &ViewOverlay::OnOverlayClick); }

void ViewToggler::Start() {
  target->OnVisibleChange().Add(this, &ViewToggler::OnVisibilityChange);
  toggle->onValueChanged.Add(this, &ViewToggler::OnOverlayClick);
}

void ViewToggler::OnVisibilityChange(IView& view) {
  if (std::exchange(selfChange, true)) return;
  engine::Finally done([this] { selfChange = false; });
  toggle->SetValue(view.Visible());
}

void ViewToggler::OnOverlayClick(bool value) {
  if (std::exchange(selfChange, true)) return;
  engine::Finally done([this] { selfChange = false; });
  target->SetVisible(value);
}

void ViewColliderHandler::Start() {
  if (!collider) collider = node.Find<engine::Collider>();
}

void ViewColliderHandler::Initialize(bool visible) {
  collider = node.Find<engine::Collider>();
  if (collider) collider->SetEnabled(visible);
}

Routine ViewColliderHandler::SetVisibleAnimation(bool visible) {
  if (collider) collider->SetEnabled(visible);
  co_yield engine::NextFrame();
}

}  // namespace app
