#include "menus/storyline/storyline_view_data_installer.h"

namespace menus::storyline {

void StorylineViewDataInstaller::InstallBindings(engine::Container& container) {
  ListAll();
  MarkOwned();
  container.Bind(viewData);
}

void StorylineViewDataInstaller::ListAll() {
  for (auto& story : storylineCollection.stories)
    viewData->datas.push_back({.id = story->name,
                               .storyType = story->storyType.get(),
                               .icon = story->icon,
                               .description = story->Description(),
                               .hideTitle = story->hideTitle});
  for (auto& category : viewData->Categories()) {
    int count = 0;
    for (auto* data : viewData->GetDataByCategory(category.storyType))
      data->textCount = engine::Format("{0}/{1}", ++count, category.totalCount);
  }
}

void StorylineViewDataInstaller::MarkOwned() {
  using Status = StorylineItemViewData::Status;
  for (auto& entry : inventory->GetInventoryItems("Stories")) {
    if (entry->amount < 1) continue;
    const auto data = std::ranges::find(viewData->datas, entry->Name(), &StorylineItemViewData::id);
    if (data == viewData->datas.end())
      engine::LogWarning("The storyline lacks the story " + entry->Name());
    else
      data->status = entry->seen ? Status::Seen : Status::Unseen;
  }
}

}  // namespace menus::storyline
