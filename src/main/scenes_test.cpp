#include <gtest/gtest.h>

#include "engine/scene_catalog.h"
#include "main/screen_rehearsal.h"

namespace {

class Scenes : public testing::TestWithParam<std::string> {};

TEST_P(Scenes, OpenAndClose) { OpenAny(GetParam())->Seconds(3); }

INSTANTIATE_TEST_SUITE_P(, Scenes, testing::ValuesIn(engine::SceneCatalog::Names()),
                         [](auto& info) { return info.param; });

TEST(ScenesTest, TwoOfOneNameAreAnError) {
  const std::string name = engine::SceneCatalog::Names().front();
  EXPECT_THROW(engine::SceneCatalog::Add(name, [](auto&) {}), engine::ArgumentException);
}

}  // namespace
