// Stories: a child earns them with brain levels, and reads them on a screen of their own.
#pragma once

#include "core/inventories/item.h"
#include "core/stories/story_art.h"

namespace core {

struct StoryType : app::Asset {
  engine::LocalizedText category;
  const engine::Sprite *background = nullptr, *icon = nullptr;  // the card, and a white sign
  engine::Color color;
};

class StoryItem : public Item {
 public:
  std::shared_ptr<StoryType> storyType;
  const stories::StoryArt* icon = nullptr;
  engine::LocalizedText label, localizedDescription;
  bool hideTitle = false;  // while it is read

  const engine::Sprite* Icon() const override { return icon; }
  engine::LocalizedText Label() const override { return label; }
  engine::LocalizedText Description() const override { return localizedDescription; }
};

/// All stories, in the order in which they are earned and shown.
struct StorylineCollection : app::Asset {
  std::vector<std::shared_ptr<StoryItem>> stories;
};
const StorylineCollection& GetStoryline();

}  // namespace core
