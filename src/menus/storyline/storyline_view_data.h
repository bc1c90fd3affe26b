// What the storyline shows: every story there is, and which of them the child has.
#pragma once

#include "core/stories/story_item.h"

namespace menus::storyline {

struct StorylineItemViewData {
  enum class Status {
    Disable = 0,  // not owned
    Unseen = 1,   // owned, but the child doesn't know yet
    Seen = 2
  };

  std::string id;
  const core::StoryType* storyType = nullptr;
  std::string textCount;  // "2/5" of its category
  const core::stories::StoryArt* icon = nullptr;
  engine::LocalizedText description;
  Status status = Status::Disable;
  bool hideTitle = false;
};

struct StoryLineCategoryViewData {
  const core::StoryType* storyType = nullptr;
  int totalCount = 0, nowCount = 0;  // of these the child has seen
};

struct StorylineViewData {
  std::vector<StorylineItemViewData> datas;

  /// All of them for a type that no story has.
  std::vector<StorylineItemViewData*> GetDataByCategory(const core::StoryType* storyType);
  /// In the order in which their first stories come.
  std::vector<StoryLineCategoryViewData> Categories() const;
  void Clear() { datas.clear(); }
};

}  // namespace menus::storyline
