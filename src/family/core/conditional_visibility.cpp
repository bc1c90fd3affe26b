#include "family/core/conditional_visibility.h"

#include "engine/device.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::core {
namespace {

bool Holds(ConditionalVisibility::Condition condition) {
  using enum ConditionalVisibility::Condition;
  const auto& access = *WumbaFamilyManager::Need().LoginAccessController;
  if (condition == IsLoggedIn) return !access.CurrentUserIsStubUser();
  return condition == None ||
         engine::Device::Present().platform == engine::Device::Platform::Android;
}

}  // namespace

void ConditionalVisibility::Awake() {
  node.Switch(std::ranges::all_of(conditions, Holds) != inverseCheck);
}

}  // namespace family::core
