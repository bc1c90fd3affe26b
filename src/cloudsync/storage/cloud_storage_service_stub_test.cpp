#include "cloudsync/storage/cloud_storage_service_stub.h"

#include <gmock/gmock.h>

#include "engine/loop.h"

namespace cloudsync::storage {
namespace {
using backend::http::HttpStatusCode;
using engine::Task;

class OfflineCloud : public testing::Test {
 protected:
  template <class Service = CloudStorageServiceStub>
  std::shared_ptr<Service> Make(const std::string& owner) const {
    return engine::Object::Make<Service>(owner, network, store);
  }
  /// What it gives, once its time has passed.
  template <class T>
  static T Get(const Task<T>& task) {
    while (!task.Ended()) engine::loop.Frame();
    return task.Get();
  }
  /// "404 Resource a not found"
  template <class T>
  static std::string ErrorOf(const Task<T>& task) {
    try {
      Get(task);
    } catch (const CloudStorageBackendException& error) {
      return std::to_string(error.StatusCode) + " " + error.what();
    } catch (const CloudStorageNetworkException& error) {
      return error.what();
    }
    return "";
  }

  const std::shared_ptr<NetworkStub> network = std::make_shared<NetworkStub>();
  const std::shared_ptr<CloudStorageStub> store = std::make_shared<CloudStorageStub>();
  const std::shared_ptr<CloudStorageServiceStub> ann = Make("ann"), ben = Make("ben");
};

TEST_F(OfflineCloud, KeepsFilesWithWhatAStoreKnowsOfThem) {
  const auto before = engine::DateTime::UtcNow();
  ann->NowDateTimeOffset = engine::TimeSpan::Seconds(3600);
  const auto created =
      Get(ann->Create({.File = "søt", .Metadata = {{"data_generation", "3"}}}, "Ann/State"));
  EXPECT_EQ(created.PathToResource, "Ann/State");
  EXPECT_EQ(GetIdentifier(created), "KyodRCvIS+fUDneLZCtCYA==");
  EXPECT_EQ(DataGeneration(created), 3);
  EXPECT_EQ(GetText(created, "content-length"), "4");
  EXPECT_EQ(GetText(created, "filename"), "State");
  EXPECT_GT((GetCreatedOnDateTime(created) - before).TotalSeconds(), 3598);

  const auto read = Get(ann->Read("Ann/State"));
  EXPECT_EQ(read.File, "søt");
  EXPECT_EQ(read.metadata, created.metadata);
  EXPECT_EQ(Get(ann->GetMetadata("Ann/State")).metadata, created.metadata);
  EXPECT_EQ(Get(ann->GetMetadataList()).Inventory.begin()->first, "Ann/State");

  const UpdateRequest next{
      .Identifier = GetIdentifier(created), .File = "b", .Metadata = {{"data_generation", "4"}}};
  const auto updated = Get(ann->Update(next, "Ann/State"));
  EXPECT_NE(GetIdentifier(updated), GetIdentifier(created));
  EXPECT_FALSE(updated.metadata.contains("createdon"));
  EXPECT_EQ(ErrorOf(ann->Update(next, "Ann/State")),
            "412 Resource Ann/State of user ann cannot be replace: md5 do not match");
  EXPECT_EQ(ErrorOf(ann->Delete("Ann/State", GetIdentifier(created))),
            "412 Cannot delete because resource Ann/State md5 does not match");
  EXPECT_EQ(Get(ann->Read("Ann/State")).File, "b");
  Get(ann->Delete("Ann/State", GetIdentifier(updated)));
  EXPECT_TRUE(store->resources.empty());
}

TEST_F(OfflineCloud, TellsItsUsersApart) {
  Get(ann->Create({.File = "a"}, "state"));
  EXPECT_EQ(ErrorOf(ann->Create({.File = "a"}, "state")),
            "403 Resource state of user ann is already created");
  EXPECT_EQ(ErrorOf(ben->Read("state")), "404 Resource state not found for user ben");
  EXPECT_EQ(ErrorOf(ben->GetMetadata("state")), "404 Resource state not found");
  EXPECT_EQ(ErrorOf(ben->Update({}, "state")), "404 Resource state of user ben not found");
  EXPECT_EQ(ErrorOf(ben->Delete("none", "")), "412 Resource none not found for token");
  EXPECT_TRUE(Get(ben->GetMetadataList()).Inventory.empty());

  const auto bens = Get(ben->Create({.File = "b"}, "state"));
  EXPECT_EQ(ErrorOf(ben->Delete("state", GetIdentifier(bens))),
            "401 Unauthorized resource state for token");
  EXPECT_EQ(Get(ann->Read("state")).File, "a");

  const auto renewed = Make<CloudStorageServiceStubWithRefresh>("ann");
  renewed->AuthToken = "old";
  EXPECT_NE(ErrorOf(renewed->Read("state")), "");
  Get(renewed->RefreshToken());
  EXPECT_EQ(Get(renewed->Read("state")).File, "a");
}

TEST_F(OfflineCloud, FailsAsTheNetworkDoes) {
  const auto ask = [&] { return ErrorOf(ann->GetMetadataList()); };
  network->networkError = true;
  network->httpStatusCode = HttpStatusCode::ServiceUnavailable;
  EXPECT_EQ(ask(), "Simulated network error");
  network->singleError = true;
  EXPECT_EQ(ask(), "Simulated network error");
  EXPECT_EQ(ask(), "503 ServiceUnavailable");
  EXPECT_EQ(ask(), "");

  const std::string longest(896, 'a');
  EXPECT_EQ(ErrorOf(ann->Create({.File = std::string(32'000'000, 'a')}, longest)), "");
  EXPECT_EQ(ErrorOf(ann->Read(longest + "b")), "414 Resource path " + longest + "b is too long");
  EXPECT_EQ(ErrorOf(ann->Create({.File = std::string(32'000'001, 'a')}, "b")),
            "413 The request body is too large and exceeds the maximum permissible limit");
}

TEST_F(OfflineCloud, TakesItsTime) {
  std::vector<float> parts;
  const auto progress = [&](float part) { parts.push_back(part); };
  const double begin = engine::loop.time;
  Get(ann->Create({.File = "a"}, "state", progress));
  EXPECT_GE(engine::loop.time - begin, .29);
  using testing::FloatEq;
  EXPECT_THAT(parts,
              testing::ElementsAre(FloatEq(.05), FloatEq(.15), FloatEq(.35), FloatEq(.75), 1));
  parts.clear();
  Get(ann->GetMetadata("state", progress));
  EXPECT_THAT(parts, testing::ElementsAre(FloatEq(.1), FloatEq(.3), FloatEq(.7), 1));

  engine::CancellationSource cancellation;
  const auto task = ann->Delete("state", "", {}, cancellation);
  cancellation.Cancel();
  EXPECT_THROW(Get(task), engine::Cancelled);
}

}  // namespace
}  // namespace cloudsync::storage
