// What views are animated with, and what shows and hides them.
#pragma once

#include "app/views/view.h"
#include "engine/animator.h"
#include "engine/physics.h"
#include "engine/widgets.h"

namespace app {

/// Tells an animator, whose truth "visible" plays the rest.
class ViewAnimator : public ViewHandler, public IViewInitializer {
 public:
  engine::Animator* animator = nullptr;
  void Initialize(bool visible) override { animator->SetTruth("visible", visible); }
  engine::Routine SetVisibleAnimation(bool visible) override;

 private:
  engine::Routine WaitForState();
};

/// Shows and hides other views along with its own.
class ViewCompositor : public ViewHandler {
 public:
  struct ViewComposite {
    enum class Mode { RespectState = 0, ForceState = 1 };

    View* view = nullptr;
    Mode mode = Mode::RespectState;  // afterwards it is as it was before
    bool refresh = false, remembered = false;
  };
  std::vector<ViewComposite> includes;  // these follow the view
  std::vector<ViewComposite> excludes;  // these do the opposite

  void Start() override { initialized = true; }
  engine::Routine SetVisibleAnimation(bool visible) override;

 private:
  bool initialized = false;
};

/// A button that hides the view beside it.
class ViewOverlay : public engine::Component {
 public:
  engine::Button* overlay = nullptr;
  void Start() override;

 private:
  void OnOverlayClick() { node.Find<IView>()->SetVisible(false); }
};

/// Keeps a toggle and a view in step.
class ViewToggler : public engine::Component {
 public:
  View* target = nullptr;
  engine::Toggle* toggle = nullptr;
  void Start() override;

 private:
  void OnVisibilityChange(IView& view);
  void OnOverlayClick(bool value);
  bool selfChange = false;  // one of them follows the other just now
};

/// An element can be touched only while it is shown.
class ViewColliderHandler : public ViewHandler, public IViewInitializer {
 public:
  engine::Collider* collider = nullptr;  // else the one beside it
  void Start() override;
  void Initialize(bool visible) override;
  engine::Routine SetVisibleAnimation(bool visible) override;
};

}  // namespace app
