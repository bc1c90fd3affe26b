// However a profile leaves a device, what its child has earned stays there, and is in the cloud.
#include <gtest/gtest.h>

#include "app/profiles/profile_file.h"
#include "app/storage/file_base_data_storage.h"
#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"
#include "cloudsync/profiles/profile_service_synchronizer.h"
#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "context/profile_state_manager.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/earlier_file.h"
#include "engine/files_test.h"

namespace cloudsync::profiles {
namespace {
using app::Profile;
using app::ProfilePtr;
using backend::http::HttpStatusCode;
using storage::CloudStorageStub;
using storage::NetworkStub;
using synchronization::ISynchronizerFactory;
using synchronization::Triggers;

constexpr char progress[] = "progressionData";

/// Kept elsewhere: it outlasts every device.
struct Cloud {
  std::shared_ptr<CloudStorageStub> storage = std::make_shared<CloudStorageStub>();
  std::shared_ptr<NetworkStub> network = std::make_shared<NetworkStub>();
  std::shared_ptr<app::IProfileService> service = std::make_shared<app::ProfileServiceStub>(
      std::vector<ProfilePtr>{std::make_shared<Profile>("7", "Ann")}, .05);
};

int Brains(const std::string& text) {
  const auto model = engine::FromJson<app::storage::DataPersistenceObjectModel>(text);
  return model.GetOrCreate<core::ProgressionMultiplicationTable>(progress)->BrainCount();
}

int BrainsInFile() {
  const auto file = app::ProfileFile("7");
  return exists(file) ? Brains(engine::ReadFile(file)) : 0;
}

/// From the program's start to its end.
class Device {
 public:
  explicit Device(const Cloud& cloud) {
    const auto triggers = std::make_shared<app::FuncFactory<Triggers>>([] { return Triggers(); });
    const auto settings =
        std::make_shared<app::FuncFactory<synchronization::CloudStorageSynchronizerSettings>>(
            [] { return synchronization::CloudStorageSynchronizerSettings(); });
    const auto debugSettings =
        std::make_shared<app::FuncFactory<synchronization::SynchronizerBase::DebugSettings>>(
            [] { return synchronization::SynchronizerBase::DebugSettings(); });
    const auto store = engine::Object::Make<storage::CloudStorageServiceStubWithRefresh>(
        "Ann's", cloud.network, cloud.storage);
    const auto factory = std::make_shared<synchronization::ProfileSynchronizerFactory>(
        std::vector<std::shared_ptr<ISynchronizerFactory>>{
            std::make_shared<ProfileStateSynchronizerFactory>(
                store, triggers,
                std::make_shared<context::ProfileStateManager::Factory>(*sessions, *stores),
                settings),
            std::make_shared<ProfileDataSynchronizerFactory>(store, triggers, settings),
            std::make_shared<ProfileServiceSynchronizerFactory>(cloud.service, triggers,
                                                                debugSettings)},
        triggers);
    const auto made = engine::Object::Make<SyncProfileManager>(
        local, cloud.service,
        engine::Object::Make<synchronization::ProfileSynchronizerManager>(factory));
    made->Initialize();
    manager = made;
    sessions->Initialize();
  }

  /// Until so many brains are earned. They are written after the play session, as in the program.
  void Play(int brains) {
    const auto store = std::make_shared<app::storage::FileBaseStorageWithId>(
        std::make_shared<app::storage::ObjectFileStorer>(
            std::make_shared<app::storage::JsonUtilitySerializor>(), app::ProfileFile("7")),
        "7");
    stores->InitializeAndAdd(store, "7");
    sessions->Start(Ann());
    const auto learner = std::make_shared<core::ProgressionMultiplicationTable>();
    learner->SetBrainCount(brains);
    store->Set(progress, learner);
    sessions->Quit(Ann());
    stores->Remove("7");
  }
  ProfilePtr Ann() const { return manager->Get("7"); }

  std::shared_ptr<ISyncProfileManager> manager;

 private:
  const std::shared_ptr<app::storage::DataStorageManager> stores =
      engine::Object::Make<app::storage::DataStorageManager>(
          std::make_shared<app::storage::DataStorageManager::Settings>());
  const std::shared_ptr<app::ProfileManager> local = std::make_shared<app::ProfileManager>(4);
  const std::shared_ptr<app::ProfileSessionManagerStub> sessions =
      engine::Object::Make<app::ProfileSessionManagerStub>(local);
};

class FarewellTest : public engine::FilesTest {
 protected:
  template <class T>
  static auto Wait(const engine::Task<T>& task) {
    task.Ignore();
    while (!task.Ended()) engine::loop.Frame();
    return task;
  }
  int BrainsInCloud() const {
    for (auto& resource : cloud.storage->resources)
      if (resource->path.ends_with("/state")) return Brains(resource->data);
    return 0;
  }
  /// Ann has logged in, and earned the second brain.
  void Begin(Device& device) const {
    Wait(device.manager->Synchronize()).Get();
    device.Play(1);
    Wait(device.manager->Synchronize()).Get();
    device.Play(2);
  }

  Cloud cloud;
};

TEST_F(FarewellTest, WaitsUntilAllIsInTheCloud) {
  const auto answer = [](HttpStatusCode status, bool once) {
    return [=](const Cloud& cloud) {
      cloud.network->httpStatusCode = status;
      cloud.network->singleError = once;
    };
  };
  const struct {
    const char* name;
    std::function<void(const Cloud&)> trouble;
    bool isIn;
  } cases[] = {
      {"none", [](auto&) {}, true},
      {"login to be renewed", answer(HttpStatusCode::Unauthorized, true), true},
      {"no login", answer(HttpStatusCode::Unauthorized, false), false},
      {"busy server", answer(HttpStatusCode::ServiceUnavailable, false), false},
      {"no network", [](auto& cloud) { cloud.network->networkError = true; }, false},
      {"unreadable copy",
       [](auto& cloud) {
         for (auto& resource : cloud.storage->resources)
           resource->metadata["data_generation"] = "<html>";
       },
       false},
  };
  for (auto& [name, trouble, isIn] : cases) {
    SCOPED_TRACE(name);
    cloud = {};
    {
      Device device(cloud);
      Begin(device);
      trouble(cloud);
      EXPECT_EQ(Wait(device.manager->SynchronizedRemove(device.Ann())).Succeeded(), isIn);
      EXPECT_EQ(device.Ann() == nullptr, isIn);
    }
    EXPECT_EQ(BrainsInCloud(), isIn ? 2 : 1);
    EXPECT_EQ(BrainsInFile(), 2);
    engine::DeleteFile(app::ProfileFile("7"));
  }
}

TEST_F(FarewellTest, SucceedsAsSoonAsABusyServerHasRecovered) {
  Device device(cloud);
  Begin(device);
  for (const auto status : {HttpStatusCode::TooManyRequests, HttpStatusCode::ServiceUnavailable}) {
    cloud.network->httpStatusCode = status;
    EXPECT_FALSE(Wait(device.manager->SynchronizedRemove(device.Ann())).Succeeded());
  }
  cloud.network->httpStatusCode = HttpStatusCode::OK;
  EXPECT_TRUE(Wait(device.manager->SynchronizedRemove(device.Ann())).Succeeded());
  EXPECT_EQ(BrainsInCloud(), 2);
}

TEST_F(FarewellTest, LosesNothingWhenItIsForced) {
  {
    Device device(cloud);
    Begin(device);
    device.manager->Clear();
    EXPECT_EQ(BrainsInFile(), 2);
  }
  Device device(cloud);
  Wait(device.manager->Synchronize()).Get();
  EXPECT_EQ(BrainsInCloud(), 2) << "it was sent when she came back";
  device.Play(3);
  Wait(device.manager->SynchronizedDelete(device.Ann())).Get();
  EXPECT_FALSE(exists(app::ProfileFile("7"))) << "this was meant";
}

TEST_F(FarewellTest, DeletesWhatWasNeverSynchronised) {
  {
    Device device(cloud);
    Begin(device);
  }
  Device device(cloud);
  device.manager->Add(std::make_shared<Profile>("7", "Ann"));
  Wait(device.manager->SynchronizedDelete(device.Ann())).Get();
  EXPECT_FALSE(exists(app::ProfileFile("7")));
}

TEST_F(FarewellTest, LetsAProfileGoWhoseFileCanNotBeRead) {
  Device device(cloud);
  Begin(device);
  engine::DeleteWithEarlier(app::ProfileFile("7"));
  engine::WriteFile(app::ProfileFile("7"), "half a fi");
  device.manager->Clear();
  EXPECT_EQ(device.manager->Count(), 0);
  EXPECT_EQ(engine::ReadFile(app::ProfileFile("7")), "half a fi");
}

/// The program is killed in any frame of a logout.
TEST_F(FarewellTest, MayBeCutOff) {
  Device device(cloud);
  Begin(device);
  bool isDone = false;
  for (int frames = 0; !isDone; frames++) {
    const pid_t program = fork();
    if (program == 0) {
      const auto farewell = device.manager->SynchronizedRemove(device.Ann());
      for (int frame = 0; frame < frames; frame++) engine::loop.Frame();
      _exit(farewell.Ended());
    }
    int status = 0;
    waitpid(program, &status, 0);
    ASSERT_TRUE(WIFEXITED(status));
    isDone = WEXITSTATUS(status);
    EXPECT_EQ(BrainsInFile(), 2) << frames << " frames";
  }
}

}  // namespace
}  // namespace cloudsync::profiles
