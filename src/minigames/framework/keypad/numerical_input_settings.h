// What else closes or moves a pad, and which of it a pad offers.
#pragma once

#include "app/views/view.h"
#include "minigames/framework/draggable.h"

namespace minigames::framework {

/// Lets the child move a pad, whose pivot stays on the screen.
class DragControl : public DraggableGraphicRaycast {
 public:
  void ActiveDrag(bool active) { SetEnabled(active); }
  void OnDrag(const engine::PointerEvent& event) override;
};

/// A click hides the pad, which cancels whoever waits for it.
class NumericalInputCloseButton : public engine::Component, public engine::IPointerClick {
 public:
  // ---- set by the scene
  app::View* targetView = nullptr;
  bool activeButton = true;

  void Awake() override { Active(activeButton); }
  void Active(bool active) { node.Switch(activeButton = active); }
  void OnPointerClick(const engine::PointerEvent&) override { targetView->SetVisible(false); }
};

/// All that lies behind the pad: it gets darker, and closes it.
class NumericalInputBackgroundCloseButton : public NumericalInputCloseButton {
 public:
  void Awake() override;

 private:
  void OnVisibleChange(app::IView& view);
  engine::Picture* image = nullptr;
};

/// A docked pad has no close buttons, and stays where it is.
class NumericalInputBasicSettings : public engine::Component {
 public:
  // ---- set by the scene; the last three may be missing
  bool activeCloseButton = false, activeBackgroundCloseButton = true, canDrag = true;
  NumericalInputCloseButton* closeButton = nullptr;
  NumericalInputBackgroundCloseButton* backgroundCloseButton = nullptr;
  DragControl* dragControl = nullptr;

  void Start() override;

 protected:
  virtual bool IsDocked() const { return false; }
};

class NumericalInputHorizontalSettings : public NumericalInputBasicSettings {
 public:
  enum class DisplaySide { Default = 0, Bottom = 1 };
  engine::Event<> onDisplaySideChanged;

  explicit NumericalInputHorizontalSettings(DisplaySide side = DisplaySide::Default) : side(side) {}
  DisplaySide CurrentDisplaySide() const { return side; }
  void SetCurrentDisplaySide(DisplaySide to) {
    if (std::exchange(side, to) != to) onDisplaySideChanged();
  }

 protected:
  bool IsDocked() const override { return side != DisplaySide::Default; }

 private:
  DisplaySide side;
};

class NumericalInputVerticalSettings : public NumericalInputBasicSettings {
 public:
  enum class DisplaySide { Default = 0, Left = 1, Right = 2 };

  explicit NumericalInputVerticalSettings(DisplaySide side = DisplaySide::Default) : side(side) {}
  DisplaySide CurrentDisplaySide() const { return side; }

 protected:
  bool IsDocked() const override { return side != DisplaySide::Default; }

 private:
  const DisplaySide side;
};

}  // namespace minigames::framework
