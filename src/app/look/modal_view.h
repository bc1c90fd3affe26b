// Beside a view: makes a modal of it, which the back key hides, too.
#pragma once

#include "app/look/modal.h"
#include "app/views/view.h"

namespace app::look {

class ModalView : public Modal, public IViewHandler, public IViewInitializer {
 public:
  bool Enabled() const override { return Modal::Enabled(); }
  void SetEnabled(bool to) override { Modal::SetEnabled(to); }
  void Initialize(bool visible) override { node.Switch(visible); }
  engine::Routine SetVisibleAnimation(bool visible) override {
    if (visible) co_return Come();
    for (const auto hiding = Hide(); !hiding.Ended();) co_yield engine::NextFrame();
  }
  void Update() override {
    if (IsEscaped()) node.Find<IView>()->SetVisible(false);
  }
};

}  // namespace app::look
