#include "menus/storyline/storyline_inventory_view_controller.h"

namespace menus::storyline {

void StorylineInventoryViewController::Start() {
  view->onNewStorySeen.Add(this, &StorylineInventoryViewController::OnNewStorySeen);
  view->onNewStoryAnimationEnd.Add(this, &StorylineInventoryViewController::OnNewStoryAnimationEnd);
  view->Init();
  analytics->LogEvent("Open Storyline");
}

void StorylineInventoryViewController::OnNewStorySeen(StorylineItemView& itemView) {
  const std::string& id = itemView.node.name;
  std::ranges::find(viewData->datas, id, &StorylineItemViewData::id)->status =
      StorylineItemViewData::Status::Seen;
  inventory->GetInventoryItem(*inventory->GetItem(id))->seen = true;
}

}  // namespace menus::storyline
