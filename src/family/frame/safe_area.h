// What lies at the edge of the screen, but clear of round corners and cameras.
#pragma once

#include "engine/widgets.h"

namespace family::frame {

/// Keeps a rectangle so far away from what is around it, at least, wherever it is anchored.
class SafeAreaAnchorAdjustment : public engine::Component {
 public:
  engine::Widget* rect = nullptr;
  engine::Widget* safeArea = nullptr;  // see engine::AddSafeArea
  engine::Margins defaultPadding;      // at its top and bottom

  void OnEnable() override;
  void LateUpdate() override;

 private:
  void Adjust() const;
  engine::Size adjustedTo;
};

/// Sits on a safe area and tells the log where that is.
class UISafeArea : public engine::Component {
 public:
  void OnEnable() override;
};

}  // namespace family::frame
