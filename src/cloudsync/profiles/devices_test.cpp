// One child, two devices and a cloud.
#include <gtest/gtest.h>

#include "app/profiles/profile_file.h"
#include "app/storage/file_base_data_storage.h"
#include "cloudsync/profiles/profile_state_cloud_synchronizer.h"
#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "context/profile_state_manager.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/files_test.h"
#include "engine/random.h"

namespace cloudsync::profiles {
namespace {
using context::ProfileCommit;
using engine::Task;
using engine::Token;
using synchronization::SynchronizationState;
using enum SynchronizationState;

ProfileCommit CommitOf(const std::string& progress) {
  auto model = engine::FromJson<app::storage::DataPersistenceObjectModel>(progress);
  return ProfileCommit(model);
}

template <class Make>
auto Makes(Make make) {
  return std::make_shared<app::FuncFactory<decltype(make())>>(make);
}

// ---------------------------------------------------------------- the cloud

/// Loses requests and answers, refuses, mumbles and takes its time, unless it is good.
class Cloud : public storage::CloudStorageServiceStubWithRefresh {
  using Base = CloudStorageServiceStubWithRefresh;

 public:
  using Base::Base;
  static constexpr int latest = 3600;  // seconds until a delayed request arrives
  bool isGood = true;

  Task<storage::MetadataResult> GetMetadata(std::string path, Progress, Token token) override {
    return Send<storage::MetadataResult>([=, this] { return Base::GetMetadata(path); }, token);
  }
  Task<storage::ReadResult> Read(std::string path, Progress, Token token) override {
    return Send<storage::ReadResult>([=, this] { return Base::Read(path); }, token);
  }
  Task<storage::UpdateResult> Create(storage::CreateRequest create, std::string path, Progress,
                                     Token token) override {
    return Send<storage::UpdateResult>([=, this] { return Base::Create(create, path); }, token);
  }
  Task<storage::UpdateResult> Update(storage::UpdateRequest update, std::string path, Progress,
                                     Token token) override {
    return Send<storage::UpdateResult>([=, this] { return Base::Update(update, path); }, token);
  }

 private:
  /// Once it is on its way, nobody can call it back.
  template <class Result>
  Task<Result> Send(std::function<Task<Result>()> request, Token token) {
    constexpr int patience = 20;
    static constexpr int refusals[]{400, 401, 403, 404, 409, 412, 413, 429, 500, 503};
    switch (isGood ? -1 : engine::random.Integer(0, 10)) {
      case 0:
        throw storage::CloudStorageNetworkException("No network");
      case 1:
        throw storage::CloudStorageBackendException(engine::random.Element(refusals), "No");
      case 2:  // it arrives, but no answer comes
        co_await engine::Outcome(request());
        [[fallthrough]];
      case 3:
        co_await engine::Delay(patience, token);
        throw storage::CloudStorageNetworkException("Request timeout");
      case 4:  // it arrives when nobody waits for it any more
        Later(request, engine::random.Integer(patience, latest)).Ignore();
        co_await engine::Delay(patience, token);
        throw storage::CloudStorageNetworkException("Request timeout");
      case 5:
        co_await engine::Outcome(request());
        throw engine::ArgumentException("Unreadable JSON at character 1");
      case 6:
        co_await engine::Delay(patience - 1, token);
        break;
    }
    const auto answer = co_await engine::Outcome(request());
    if (token.Requested()) std::rethrow_exception(engine::cancelled);
    co_return answer.Get();
  }
  template <class Result>
  Task<void> Later(std::function<Task<Result>()> request, double seconds) {
    co_await engine::Delay(seconds);
    co_await engine::Outcome(request());
  }
};

// ---------------------------------------------------------------- a device

/// The real program has one data folder. Here each device sets its own before it works.
class Device {
 public:
  Device(std::filesystem::path folder, std::shared_ptr<storage::CloudStorageStub> store)
      : cloud(engine::Object::Make<Cloud>("ann", std::make_shared<storage::NetworkStub>(), store)),
        folder(std::move(folder)) {
    Start();
  }

  void Start() {
    life = engine::CancellationSource();
    stores = engine::Object::Make<app::storage::DataStorageManager>(
        std::make_shared<app::storage::DataStorageManager::Settings>());
    session = std::make_shared<app::ProfileSessionManagerStub::Session>(profile);
    ProfileStateSynchronizerFactory factory(
        cloud, Makes([] { return synchronization::Triggers(); }),
        std::make_shared<
            app::FuncFactory<std::shared_ptr<app::IProfileStateManager>, app::ProfilePtr>>(
            [this](auto) { return OpenFiles(); }),
        Makes([] { return synchronization::CloudStorageSynchronizerSettings(); }));
    synchronizer =
        std::dynamic_pointer_cast<ProfileStateCloudSynchronizer>(factory.Create(profile));
  }
  /// As the system does it, in the middle of anything.
  void Kill() {
    life.Cancel();
    playing = nullptr;
    Start();
  }

  bool IsPlaying() const { return playing != nullptr; }
  /// The store in which the child's play ends up.
  app::storage::IFullDataStorage& Play() {
    if (playing) return *playing;
    engine::SetPersistentDataPath(folder);
    session->Start();
    playing = std::make_shared<app::storage::FileBaseStorageWithId>(
        std::make_shared<app::storage::ObjectFileStorer>(
            std::make_shared<app::storage::JsonUtilitySerializor>(), File()),
        profile->Id());
    stores->InitializeAndAdd(playing, profile->Id());
    return *playing;
  }
  void Save() { stores->PersistChanges(); }
  void StopPlaying() {
    session->Quit();
    stores->Remove(profile->Id());  // which writes what the child did last
    playing = nullptr;
  }

  Task<SynchronizationState> Synchronize() {
    return synchronization::Synchronize(*synchronizer, life);
  }
  bool IsInStep() const {
    return synchronizer->State() == Synchronized && !synchronizer->UnexpectedError();
  }
  /// The profile leaves this device, and may come back at once.
  void Leave() {
    if (playing) StopPlaying();
    synchronizer->Dispose();
    Start();
  }

  std::filesystem::path File() const {
    engine::SetPersistentDataPath(folder);
    return app::ProfileFile(profile->Id());
  }
  std::optional<ProfileCommit> Progress() const {
    if (!exists(File())) return {};
    return CommitOf(engine::ReadFile(File()));
  }

  const std::shared_ptr<Cloud> cloud;
  std::shared_ptr<ProfileStateCloudSynchronizer> synchronizer;

 private:
  struct Files : app::IProfileStateManager {
    Files(std::shared_ptr<IProfileStateManager> real, std::filesystem::path folder)
        : real(std::move(real)), folder(std::move(folder)) {}
    IProfileStateManager& Real() const {
      engine::SetPersistentDataPath(folder);
      return *real;
    }
    app::CommitPtr GetState() override { return Real().GetState(); }
    void SetState(app::CommitPtr commit) override { Real().SetState(commit); }
    bool HasProgress() override { return Real().HasProgress(); }
    void Dispose() override { Real().Dispose(); }
    app::Subscription Subscribe(app::IObserver<app::CommitPtr>& observer) override {
      return Real().Subscribe(observer);
    }
    const std::shared_ptr<IProfileStateManager> real;
    const std::filesystem::path folder;
  };

  std::shared_ptr<Files> OpenFiles() const {
    const auto files = engine::Object::Make<context::ProfileStateManager>(session, *stores);
    files->Initialize();
    return std::make_shared<Files>(files, folder);
  }

  const std::filesystem::path folder;
  const app::ProfilePtr profile = std::make_shared<app::Profile>("7");
  engine::CancellationSource life;
  std::shared_ptr<app::storage::DataStorageManager> stores;
  std::shared_ptr<app::ProfileSessionManagerStub::Session> session;
  std::shared_ptr<app::storage::IFullDataStorage> playing;
};

// ---------------------------------------------------------------- their days

class DevicesTest : public engine::FilesTest {
 protected:
  DevicesTest() { engine::loop.timeScale = 10; }  // a frame lasts a second
  ~DevicesTest() override {
    engine::loop.timeScale = 1;
    engine::DateTime::clock = clock;
  }

  static core::ProgressionMultiplicationTable& Learner(app::storage::IFullDataStorage& store) {
    using core::ProgressionMultiplicationTable;
    const std::string key = "progressionData";
    const auto learner = store.HasKey(key) ? store.Get<ProgressionMultiplicationTable>(key)
                                           : std::make_shared<ProgressionMultiplicationTable>(
                                                 core::MultiplicationTableRange(1, 2));
    store.Set(key, learner);  // it is going to change
    return *learner;
  }
  static void Earn(app::storage::IFullDataStorage& store, int brains) {
    Learner(store).Brain().AddBrains(brains, core::GetBrainLevels());
  }
  static void Play(Device& device, int brains) {
    Earn(device.Play(), brains);
    device.StopPlaying();
  }
  static SynchronizationState Synchronize(Device& device) {
    const auto request = device.Synchronize();
    while (!request.Ended()) engine::loop.Frame(1);
    return request.Get();
  }
  /// -1 if its file is gone.
  static int BrainsOn(const Device& device) {
    const auto progress = device.Progress();
    if (!progress) return -1;
    return engine::FromJson<context::ProfileProgression>(
               *progress->Metadata().find("progression")->second)
        .brainCount;
  }

  const std::function<engine::DateTime()> clock = engine::DateTime::clock;
  const std::shared_ptr<storage::CloudStorageStub> store =
      std::make_shared<storage::CloudStorageStub>();
  Device tablet{folder / "tablet", store}, desktop{folder / "desktop", store};
};

TEST_F(DevicesTest, AChildPlaysOnWhereverItIs) {
  Play(tablet, 10);
  EXPECT_EQ(Synchronize(tablet), Synchronized);
  EXPECT_EQ(store->resources[0]->path, "7/multiplication.game/state");
  EXPECT_EQ(Synchronize(desktop), Synchronized);
  EXPECT_EQ(BrainsOn(desktop), 10);
  Play(tablet, 1);
  Play(desktop, 5);
  Synchronize(tablet);
  Synchronize(desktop);
  Synchronize(tablet);
  EXPECT_EQ(BrainsOn(tablet), 15) << "who is further wins";
}

TEST_F(DevicesTest, NothingIsReplacedWhileTheChildPlays) {
  Play(tablet, 10);
  Synchronize(tablet);
  Earn(desktop.Play(), 1);
  desktop.Save();
  EXPECT_EQ(Synchronize(desktop), Faulted);
  EXPECT_EQ(Synchronize(desktop), Faulted);
  EXPECT_EQ(BrainsOn(desktop), 1);
  desktop.StopPlaying();
  EXPECT_EQ(Synchronize(desktop), Synchronized);
  EXPECT_EQ(BrainsOn(desktop), 10);
}

/// A profile that leaves a device may be back before the cloud answers again.
TEST_F(DevicesTest, ProgressStaysUnlessItsLossIsAllowed) {
  for (const bool isSent : {false, true}) {
    Play(tablet, 10);
    if (isSent) EXPECT_EQ(Synchronize(tablet), Synchronized);
    tablet.Leave();
    EXPECT_EQ(BrainsOn(tablet), isSent ? 20 : 10);
  }
  tablet.synchronizer->AllowLoss();
  tablet.Leave();
  EXPECT_EQ(BrainsOn(tablet), -1);
  EXPECT_EQ(Synchronize(tablet), Synchronized);
  EXPECT_EQ(BrainsOn(tablet), 20) << "the cloud has all of it";
}

/// Days in which anything happens at any time.
class ManyDays : public DevicesTest {
 protected:
  static bool Happens(float chance) { return engine::random.Chance(chance); }
  static void Pass(int seconds) {
    while (seconds-- > 0) engine::loop.Frame(1);
  }

  void Hour() {
    Device& device = Happens(.5) ? tablet : desktop;
    switch (engine::random.Integer(0, 10)) {
      case 0:
        device.Kill();
        break;
      case 1:
        LogOut(device);
        break;
      case 2:
      case 3:
      case 4:
      case 5:
        device.Synchronize().Ignore();  // it goes on while other things happen
        break;
      default:
        Live(device);
    }
    Pass(engine::random.Integer(0, Happens(.2) ? 60 : 4));
  }

  /// The child may play on in the next hour.
  void Live(Device& device) {
    for (int times = engine::random.Integer(0, 4); times > 0; times--) EarnSomething(device.Play());
    if (Happens(.5)) device.Save();
    if (device.IsPlaying() && Happens(.6)) device.StopPlaying();
    See(device);
  }
  void See(const Device& device) {
    if (const auto saved = device.Progress(); saved && saved->CompareTo(*best) == -1) best = saved;
  }

  static void EarnSomething(app::storage::IFullDataStorage& store) {
    const int what = engine::random.Integer(0, 50);
    if (what == 0) {  // the child begins anew
      auto& learner = Learner(store);
      learner.Clear();
      learner.SetVersion(learner.Version() + 1);
    } else if (what < 10) {
      store.SetString("name", std::to_string(what));
    } else {
      Earn(store, what);
    }
  }

  /// It fails if the last brain can't be sent, unless somebody insists.
  void LogOut(Device& device) {
    if (device.IsPlaying()) device.StopPlaying();
    See(device);
    const bool insists = Happens(.3);
    if (!insists || Happens(.5)) {
      const auto request = device.Synchronize();
      while (!request.Ended()) engine::loop.Frame(1);
    }
    if (insists || device.IsInStep()) device.Leave();
  }

  bool IsBest(const std::optional<ProfileCommit>& copy) const {
    return copy && copy->CompareTo(*best) == 0;
  }
  std::optional<ProfileCommit> InCloud() const {
    if (store->resources.empty()) return {};
    return CommitOf(store->resources[0]->data);
  }

  std::optional<ProfileCommit> best;  // that was ever saved
};

/// A thousand days: DAYS=1000 ./test --gtest_filter='ManyDays*'
TEST_F(ManyDays, CostNoProgress) {
  const char* const wanted = getenv("DAYS");
  const int days = wanted ? std::stoi(wanted) : 5;
  engine::random.Seed(days);
  Play(tablet, 1);
  best = tablet.Progress();
  for (int day = 0; day < days; day++) {
    SCOPED_TRACE("on day " + std::to_string(day));
    const auto wrong = engine::TimeSpan::Days(engine::random.Integer(-1000, 1000));
    engine::DateTime::clock = [=, this] { return clock() + wrong; };
    tablet.cloud->isGood = Happens(.5);
    desktop.cloud->isGood = Happens(.5);
    for (int hour = 0; hour < 24; hour++) {
      Hour();
      ASSERT_TRUE(IsBest(tablet.Progress()) || IsBest(desktop.Progress()) || IsBest(InCloud()))
          << "in hour " << hour;
    }
  }

  for (auto* device : {&tablet, &desktop}) {
    device->Kill();
    device->cloud->isGood = true;
  }
  for (int times = 0; times < 2; times++) {
    for (auto* device : {&tablet, &desktop, &tablet}) EXPECT_EQ(Synchronize(*device), Synchronized);
    EXPECT_TRUE(IsBest(tablet.Progress()) && IsBest(desktop.Progress()) && IsBest(InCloud()));
    Pass(Cloud::latest);
  }
}

}  // namespace
}  // namespace cloudsync::profiles
