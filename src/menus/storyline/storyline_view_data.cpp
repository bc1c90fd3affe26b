#include "menus/storyline/storyline_view_data.h"

namespace menus::storyline {

std::vector<StorylineItemViewData*> StorylineViewData::GetDataByCategory(
    const core::StoryType* storyType) {
  std::vector<StorylineItemViewData*> found, all;
  for (auto& data : datas) {
    all.push_back(&data);
    if (data.storyType == storyType) found.push_back(&data);
  }
  return found.empty() ? all : found;
}

std::vector<StoryLineCategoryViewData> StorylineViewData::Categories() const {
  std::vector<StoryLineCategoryViewData> categories;
  for (auto& data : datas) {
    auto category =
        std::ranges::find(categories, data.storyType, &StoryLineCategoryViewData::storyType);
    if (category == categories.end()) category = categories.insert(category, {data.storyType});
    category->totalCount++;
    category->nowCount += data.status == StorylineItemViewData::Status::Seen;
  }
  return categories;
}

}  // namespace menus::storyline
