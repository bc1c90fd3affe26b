#include <gtest/gtest.h>

#include "engine/scene_catalog.h"
#include "main/screen_rehearsal.h"

namespace {

class Scenes : public testing::TestWithParam<std::string> {};

TEST_P(Scenes, OpenAndClose) { OpenAny(GetParam())->Seconds(3); }

/// The rehearsal finds what is left behind.
TEST_P(Scenes, MayCloseWhileTheyAreLeft) {
  for (const char* learner : {"New", "Week"})
    for (const double seconds : {.05, .2, .5}) {
      const auto screen = OpenAny(GetParam(), learner);
      screen->Seconds(3);
      screen->PressBack();
      screen->Seconds(seconds);
    }
}

INSTANTIATE_TEST_SUITE_P(, Scenes, testing::ValuesIn(engine::SceneCatalog::Names()),
                         [](auto& info) { return info.param; });

TEST(ScenesTest, TwoOfOneNameAreAnError) {
  const std::string name = engine::SceneCatalog::Names().front();
  EXPECT_THROW(engine::SceneCatalog::Add(name, [](auto&) {}), engine::ArgumentException);
}

}  // namespace
