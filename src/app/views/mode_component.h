// Shows its node only where a condition holds: for some accounts, some devices, some children.
#pragma once

#include "engine/node.h"

namespace app {

/// Looks when it starts, and whenever `Refresh` is called. A node may have several.
class ModeComponent : public engine::Component {
 public:
  bool shouldFulfillAllConditions = true;  // of all that the node has; else one is enough

  virtual bool ShouldBeActive() const = 0;
  void Start() override { Refresh(); }
  void Refresh();
};

}  // namespace app
