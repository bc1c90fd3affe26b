#include "minigames/wear_mask/wear_mask_activity.h"

namespace minigames::wear_mask {

const std::shared_ptr<core::Activity>& WearMaskActivity() {
  static const auto asset = [] {
    auto activity = engine::Object::Make<core::Activity>();
    activity->name = "WearMask";
    activity->AddComponent<core::ActivityScene>().scene.sceneName = "WearMask";
    activity->AddComponent<core::ActivityDescriptor>().localizedDescription = {"Activities",
                                                                               "WearMask"};
    activity->AddComponent<core::ActivityDuration>().duration = 8;
    return activity;
  }();
  return asset;
}

}  // namespace minigames::wear_mask
