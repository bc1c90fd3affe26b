#include "accounts/profiles/profile_list_view.h"

#include <gtest/gtest.h>

#include "app/look/toggles.h"
#include "engine/errors_test.h"
#include "engine/rehearsal.h"

namespace accounts::profiles {
namespace {

ProfileListItemView& AddTickedItem(engine::Node& content, const std::string& id) {
  engine::Node& node = engine::AddWidget(content, id, {300, 80}).node;
  node.Add<engine::Group>();
  auto& item = node.Add<ProfileListItemView>();
  item.selection = &app::look::AddTickBox(node);
  return item;
}

TEST(ProfileListViewTest, SingleItemsComeAndGo) {
  engine::Rehearsal rehearsal({.build = [](engine::Scene& scene) {
    engine::Node& canvas = engine::AddCanvas(scene, "Canvas", 0);
    auto& list = canvas.Add<ProfileListView>();
    list.content = &engine::AddFilling(canvas, "Items").node;
    list.emptyMessage = &canvas.AddChild("Nobody").Add<engine::Group>();
    list.profileListItemPrefab = AddTickedItem;
  }});
  auto& list = rehearsal.Get<ProfileListView>();
  const auto ids = [&] {
    rehearsal.Frames(2);
    std::string ids;
    for (const auto* node : list.content->Children()) ids += node->name;
    return ids;
  };
  std::string ticked;
  list.onProfileSelectionChanged.Add(&list, [&](auto& item) { ticked += item.GetProfile().id; });
  list.Populate({{.id = "z", .name = "Zulu"}, {.id = "a", .name = "alpha"}});
  list.CreateProfileItem({.id = "b", .name = "Bravo", .selected = true});
  EXPECT_EQ(ids(), "zab");
  list.OrderBy(&ProfileViewData::FullName);
  EXPECT_EQ(ids(), "abz");
  EXPECT_EQ(engine::ErrorOf([&] { list.CreateProfileItem({.id = "a"}); }),
            "Profile item with id a already exists");
  list.RemoveProfileItem("a");
  EXPECT_EQ(engine::ErrorOf([&] { list.RemoveProfileItem("a"); }),
            "Profile item with id a does not exist");
  EXPECT_EQ(ids(), "bz");
  EXPECT_EQ(ticked, "");
  list.GetProfileItem("z")->selection->SetValue(true);
  EXPECT_EQ(ticked, "z");
  EXPECT_TRUE(list.GetProfileItem("z")->GetProfile().selected);
}

}  // namespace
}  // namespace accounts::profiles
