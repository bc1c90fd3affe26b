// What people see while something takes its time.
#pragma once

#include "app/views/view.h"
#include "engine/cancellation.h"
#include "engine/ease.h"
#include "engine/picture.h"
#include "engine/widgets.h"

namespace app {

/// Stays while anybody still asks for it.
class SpinnerView : public View {
 public:
  using View::SetVisible;
  /// Any object may ask, by its address.
  void SetVisible(bool visible, const void* source);
  const std::vector<const void*>& Sources() const { return sources; }

 private:
  std::vector<const void*> sources;
};

/// Until what it gives goes: also where the page closes meanwhile.
inline auto ShowWaiting(SpinnerView& spinner, const void* who) {
  spinner.SetVisible(true, who);
  return engine::Finally([&spinner, who] { spinner.SetVisible(false, who); });
}

/// Fades the group beside it.
class CanvasGroupViewAnimator : public ViewHandler, public IViewInitializer {
 public:
  engine::Node* canvas = nullptr;  // if any, it is off while nothing of it can be seen
  float duration = .4f;            // from one end to the other
  engine::Ease animationCurve = engine::Ease::Linear;

  void Initialize(bool visible) override;
  engine::Routine SetVisibleAnimation(bool visible) override;

 private:
  engine::Routine FadeCanvasAnimation(bool visible);
  void Switch(bool to);
};

/// Things that take each other's places, again and again.
class Spinner : public engine::Component {
 public:
  std::vector<engine::Widget*> items;
  float duration = .5f, pause = .1f;  // of a move, and after it
  bool loop = true;
  engine::Ease ease = engine::Ease::InOutCubic;

  /// How far they are on their way, from 0 to 1.
  float Progress() const { return progress; }

  void Awake() override;
  void OnEnable() override { Run(Cycle()); }

 private:
  struct Anchors {
    engine::Vector2 min, max;
  };
  engine::Routine Cycle();

  std::vector<Anchors> anchors;  // where each item began
  size_t iteration = 0;
  float progress = 1;
};

}  // namespace app
