#include "app/views/view_handlers.h"

namespace app {
using engine::Routine;

Routine ViewAnimator::SetVisibleAnimation(bool visible) {
  animator->SetTruth("visible", visible);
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

void ViewOverlay::Start() {
  view = node.Find<IView>();
  overlay->onClick.Add(this, &ViewOverlay::OnOverlayClick);
}

void ViewToggler::Start() {
  target->OnVisibleChange().Add(this, &ViewToggler::OnVisibilityChange);
  toggle->onValueChanged.Add(this, &ViewToggler::OnOverlayClick);
}

void ViewToggler::OnDestroy() {
  target->OnVisibleChange().Remove(this, &ViewToggler::OnVisibilityChange);
  toggle->onValueChanged.Remove(this, &ViewToggler::OnOverlayClick);
}

void ViewToggler::OnVisibilityChange(IView& view) {
  if (!selfChange) toggle->SetValue(view.Visible());
}

void ViewToggler::OnOverlayClick(bool value) {
  selfChange = true;
  target->SetVisible(value);
  selfChange = false;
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
