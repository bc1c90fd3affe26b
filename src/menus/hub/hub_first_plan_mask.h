// Leaves light only on what the child shall touch.
#pragma once

#include "engine/picture.h"

namespace menus::hub {

class HubFirstPlanMask : public engine::Picture {
 public:
  // ---- set by the scene
  engine::Node* unmaskFilter = nullptr;  // the hole: where it is, and how large
  float diameter = 224;                  // at its normal size

  HubFirstPlanMask() { isTouchable = true; }
  void Show(bool show);

  void Draw(engine::Painter& paint) override;
  /// All but the hole.
  bool Covers(engine::Vector2 point) const override;

 private:
  engine::Vector2 Hole() const;
};

}  // namespace menus::hub
