#include "app/views/mode_component.h"

namespace app {

void ModeComponent::Refresh() {
  const auto all = node.FindAll<ModeComponent>();
  const auto holds = [](auto* each) { return each->ShouldBeActive(); };
  node.Switch(shouldFulfillAllConditions ? std::ranges::all_of(all, holds)
                                         : std::ranges::any_of(all, holds));
}

}  // namespace app
