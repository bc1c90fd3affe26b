// Beside a view: makes a modal of it, which the back key hides, too.
#pragma once

#include "app/look/modal.h"
#include "app/views/view.h"

namespace app::look {

class ModalView : public Modal, public IViewHandler, public IViewInitializer {
 public:
  bool Enabled() const override { return Modal::Enabled(); }
  void SetEnabled(bool to) override { Modal::SetEnabled(to); }
  /// Until its view begins, a frame later, nobody sees or touches it.
  void Awake() override { Show(false); }
  void Initialize(bool visible) override {
    node.Switch(visible);
    Show(true);
  }
  engine::Routine SetVisibleAnimation(bool visible) override {
    if (visible) co_return Come();
    for (const auto hiding = Hide(); !hiding.Ended();) co_yield engine::NextFrame();
  }
  void Update() override {
    if (IsEscaped()) node.Find<IView>()->SetVisible(false);
  }

 private:
  void Show(bool to) {
    group->alpha = to;
    group->isTouchable = to;
  }
};

}  // namespace app::look
