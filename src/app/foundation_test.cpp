#include <gtest/gtest.h>

#include "app/build_env.h"
#include "app/entity.h"
#include "app/events/app_installed_checker.h"
#include "app/result.h"
#include "app/scene_field.h"
#include "app/stateable.h"
#include "engine/errors_test.h"
#include "engine/rehearsal.h"

namespace app {
namespace {

struct ILoud {
  virtual ~ILoud() = default;
};
struct Part : ScriptableEntityComponent {};
struct Bell : Part, ILoud {};
struct Wheel : Part {};
struct Brake : Part {
  static constexpr bool isSingle = true;
};

std::string Names(const IEntity& entity) {
  std::string names;
  for (auto* part : entity.GetComponents()) names += part->name + " ";
  return names;
}

TEST(Entities, AreAskedByClassOrInterfaceInTheirOrder) {
  auto bike = engine::Object::Make<ScriptableEntity<Part>>();
  EXPECT_EQ(bike->GetComponent<Part>(), nullptr);
  bike->AddComponent<Wheel>().name = "front";
  bike->AddComponent<Bell>().name = "bell";
  bike->AddComponent<Wheel>().name = "back";
  EXPECT_EQ(bike->GetComponent<Wheel>()->name, "front");
  EXPECT_EQ(bike->GetComponent<ILoud>(), bike->GetComponent<Bell>());
  const auto wheels = bike->GetComponents<Wheel>();
  bike->AddComponent<Wheel>().name = "spare";
  std::string names;
  for (auto* wheel : wheels) names += wheel->name + " ";
  EXPECT_EQ(names, "front back spare ") << "also what came before the walk";
  auto addToEach = [&] {
    for ([[maybe_unused]] auto* wheel : wheels) bike->AddComponent<Wheel>();
  };
  EXPECT_THROW(addToEach(), engine::InvalidOperationException);
  bike->RemoveComponent<Wheel>();
  EXPECT_EQ(Names(*bike), "bell back spare  ");
  bike->RemoveComponents<Wheel>();
  bike->RemoveComponents<Wheel>();
  EXPECT_EQ(Names(*bike), "bell ");
  bike->AddComponent<Brake>();
  EXPECT_EQ(engine::ErrorOf<engine::ArgumentException>([&] { bike->AddComponent<Brake>(); }),
            "Multiple components of type Brake are not allowed");
}

TEST(Entities, ACollectionHoldsEachAssetOnce) {
  auto bell = engine::Object::Make<Bell>();
  bell->name = "bell";
  AssetCollection<Bell> bells;
  bells.name = "bells";
  bells.isReadOnly = true;
  bells.Add(bell);
  EXPECT_EQ(engine::ErrorOf<engine::ArgumentException>([&] { bells.Add(bell); }),
            "Item bell is already contained by asset collection bells");
  EXPECT_TRUE(bells.Remove(*bell));
  EXPECT_FALSE(bells.Remove(*bell));
  EXPECT_EQ(bells.Count(), 0);
}

TEST(Utilities, AResultIsMatchedOnOneSide) {
  auto text = [](const Result<int>& result) {
    return result.Match([](int value) { return std::to_string(value); },
                        [](auto&) { return std::string("error"); });
  };
  EXPECT_EQ(text(5), "5");
  EXPECT_EQ(text(std::make_exception_ptr(engine::Exception("no"))), "error");
}

TEST(Utilities, AModelGivesItsStateWhateverThatIs) {
  struct Purse : IStateable<int> {
    void SetState(std::shared_ptr<int> to) override { coins = to; }
    std::shared_ptr<int> GetState() override { return coins; }
    std::shared_ptr<int> coins = std::make_shared<int>(5);
  } purse;
  EXPECT_EQ(static_cast<IStateable<>&>(purse).GetState(), purse.coins);
  SetDefaultState(purse);
  EXPECT_EQ(*purse.GetState(), 0);
}

TEST(Utilities, WithoutAPackageManagerOnlyThisGameIsInstalled) {
  const engine::Finally restore([] { AppInstalledChecker::packageQuery = nullptr; });
  const auto own = BuildEnv::Instance().GetPref("BUILD_BUNDLE_ID").value();
  EXPECT_TRUE(AppInstalledChecker::IsAppInstalled(own));
  EXPECT_FALSE(AppInstalledChecker::IsAppInstalled("another.game"));
  AppInstalledChecker::packageQuery = [](auto& id) {
    return id == "another.game" ? true : throw engine::InvalidOperationException("unknown");
  };
  EXPECT_TRUE(AppInstalledChecker::IsAppInstalled("another.game"));
  EXPECT_FALSE(AppInstalledChecker::IsAppInstalled(own));
}

TEST(Utilities, AReportIsWrittenOnceAndNamesTheProduct) {
  engine::Rehearsal rehearsal({.name = "Shop"});
  static int run = 0;  // of this test: once is once in the whole program
  const std::string id = "till " + std::to_string(run++);
  for (int i = 0; i < 2; i++) BugFix::ReportOnce(id, "open");
  auto log = rehearsal.TakeLog();
  std::erase_if(log, [](auto& entry) { return entry.type != engine::LogType::Exception; });
  ASSERT_EQ(log.size(), 1);
  EXPECT_EQ(log[0].text, "InvalidOperationException: " + id + " : open. Scene:Shop productId:" +
                             BuildEnv::Instance().GetBuildProductId());
  EXPECT_THROW(BugFix::FailIfNull(nullptr, "none"), engine::InvalidOperationException);
  EXPECT_THROW(BuildEnv::Instance().GetPref("NONE"), engine::KeyNotFoundException);
  const BuildEnv env(R"({"A":null,"B":12})");
  EXPECT_FALSE(env.GetPref("A"));
  EXPECT_EQ(env.GetPref("B"), "12");
  EXPECT_EQ(SceneField{"Shop"}.GetScene(), &rehearsal.GetScene());
}

}  // namespace
}  // namespace app
