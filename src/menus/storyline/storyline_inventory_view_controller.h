// Tells the inventory what the child has seen.
#pragma once

#include "app/analytics/analytics.h"
#include "core/inventories/inventory.h"
#include "menus/storyline/storyline_view.h"

namespace menus::storyline {

class StorylineInventoryViewController : public engine::Component {
 public:
  StorylineView* view = nullptr;  // set by the scene

  void Start() override;
  void OnDestroy() override { analytics->LogEvent("Exit Storyline"); }

 private:
  void OnNewStorySeen(StorylineItemView& itemView);
  void OnNewStoryAnimationEnd() { inventory->Refresh(); }

  engine::Inject<app::IAnalytics> analytics;
  engine::Inject<core::Inventory> inventory;
  engine::Inject<StorylineViewData> viewData;
};

}  // namespace menus::storyline
