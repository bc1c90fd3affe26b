#include <gtest/gtest.h>

#include "engine/rehearsal.h"
#include "menus/storyline/storyline_view_data_installer.h"

namespace menus::storyline {
namespace {
using Status = StorylineItemViewData::Status;

template <class T>
std::shared_ptr<T> Called(const std::string& name) {
  auto asset = engine::Object::Make<T>();
  asset->name = name;
  return asset;
}

TEST(StorylineViewDataTest, TellsWhichStoriesTheChildHas) {
  const auto tales = Called<core::StoryType>("Tales"), tricks = Called<core::StoryType>("Tricks");
  const struct {
    std::string name;
    std::shared_ptr<core::StoryType> type;
    int amount;  // -1 where the inventory has no entry
    bool seen;
    Status status;
    std::string textCount;
  } cases[] = {{"Read", tales, 1, true, Status::Seen, "1/3"},
               {"New", tricks, 1, false, Status::Unseen, "1/1"},
               {"Taken away", tales, 0, true, Status::Disable, "2/3"},
               {"To come", tales, -1, false, Status::Disable, "3/3"}};

  engine::Rehearsal rehearsal({.name = "Storyline"});
  engine::Container& container = rehearsal.GetScene().container;
  const auto inventory = engine::Object::Make<core::Inventory>();
  const auto itemType = core::MakeItemType("Stories");
  inventory->AddLayer({9, 1}, itemType);
  container.Bind(inventory);
  const auto collection = Called<core::StorylineCollection>("All");
  for (auto& [name, type, amount, seen, _, count] : cases) {
    auto& story = *collection->stories.emplace_back(Called<core::StoryItem>(name));
    story.itemType = itemType;
    story.storyType = type;
    if (amount < 0) continue;
    inventory->AddItem(story);
    inventory->GetInventoryItem(story)->amount = amount;
    inventory->GetInventoryItem(story)->seen = seen;
  }
  const auto withdrawn = Called<core::StoryItem>("Withdrawn");
  withdrawn->itemType = itemType;
  inventory->AddItem(*withdrawn);

  container.Install<StorylineViewDataInstaller>(*collection);
  auto& data = container.Need<StorylineViewData>();
  ASSERT_EQ(data.datas.size(), std::size(cases));
  for (size_t i = 0; i < std::size(cases); i++) {
    EXPECT_EQ(data.datas[i].id, cases[i].name);
    EXPECT_EQ(data.datas[i].status, cases[i].status) << cases[i].name;
    EXPECT_EQ(data.datas[i].textCount, cases[i].textCount) << cases[i].name;
  }
  EXPECT_EQ(rehearsal.TakeLog().back().text, "The storyline lacks the story Withdrawn");

  EXPECT_EQ(data.GetDataByCategory(tricks.get()), std::vector{&data.datas[1]});
  EXPECT_EQ(data.GetDataByCategory(nullptr).size(), 4) << "all for a type that no story has";
}

}  // namespace
}  // namespace menus::storyline
