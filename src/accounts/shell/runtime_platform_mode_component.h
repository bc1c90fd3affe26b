// Shows its node only on some kinds of devices.
#pragma once

#include "app/views/mode_component.h"
#include "engine/device.h"

namespace accounts::shell {

class RuntimePlatformModeComponent : public app::ModeComponent {
 public:
  using Platform = engine::Device::Platform;

  std::vector<Platform> enableMask;  // empty for all
  std::vector<Platform> disableMask;
  bool ShouldBeActive() const override {
    const Platform present = engine::Device::Present().platform;
    return (enableMask.empty() || std::ranges::count(enableMask, present)) &&
           !std::ranges::count(disableMask, present);
  }
};

}  // namespace accounts::shell
