#include <gtest/gtest.h>

#include "accounts/session/login_access_mode.h"
#include "engine/errors.h"

namespace accounts::session {
namespace {

TEST(LoginAccessModeTest, TheBuildSaysWhatOpensFirst) {
  EXPECT_FALSE(FindLoginAccessMode({})->opensFirst);
  EXPECT_TRUE(FindLoginAccessMode({})->IsOffline());
  EXPECT_EQ(FindLoginAccessMode("Offline")->defaultStartScene, "MainMenu");
  EXPECT_EQ(FindLoginAccessMode("TeacherOnly")->defaultStartScene, "ScLoginAccess");
  EXPECT_FALSE(FindLoginAccessMode("FullLogin")->IsOffline());
  EXPECT_THROW(FindLoginAccessMode("Full"), engine::ArgumentException);
}

}  // namespace
}  // namespace accounts::session
