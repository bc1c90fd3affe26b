#include <gtest/gtest.h>

#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/visit_test.h"

namespace accounts::profiles {
namespace {

TEST(ProfileRecordsTest, TellWhoseProfileItIs) {
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  app::Profile mia("7", "Mia");
  EXPECT_TRUE(IsOnline(mia));
  EXPECT_FALSE(GetAvatar(mia));
  EXPECT_THROW(GetCulture(mia), engine::ArgumentException);
  AddGroup(mia, {.id = "g1", .name = "Class 3b", .code = "K7MPA"});
  EXPECT_TRUE(IsOnline(mia));
  AddLocalGroup(mia);
  EXPECT_FALSE(IsOnline(mia));
  SetAvatar(mia, "wick");

  const auto& avatars = Need<ProfileAvatarBundle>();
  auto seen = ToViewData(mia, avatars, true);
  EXPECT_EQ(seen.name, "Mia");
  EXPECT_EQ(seen.avatar, &avatars.GetAvatarAt(avatars.GetAvatarIndex("wick")));
  ASSERT_EQ(seen.groups.size(), 2);
  EXPECT_EQ(seen.groups[0].code, "K7MPA");
  EXPECT_EQ(seen.groups[1].name, "This device");
  SetAvatar(mia, "nobody");
  EXPECT_FALSE(ToViewData(mia, avatars, true).avatar);
  EXPECT_EQ(avatars.GetAvatarIndex("nobody"), 0);
}

}  // namespace
}  // namespace accounts::profiles
