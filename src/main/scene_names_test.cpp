#include "main/scene_names.h"

#include <gmock/gmock.h>

#include "engine/errors_test.h"
#include "engine/scene_catalog.h"

TEST(SceneNames, AreToldToWhoeverKnowsNone) {
  CheckSceneName("WearMask");
  CheckSceneName("");
  const std::string told = engine::ErrorOf([] { CheckSceneName("wearmask"); });
  for (auto& name : engine::SceneCatalog::Names())
    EXPECT_THAT(told, testing::HasSubstr(" " + name));
}
