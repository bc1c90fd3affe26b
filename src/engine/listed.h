// For components that are asked for in each frame.
#pragma once

#include "engine/component.h"

namespace engine {

/// They are found without a walk through all nodes: `class Camera : public Listed<Camera>`.
template <class T>
class Listed : public Component {
 public:
  /// In all open scenes, the oldest first.
  static std::vector<T*> AllOn() {
    std::vector<T*> on;
    for (auto* each : all)
      if (each->IsOn()) on.push_back(static_cast<T*>(each));
    return on;
  }

 protected:
  Listed() { all.push_back(this); }
  ~Listed() override { std::erase(all, this); }

 private:
  static inline std::vector<Listed*> all;
};

}  // namespace engine
