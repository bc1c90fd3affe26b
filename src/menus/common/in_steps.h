// What floats far away moves in steps: nobody sees them, and each one has to be drawn.
#pragma once

#include "engine/loop.h"
#include "engine/node.h"

namespace menus::common {

class InSteps : public engine::Component {
 public:
  const engine::Node* leader = nullptr;  // floats smoothly beside it, and shows nothing

  void LateUpdate() override {
    constexpr double stepsPerSecond = 10;
    const int now = int(engine::loop.time * stepsPerSecond);
    if (std::exchange(step, now) == now) return;
    node.position = leader->position;
    node.rotation = leader->rotation;
  }

 private:
  int step = -1;
};

/// A node for what floats like that one.
inline engine::Node& AddInSteps(engine::Node& parent, std::string name,
                                const engine::Node& leader) {
  engine::Node& node = parent.AddChild(std::move(name));
  node.Add<InSteps>().leader = &leader;
  return node;
}

}  // namespace menus::common
