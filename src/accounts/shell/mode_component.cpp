#include "accounts/shell/mode_component.h"

namespace accounts::shell {

void ModeComponent::Refresh() {
  const auto all = node.FindAll<ModeComponent>();
  const auto holds = [](auto* each) { return each->ShouldBeActive(); };
  node.Switch(shouldFulfillAllConditions ? std::ranges::all_of(all, holds)
                                         : std::ranges::any_of(all, holds));
}

}  // namespace accounts::shell
