#include <gtest/gtest.h>

#include "app/storage/memory_data_storage.h"
#include "app/versions/storage_upgrader.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

TEST(Versions, CompareByTheirNumbers) {
  EXPECT_EQ(Version::Parse("2.10.3").ToString(), "2.10.3");
  EXPECT_LT(Version::Parse("1.9"), Version::Parse("1.10"));
  EXPECT_LT(Version::Parse("1.2"), Version::Parse("1.2.0"));
  EXPECT_GT(Version::Parse("1.2.0.1"), Version::Parse("1.2.0"));
  for (auto* text : {"", "1", "1.", "1.2.", "1.-2", "1.2.3.4.5", "one", "1.2 ", "99999999999.1"})
    EXPECT_THROW(Version::Parse(text), engine::FormatException) << text;
}

TEST(Versions, AreStoredAsTexts) {
  AppVersion record({1, 2, 3});
  record.latestUpgraded = {1, 0};
  EXPECT_EQ(engine::ToJson(record),
            R"({"serializedRuntimeVersion":"1.2.3","serializedLatestUpgradedVersion":"1.0"})");
  EXPECT_EQ(engine::FromJson<AppVersion>(engine::ToJson(record)).runtime, Version(1, 2, 3));
  engine::Rehearsal rehearsal(engine::SceneSetup{});
  const auto broken = engine::FromJson<AppVersion>(R"({"serializedRuntimeVersion":"oops"})");
  EXPECT_EQ(broken.runtime, GetBuildVersion());
  EXPECT_EQ(broken.latestUpgraded, AppVersion::empty);
}

struct Upgrade {
  Version stored, latestCompatible;
  bool force;
  bool isExpected;
  Version after;
};

/// With a program of version 2.1.0.
TEST(Versions, ClearDataThatIsTooOld) {
  for (auto& [stored, latestCompatible, force, isExpected, after] :
       {Upgrade{{0, 0, 0}, {1, 0, 0}, false, true, {2, 1, 0}},
        {{2, 0, 0}, {1, 5}, false, false, {2, 1, 0}},
        {{1, 4, 9}, {1, 5}, false, true, {2, 1, 0}},
        {{1, 5}, {1, 5, 0}, false, true, {2, 1, 0}},
        {{0, 0, 0}, {3, 0, 0}, true, false, {2, 1, 0}},
        {{2, 1, 0}, {1, 0}, true, true, {2, 1, 0}},
        {{3, 0, 0}, {1, 0}, false, false, {3, 0, 0}}}) {
    const auto store = std::make_shared<storage::MemoryDataStorage>();
    store->SetString("key", "value");
    const auto version = engine::Object::Make<AppVersionScriptableObject>();
    version->SetState(std::make_shared<AppVersion>(stored));
    version->SetBuildVersion({2, 1, 0});
    engine::Rehearsal rehearsal(engine::SceneSetup{.bindings = [&](engine::Container& container) {
      container.Bind<IAppVersion>(version);
      container.Bind<storage::IFullDataStorage>(store).Named("Profile");
      container.Bind(std::make_shared<AppVersionStorageUpgrader::Settings>(
          AppVersionStorageUpgrader::Settings{latestCompatible, force}));
      container.BindNew<ClearModelStorageUpgrader, IStorageUpgrader>();
      container.BindNew<AppVersionStorageUpgrader, engine::IInitialize>();
    }});
    EXPECT_EQ(store->HasKey("key"), !isExpected) << stored.ToString();
    EXPECT_EQ(version->RuntimeVersion(), after) << stored.ToString();
    EXPECT_EQ(version->LatestUpgradedVersion(), stored) << stored.ToString();
  }
}

}  // namespace
}  // namespace app
