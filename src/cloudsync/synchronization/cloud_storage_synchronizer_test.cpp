#include "cloudsync/synchronization/cloud_storage_synchronizer.h"

#include <gmock/gmock.h>

#include "cloudsync/storage/cloud_storage_service_stub.h"
#include "engine/errors_test.h"

namespace cloudsync::synchronization {
namespace {
using engine::Task;
using storage::MetadataMap;
using enum SynchronizationState;

TEST(CommitTest, TheLaterOneWins) {
  const auto at = [](const std::string& time) { return Commit({{"last-modified", time}}); };
  const Commit noon = at("2024-01-31T12:00:00Z");
  EXPECT_EQ(noon.CompareTo(at("2024-01-31T11:59:59.9999999Z")), -1);
  EXPECT_EQ(noon.CompareTo(at("2024-01-31T12:00:00.0000001Z")), 1);
  EXPECT_EQ(noon.CompareTo(at("01/31/2024 12:00:00")), 0) << "whatever the zone";
  EXPECT_THROW(noon.CompareTo(Commit({})), engine::KeyNotFoundException);
}

/// Notes what it is asked for. The test says how the next requests end.
class Cloud : public storage::CloudStorageServiceStubWithRefresh {
  using Base = CloudStorageServiceStubWithRefresh;

 public:
  using Base::Base;
  std::string calls;
  std::deque<int> statuses;
  std::exception_ptr renewalError;
  std::function<void()> onRead = [] {};
  MetadataMap sent;

  Task<storage::MetadataResult> GetMetadata(std::string path, Progress progress,
                                            engine::Token token) override {
    Note("peek ");
    return Base::GetMetadata(path, progress, token);
  }
  Task<storage::ReadResult> Read(std::string path, Progress progress,
                                 engine::Token token) override {
    Note("read ");
    onRead();
    return Base::Read(path, progress, token);
  }
  Task<storage::UpdateResult> Create(storage::CreateRequest create, std::string path,
                                     Progress progress, engine::Token token) override {
    Note("create ");
    return Base::Create(create, path, progress, token);
  }
  Task<storage::UpdateResult> Update(storage::UpdateRequest update, std::string path,
                                     Progress progress, engine::Token token) override {
    Note("update ");
    sent = update.Metadata;
    return Base::Update(update, path, progress, token);
  }
  Task<void> RefreshToken(engine::Token) override {
    calls += "renew ";
    if (renewalError) std::rethrow_exception(renewalError);
    co_return;
  }

 private:
  void Note(const char* call) {
    calls += call;
    const int status = statuses.empty() ? 200 : statuses.front();
    if (!statuses.empty()) statuses.pop_front();
    Network->networkError = status == 0;
    Network->httpStatusCode = backend::http::HttpStatusCode(status ? status : 200);
  }
};

class Kept : public CloudStorageSynchronizer {
 public:
  using CloudStorageSynchronizer::CloudStorageSynchronizer;
  app::CommitPtr local;

 private:
  app::CommitPtr GetLocal() override { return local; }
  void SetLocal(app::CommitPtr commit) override { local = commit; }
};

class CloudStorageSynchronizerTest : public testing::Test {
 protected:
  static constexpr char old[] = "01/01/2000 00:00:00", coming[] = "01/01/2999 00:00:00";

  static app::CommitPtr Local(const std::string& data, const std::string& lastModified) {
    return std::make_shared<Commit>(data, MetadataMap{{"last-modified", lastModified}});
  }
  /// As another device does it.
  void Store(const std::string& data) {
    const auto task = storage::CreateOrUpdate(*cloud, {.File = data}, "7/state");
    while (!task.Ended()) engine::loop.Frame();
    task.Get();
    cloud->calls = "";
  }
  /// "peek read Synchronized"
  std::string Synchronize() {
    const auto task = synchronization::Synchronize(*synchronizer);
    while (!task.Ended()) engine::loop.Frame();
    return std::exchange(cloud->calls, "") + engine::ToText(task.Get());
  }

  const std::shared_ptr<storage::CloudStorageStub> store =
      std::make_shared<storage::CloudStorageStub>();
  const std::shared_ptr<Cloud> cloud =
      engine::Object::Make<Cloud>("ann", std::make_shared<storage::NetworkStub>(), store);
  const std::shared_ptr<Kept> synchronizer = engine::Object::Make<Kept>(
      std::make_shared<app::Profile>("7"), "7/state", cloud, Triggers(), Kept::Settings());
};

TEST_F(CloudStorageSynchronizerTest, TheCopyThatWinsReplacesTheOther) {
  EXPECT_EQ(Synchronize(), "peek Synchronized") << "there is nothing yet";

  synchronizer->local = Local("a", old);
  EXPECT_EQ(Synchronize(), "peek create Synchronized");

  synchronizer->local = Local("b", coming);
  EXPECT_EQ(Synchronize(), "peek update Synchronized");
  EXPECT_EQ(store->resources[0]->data, "b");

  Store("c");
  synchronizer->local = Local("b", old);
  EXPECT_EQ(Synchronize(), "peek read Synchronized");
  EXPECT_EQ(synchronizer->local->Data(), "c");
  EXPECT_EQ(Synchronize(), "peek Synchronized");

  synchronizer->local = nullptr;
  EXPECT_EQ(Synchronize(), "peek read Synchronized");
  EXPECT_EQ(synchronizer->local->Data(), "c");
}

TEST_F(CloudStorageSynchronizerTest, SendsBackWhatOthersHaveWritten) {
  const MetadataMap own{{"progression", "{}"}, {"data_generation", "3"}};
  synchronizer->local = std::make_shared<Commit>("a", own);
  EXPECT_EQ(Synchronize(), "peek create Synchronized");
  synchronizer->local = nullptr;
  EXPECT_EQ(Synchronize(), "peek read Synchronized");
  MetadataMap metadata = synchronizer->local->Metadata();
  metadata["last-modified"] = coming;
  synchronizer->local = std::make_shared<Commit>("b", metadata);
  EXPECT_EQ(Synchronize(), "peek update Synchronized");
  EXPECT_EQ(cloud->sent, own);
}

TEST_F(CloudStorageSynchronizerTest, TriesOnceMoreWhereThatMayHelp) {
  Store("a");
  synchronizer->local = Local("b", coming);
  const struct {
    std::deque<int> statuses;
    std::string first, next;  // requests, and the states in which they end
    double pause = 0;         // seconds between them
  } cases[]{
      {{409}, "peek peek update Synchronized", "peek update Synchronized"},
      {{200, 412}, "peek update peek update Synchronized", "peek update Synchronized"},
      {{401}, "peek renew peek update Synchronized", "peek update Synchronized"},
      {{409, 409}, "peek peek Faulted", "peek update Synchronized"},
      {{401, 401}, "peek renew peek Faulted", "renew peek update Synchronized"},
      {{404}, "peek create peek update Synchronized", "peek update Synchronized"},
      {{200, 404}, "peek update Faulted", "peek update Synchronized"},
      {{0}, "peek Faulted", "peek update Synchronized"},
      {{0, 401}, "peek Faulted", "peek renew peek update Synchronized"},
      {{429}, "peek Faulted", "peek update Synchronized", 5},
      {{503}, "peek Faulted", "peek update Synchronized", 15},
      {{401, 503}, "peek renew peek Faulted", "peek update Synchronized", 15},
  };
  for (auto& [statuses, first, next, pause] : cases) {
    cloud->statuses = statuses;
    EXPECT_EQ(Synchronize(), first);
    EXPECT_EQ(synchronizer->IsPaused(), pause > 0) << first;
    if (pause) {
      EXPECT_EQ(Synchronize(), "Faulted");
      engine::loop.Frame(pause - 1);
      EXPECT_EQ(Synchronize(), "Faulted");
      engine::loop.Frame(1.1);
    }
    EXPECT_EQ(Synchronize(), next) << first;
    EXPECT_EQ(synchronizer->Fault(), nullptr);
  }
}

TEST_F(CloudStorageSynchronizerTest, StopsWhereNothingHelps) {
  Store("a");
  synchronizer->local = Local("b", coming);
  cloud->statuses = {200, 413};
  EXPECT_EQ(Synchronize(), "peek update Faulted");
  engine::loop.Frame(86400);
  synchronizer->EndPause();
  EXPECT_EQ(Synchronize(), "Faulted");

  const auto other = engine::Object::Make<Kept>(std::make_shared<app::Profile>("7"), "7/state",
                                                cloud, Triggers(), Kept::Settings());
  other->local = synchronizer->local;
  cloud->statuses = {401};
  cloud->renewalError = std::make_exception_ptr(engine::IOException("Error 400 --> Invalid grant"));
  const auto task = synchronization::Synchronize(*other);
  while (!task.Ended()) engine::loop.Frame();
  EXPECT_EQ(task.Get(), Faulted);
  engine::loop.Frame(86400);
  EXPECT_TRUE(other->IsPaused());
}

TEST_F(CloudStorageSynchronizerTest, WaitsForANewerProgram) {
  struct Old : Commit {
    using Commit::Commit;
    int CompareTo(const ICommit&) const override { return IsOutdated; }
  };
  Store("a");
  synchronizer->local = std::make_shared<Old>("b", MetadataMap());
  EXPECT_EQ(Synchronize(), "peek Faulted");
  EXPECT_TRUE(
      std::dynamic_pointer_cast<OutdatedClientSynchronizationException>(synchronizer->Fault()));
  EXPECT_EQ(Synchronize(), "Faulted");
  EXPECT_EQ(synchronizer->local->Data() + store->resources[0]->data, "ba");
}

TEST_F(CloudStorageSynchronizerTest, TellsOfErrorsThatMakeNoFault) {
  Store("a");
  synchronizer->local = Local("b", coming);
  EXPECT_EQ(Synchronize(), "peek update Synchronized");
  synchronizer->local = Local("c", "<html>");
  EXPECT_EQ(Synchronize(), "peek Synchronized");
  EXPECT_EQ(engine::ErrorOf([&] { std::rethrow_exception(synchronizer->UnexpectedError()); }),
            "This is no date: <html>");
  synchronizer->local = Local("c", coming);
  EXPECT_EQ(Synchronize(), "peek update Synchronized");
  EXPECT_EQ(synchronizer->UnexpectedError(), nullptr);
}

TEST_F(CloudStorageSynchronizerTest, ASilentCloudStaysSilentWhereItIsAskedAgain) {
  cloud->Network->delay = 9;
  for (int times = 0; times < 2; times++) {
    synchronization::Synchronize(*synchronizer).Ignore();
    for (int frames = 0; frames < 3; frames++) engine::loop.Frame();
    EXPECT_FALSE(synchronizer->HasAnswer()) << times;
  }
  synchronizer->Dispose();
  engine::loop.Frame();
}

TEST_F(CloudStorageSynchronizerTest, KeepsWhatChangesWhileItFetches) {
  Store("a");
  synchronizer->local = Local("b", old);
  cloud->onRead = [&] { synchronizer->local = Local("c", coming); };
  EXPECT_EQ(Synchronize(), "peek read peek update Synchronized");
  EXPECT_EQ(synchronizer->local->Data() + store->resources[0]->data, "cc");

  synchronizer->local = Local("d", old);
  engine::CancellationSource cancellation;
  cloud->onRead = [&] { cancellation.Cancel(); };
  const auto task = synchronization::Synchronize(*synchronizer, cancellation);
  while (!task.Ended()) engine::loop.Frame();
  EXPECT_TRUE(task.WasCancelled());
  EXPECT_EQ(synchronizer->local->Data(), "d");
}

}  // namespace
}  // namespace cloudsync::synchronization
