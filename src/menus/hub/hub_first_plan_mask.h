// Leaves light only on what the child shall touch.
#pragma once

#include "engine/loop.h"
#include "engine/picture.h"
#include "engine/pointers.h"

namespace menus::hub {

class HubFirstPlanMask : public engine::Picture, public engine::IPointerDown {
 public:
  // ---- set by the scene
  engine::Node* unmaskFilter = nullptr;  // the hole: where it is, and how large
  float diameter = 224;                  // at its normal size

  HubFirstPlanMask() { isTouchable = true; }
  void Show(bool show);

  void Draw(engine::Painter& paint) override;
  /// All but the hole.
  bool Covers(engine::Vector2 point) const override;
  /// Whoever misses the hole sees it breathe.
  void OnPointerDown(const engine::PointerEvent&) override { missed = engine::loop.time; }

 private:
  engine::Vector2 Hole() const;
  double missed = -1e9;
};

}  // namespace menus::hub
