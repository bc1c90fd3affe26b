// For whoever has changed what is on a screen and must know at once how large it gets.
#pragma once

#include "engine/widgets.h"

namespace family::frame {

/// Lays out all widgets below its own, before the frame is drawn. What is deepest comes first: the
/// size of most depends on what they hold.
class ForceUpdateRects : public engine::Component {
 public:
  int iterations = 3;  // in turn, and of each widget in its turn

  /// In this frame, and only once: the last caller is told.
  void ForceUpdateAtEndOfFrame(std::function<void()> onComplete = nullptr);
  void LateUpdate() override;

 private:
  bool waitingForEndOfFrame = false;
  std::function<void()> onComplete;
};

}  // namespace family::frame
