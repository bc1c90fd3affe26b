#include "cloudsync/synchronization/synchronizer_manager.h"

#include <gtest/gtest.h>

#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "cloudsync/synchronization/synchronizer_test.h"
#include "engine/errors_test.h"

namespace cloudsync::synchronization {
namespace {
using app::ProfilePtr;
using engine::ErrorOf;
using enum SynchronizationState;

ProfilePtr Child(const std::string& id) { return std::make_shared<app::Profile>(id); }

class SynchronizerManagerTest : public testing::Test {
 protected:
  /// Brings it so far.
  void End(const std::string& id, SynchronizationState with) {
    Synchronize(*manager->GetOrCreate(Child(id)));
    made.back()->End(with);
    engine::Flow::RunReady();
  }

  std::vector<std::shared_ptr<ToldSynchronizer>> made;
  const std::shared_ptr<ProfileSynchronizerManager> manager =
      engine::Object::Make<ProfileSynchronizerManager>(std::make_shared<ProfileSynchronizerFactory>(
          std::vector<std::shared_ptr<ISynchronizerFactory>>{
              std::make_shared<app::FuncFactory<SynchronizerPtr, ProfilePtr>>(
                  [this](const ProfilePtr& profile) {
                    return made.emplace_back(engine::Object::Make<ToldSynchronizer>(profile));
                  })},
          std::make_shared<app::FuncFactory<Triggers>>([] { return Triggers(); })));
};

TEST_F(SynchronizerManagerTest, HasOneForEachProfile) {
  const auto ann = manager->GetOrCreate(Child("7"));
  EXPECT_EQ(manager->GetOrCreate(Child("7")), ann);
  EXPECT_EQ(manager->Get(*Child("7")), ann);
  EXPECT_EQ(ErrorOf([&] { manager->Create(Child("7")); }),
            "Profile(7) synchronizer already created");
  EXPECT_THROW(manager->Get(*Child("8")), engine::KeyNotFoundException);
  EXPECT_FALSE(manager->Remove(*Child("8")));
  EXPECT_TRUE(manager->Remove(*Child("7")));
  EXPECT_FALSE(manager->Remove(*Child("7")));
  EXPECT_EQ(made.size(), 1);
  EXPECT_EQ(made[0]->calls, "initialize dispose ");
  EXPECT_NE(manager->GetOrCreate(Child("7")), ann);
}

TEST_F(SynchronizerManagerTest, TellsHowFarAllAre) {
  EXPECT_EQ(manager->GetState(), Synchronized);
  End("7", Synchronized);
  const StateStream states = GetStateStream(*manager);
  auto next = states.Next();
  engine::loop.Frame();
  EXPECT_FALSE(next.Ended());
  End("8", NonSynchronized);
  engine::loop.Frame();
  EXPECT_EQ(next.Get(), NonSynchronized);
  manager->Remove(*Child("8"));
  next = states.Next();
  engine::loop.Frame();
  EXPECT_EQ(next.Get(), Synchronized);
}

TEST(ProfileSynchronizerStubTest, FindsEverythingInStep) {
  const auto stub = ProfileSynchronizerFactoryStub().Create(Child("7"));
  const auto request = stub->Synchronize(Faulted, {});
  EXPECT_EQ(request.Get(), Synchronized);
  EXPECT_EQ(stub->ToString(), "ProfileSynchronizerStub(7)");
}

}  // namespace
}  // namespace cloudsync::synchronization
