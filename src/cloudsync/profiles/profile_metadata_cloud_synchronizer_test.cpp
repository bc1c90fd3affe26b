#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"

#include <gtest/gtest.h>

#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/errors_test.h"

namespace cloudsync::profiles {
namespace {
using engine::DateTime, engine::TimeSpan;
using synchronization::SynchronizationState;

struct Avatar final : engine::Stored<Avatar, IProfileCloudMetadata> {
  std::string animal;
  bool Equals(const IProfileMetadata&) const override { return false; }
  template <class V>
  void Describe(V&& field) {
    field("animal", animal);
  }
};

struct OwnMetadata final : engine::Stored<OwnMetadata, app::IProfileMetadata> {
  bool Equals(const IProfileMetadata&) const override { return false; }
  template <class V>
  void Describe(V&&) {}
};

class ProfileMetadataTest : public testing::Test {
 protected:
  struct Device {
    explicit Device(const std::shared_ptr<storage::CloudStorageStub>& store) {
      const auto cloud = engine::Object::Make<storage::CloudStorageServiceStubWithRefresh>(
          "ann", std::make_shared<storage::NetworkStub>(), store);
      synchronizer = engine::Object::Make<ProfileMetadataCloudSynchronizer>(
          profile, cloud, synchronization::Triggers(),
          ProfileMetadataCloudSynchronizer::Settings());
      synchronizer->Initialize();
    }
    void Choose(const std::string& animal) {
      profile->GetOrCreate<Avatar>()->animal = animal;
      profile->InternalUpdate();
    }
    std::string Animal() { return profile->Get<Avatar>() ? profile->Get<Avatar>()->animal : ""; }
    /// The program begins anew with what was stored there.
    void StartAs(Device& earlier) {
      engine::CopyRecord(dynamic_cast<app::Profile&>(*earlier.profile),
                         dynamic_cast<app::Profile&>(*profile));
    }
    void Synchronize() {
      const auto task = synchronization::Synchronize(*synchronizer);
      while (!task.Ended()) engine::loop.Frame();
    }
    const app::ProfilePtr profile = std::make_shared<app::Profile>("7");
    std::shared_ptr<ProfileMetadataCloudSynchronizer> synchronizer;
  };

  ProfileMetadataTest() {
    DateTime::clock = [this] { return now; };
  }
  ~ProfileMetadataTest() override { DateTime::clock = clock; }

  const std::function<DateTime()> clock = DateTime::clock;
  DateTime now{DateTime::Calendar{2026, 12, 24, 12}, DateTime::Kind::Utc};
  const std::shared_ptr<storage::CloudStorageStub> store =
      std::make_shared<storage::CloudStorageStub>();
  Device tablet{store}, desktop{store};
};

TEST_F(ProfileMetadataTest, GoesToAllDevices) {
  tablet.Choose("owl");
  tablet.Synchronize();
  const auto own = std::make_shared<OwnMetadata>();
  desktop.profile->Metadata() = {nullptr, own};
  desktop.Synchronize();
  EXPECT_EQ(desktop.Animal(), "owl") << "nothing was chosen there";
  EXPECT_EQ(desktop.profile->Metadata().size(), 3);
  EXPECT_EQ(desktop.profile->Get<OwnMetadata>(), own);

  now = now + TimeSpan::Seconds(120);
  desktop.Choose("fox");
  desktop.Synchronize();
  tablet.Synchronize();
  EXPECT_EQ(tablet.Animal(), "fox");

  now = now + TimeSpan::Days(-400);  // a clock that is behind
  tablet.Choose("bee");
  tablet.Synchronize();
  EXPECT_NE(store->resources[0]->data.find("bee"), std::string::npos);
}

/// The store stamps by its own clock what it gets.
TEST_F(ProfileMetadataTest, EachChoiceWinsWhateverTheClockOfTheDevice) {
  const DateTime real = now;
  for (std::string animal : {"owl", "fox", "bee"}) {
    now = real + TimeSpan::Days(-1);
    tablet.Choose(animal);
    now = real;
    tablet.Synchronize();
    EXPECT_NE(store->resources[0]->data.find(animal), std::string::npos) << animal;
    EXPECT_EQ(tablet.Animal(), animal);
  }
  now = real + TimeSpan::Days(-1);
  tablet.Choose("cat");
  Device restarted(store);  // before the choice was sent
  restarted.StartAs(tablet);
  restarted.Synchronize();
  EXPECT_EQ(restarted.Animal(), "cat");

  now = real + TimeSpan::Days(1);
  tablet.Choose("owl");
  now = real;
  tablet.Synchronize();
  now = real + TimeSpan::Seconds(120);
  desktop.Choose("fox");
  desktop.Synchronize();
  tablet.Synchronize();
  EXPECT_EQ(tablet.Animal(), "fox") << "a clock that is ahead wins no longer than until it is sent";
}

TEST_F(ProfileMetadataTest, KeepsWhatANewerProgramKnows) {
  tablet.Choose("owl");
  tablet.Synchronize();
  auto& stored = *store->resources[0];
  const auto add = [&](const std::string& hat) {
    stored.data = R"({"data":[{"$reference":0},{"$reference":1}],"$references":[)"
                  R"({"type":"Avatar","fields":{"animal":"owl"}},)"
                  R"({"type":"Hat","fields":{"name":")" +
                  hat + R"("}}]})";
    stored.identifier = storage::CalculateBase64EncodedMD5(stored.data);
    for (auto* key : {"identifier", "content-md5"}) stored.metadata[key] = stored.identifier;
  };
  for (std::string hat : {"red", "blue"}) {  // the tablet hasn't fetched either
    add(hat);
    tablet.Choose("fox");
    tablet.Synchronize();
    EXPECT_NE(stored.data.find("fox"), std::string::npos);
    EXPECT_NE(stored.data.find(R"({"name":")" + hat), std::string::npos) << stored.data;
  }

  Device restarted(store);
  restarted.StartAs(tablet);
  restarted.Synchronize();
  restarted.Choose("owl");
  restarted.Synchronize();
  EXPECT_NE(stored.data.find(R"({"name":"blue)"), std::string::npos) << stored.data;

  for (int frames = 0; frames < 10; frames++) {  // the choice comes while it fetches
    add("green");
    Device phone(store);
    const auto request = synchronization::Synchronize(*phone.synchronizer);
    for (int frame = 0; frame < frames; frame++) engine::loop.Frame();
    phone.Choose("fox");
    while (!request.Ended()) engine::loop.Frame();
    phone.Synchronize();
    EXPECT_NE(stored.data.find("green"), std::string::npos) << frames << " frames";
  }
}

TEST_F(ProfileMetadataTest, TakesOverNothingElse) {
  tablet.Choose("owl");
  tablet.Synchronize();
  for (std::string page : {"<html>", R"({"message":"Not found"})", ""}) {
    store->resources[0]->data = page;
    desktop.profile->GetOrCreate<Avatar>()->animal = "fox";
    desktop.Synchronize();
    EXPECT_EQ(desktop.Animal(), "fox");
    EXPECT_NE(desktop.synchronizer->UnexpectedError(), nullptr);
  }
  Device phone(store);
  phone.Choose("bee");
  phone.Synchronize();
  desktop.Synchronize();
  EXPECT_EQ(desktop.Animal(), "bee") << "the next choice mends it";
  desktop.synchronizer->Dispose();
  EXPECT_FALSE(desktop.profile->onInternalUpdate.HasHandlers());
}

}  // namespace
}  // namespace cloudsync::profiles
