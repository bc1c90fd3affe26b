#include "cloudsync/profiles/profile_service_synchronizer.h"

#include <gtest/gtest.h>

#include "engine/errors_test.h"

namespace cloudsync::profiles {
namespace {
using app::Profile;
using app::ProfilePtr;

/// Sends a name as it is when the request sets out.
struct Service : app::ProfileServiceStub {
  using ProfileServiceStub::ProfileServiceStub;
  bool isAway = false;
  engine::Task<ProfilePtr> Get(std::string id, engine::Token cancellation) override {
    if (isAway) throw engine::IOException("Nobody answers");
    return ProfileServiceStub::Get(std::move(id), cancellation);
  }
  engine::Task<ProfilePtr> Update(ProfilePtr profile, engine::Token cancellation) override {
    return ProfileServiceStub::Update(std::make_shared<Profile>(profile->Id(), profile->Nickname()),
                                      cancellation);
  }
};

class ProfileServiceSynchronizerTest : public testing::Test {
 protected:
  engine::Task<synchronization::SynchronizationState> Start() {
    return synchronization::Synchronize(*synchronizer);
  }
  void Synchronize() {
    const auto request = Start();
    for (int frame = 0; frame < 10; frame++) engine::loop.Frame();
    EXPECT_EQ(request.Get(), synchronization::SynchronizationState::Synchronized);
  }

  const ProfilePtr here = std::make_shared<Profile>("7", "Ann"),
                   there = std::make_shared<Profile>("7", "Anna");
  const std::shared_ptr<Service> service = std::make_shared<Service>(std::vector{there}, .05);
  ProfileServiceSynchronizerFactory factory{
      service, std::make_shared<app::FuncFactory<synchronization::Triggers>>([] {
        return synchronization::Triggers();
      }),
      std::make_shared<app::FuncFactory<synchronization::SynchronizerBase::DebugSettings>>(
          [] { return synchronization::SynchronizerBase::DebugSettings(); })};
  const synchronization::SynchronizerPtr synchronizer = factory.Create(here);
};

TEST_F(ProfileServiceSynchronizerTest, SendsNewNamesAndTakesOverOthers) {
  Synchronize();
  EXPECT_EQ(here->Nickname(), "Anna") << "the service's name holds at first";
  here->SetNickname("Annie");
  Synchronize();
  EXPECT_EQ(there->Nickname(), "Annie");
  there->SetNickname("Eve");
  Synchronize();
  EXPECT_EQ(here->Nickname(), "Eve");
}

TEST_F(ProfileServiceSynchronizerTest, LosesNoNameThatChangesMeanwhile) {
  service->isAway = true;
  auto request = Start();
  EXPECT_THROW(request.Get(), engine::IOException);
  service->isAway = false;
  here->SetNickname("Lea");
  Synchronize();
  EXPECT_EQ(here->Nickname() + there->Nickname(), "LeaLea");

  request = Start();
  here->SetNickname("Eve");
  Synchronize();
  EXPECT_TRUE(request.WasCancelled());
  EXPECT_EQ(here->Nickname() + there->Nickname(), "EveEve");

  for (std::string name : {"Sue", "Ida"}) {
    request = Start();  // the first time it asks, the second time it sends
    here->SetNickname(name);
    for (int frame = 0; frame < 10; frame++) engine::loop.Frame();
    EXPECT_EQ(here->Nickname(), name);
  }
  Synchronize();
  EXPECT_EQ(here->Nickname() + there->Nickname(), "IdaIda");
}

TEST_F(ProfileServiceSynchronizerTest, SendsANewNameOnceAlsoAfterTheNextStart) {
  Synchronize();
  here->SetNickname("Eve");  // without a network
  std::string stored = engine::ToJson(dynamic_cast<Profile&>(*here));
  for (std::string name : {"Eve", "Ida"}) {
    const auto next = std::make_shared<Profile>(engine::FromJson<Profile>(stored));
    const auto children = std::make_shared<app::ProfileManager>(1);
    children->Add(next);
    children->onUpdated.Add(service.get(), [&](auto&) { stored = engine::ToJson(*next); });
    ProfileServiceSynchronizer again(next, service, {}, {}, children);
    const auto request = synchronization::Synchronize(again);
    for (int frame = 0; frame < 10; frame++) engine::loop.Frame();
    EXPECT_EQ(next->Nickname() + there->Nickname(), name + name);
    EXPECT_NE(stored.find(name), std::string::npos) << "screens hear of it, too";
    there->SetNickname("Ida");  // on another device
  }
}

TEST_F(ProfileServiceSynchronizerTest, LetsFailuresThrough) {
  const auto stranger = factory.Create(std::make_shared<Profile>("8"));
  const auto request = synchronization::Synchronize(*stranger);
  for (int frame = 0; frame < 10; frame++) engine::loop.Frame();
  EXPECT_THROW(request.Get(), engine::ArgumentException);
  EXPECT_EQ(stranger->Fault(), nullptr);
}

}  // namespace
}  // namespace cloudsync::profiles
