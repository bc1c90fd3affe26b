// The item that unlocks a mini-game.
#pragma once

#include "core/activities/activity.h"
#include "core/inventories/item.h"

namespace core {

/// Its activity says how it looks and what it is called; what that doesn't say stays empty.
class ActivityItem : public Item {
 public:
  std::shared_ptr<Activity> activity;

  const engine::Sprite* Icon() const override {
    const auto* icon = activity->GetComponent<ActivityIcon>();
    return icon ? icon->icon : nullptr;
  }
  engine::LocalizedText Label() const override {
    const auto* descriptor = activity->GetComponent<ActivityDescriptor>();
    return descriptor ? descriptor->localizedName : engine::LocalizedText();
  }
  engine::LocalizedText Description() const override {
    const auto* descriptor = activity->GetComponent<ActivityDescriptor>();
    return descriptor ? descriptor->localizedDescription : engine::LocalizedText();
  }
};

}  // namespace core
