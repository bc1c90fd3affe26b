#include "cloudsync/storage/cloud_storage_service.h"

#include <gmock/gmock.h>

namespace cloudsync::storage {
namespace {
using engine::Task;
using testing::ElementsAre;

struct Holder : MetadataResult {
  explicit Holder(MetadataMap from) { metadata = std::move(from); }
};

TEST(MetadataTest, IsReadByKind) {
  const Holder holder({{"createdon", "2024-01-31T13:05:09Z"},
                       {"last-modified", "01/31/2024 13:05:09"},
                       {"data_format_int", "1"},
                       {"data_generation", "1.5"},
                       {"etag", std::nullopt}});
  EXPECT_EQ(GetCreatedOnDateTime(holder), GetLastModifiedDateTime(holder));
  EXPECT_EQ(GetDataFormatInt(holder), 1);
  EXPECT_THROW(DataGeneration(holder), engine::FormatException);
  EXPECT_THROW(GetText(holder, "etag"), engine::KeyNotFoundException);
  EXPECT_THROW(GetIdentifier(holder), engine::KeyNotFoundException);
}

TEST(MetadataTest, KeepsForUploadsWhatTheStoreDidNotWrite) {
  const MetadataMap own{{"progression", "{}"}, {"data_generation", "3"}};
  MetadataMap all = own;
  for (auto* key : {"etag", "filename", "identifier", "last-modified"}) all[key] = "x";
  EXPECT_EQ(GetUnmanagedMetadata(Holder(all)), own);
}

/// Has one resource, or answers everything with an error.
class Cloud : public engine::Living, public ICloudStorageService {
 public:
  int status = 0;
  std::vector<std::string> calls;

  Task<UpdateResult> Create(CreateRequest create, std::string path, Progress,
                            engine::Token) override {
    calls.push_back("create " + path + " " + create.File + " " + create.ContentType);
    co_return {};
  }
  Task<UpdateResult> Update(UpdateRequest update, std::string path, Progress,
                            engine::Token) override {
    calls.push_back("update " + path + " " + update.Identifier + " " + update.File + " " +
                    update.ContentType);
    co_return {};
  }
  Task<void> Delete(std::string path, std::string identifier, Progress, engine::Token) override {
    calls.push_back("delete " + path + " " + identifier);
    co_return;
  }
  Task<MetadataResult> GetMetadata(std::string, Progress, engine::Token) override {
    calls.push_back("ask");
    if (status) throw CloudStorageBackendException(status, "No");
    co_return Holder({{"identifier", "v1"}});
  }
  Task<ReadResult> Read(std::string, Progress, engine::Token) override { co_return {}; }
  Task<MetadataListResult> GetMetadataList(Progress, engine::Token) override { co_return {}; }
};

TEST(CloudStorageTest, WritesAndDeletesWhetherOrNotSomethingIsThere) {
  const auto cloud = std::make_shared<Cloud>();
  const auto calls = [&] { return std::exchange(cloud->calls, {}); };
  const CreateRequest picture{.File = "bits", .ContentType = "image/png"};
  const auto write = [&] {
    const auto task = CreateOrUpdate(*cloud, picture, "a/b");
    engine::Flow::RunReady();
    return task;
  };
  const auto remove = [&] {
    const auto task = SafeDelete(*cloud, "a/b");
    engine::Flow::RunReady();
    return task;
  };

  EXPECT_TRUE(write().Succeeded());
  EXPECT_THAT(calls(), ElementsAre("ask", "update a/b v1 bits application/octet-stream"));
  EXPECT_TRUE(remove().Succeeded());
  EXPECT_THAT(calls(), ElementsAre("ask", "delete a/b v1"));

  cloud->status = 404;
  EXPECT_TRUE(write().Succeeded());
  EXPECT_THAT(calls(), ElementsAre("ask", "create a/b bits image/png"));
  EXPECT_TRUE(remove().Succeeded());
  EXPECT_THAT(calls(), ElementsAre("ask"));

  cloud->status = 500;
  EXPECT_THROW(write().Get(), CloudStorageBackendException);
  EXPECT_THROW(remove().Get(), CloudStorageBackendException);
  EXPECT_THAT(calls(), ElementsAre("ask", "ask"));
}

TEST(CloudStorageExceptionTest, TellsWhatLedToIt) {
  const auto cause = std::make_exception_ptr(engine::WebRequestException(
      engine::WebRequestException::Kind::Protocol, "No", {.status = 503}));
  EXPECT_EQ(CloudStorageBackendException(503, "No", cause).WebRequestException()->reply.status,
            503);
  EXPECT_EQ(CloudStorageNetworkException("No").WebRequestException(), nullptr);
  EXPECT_EQ(StatusName(404) + StatusName(100) + StatusName(418) + StatusName(0),
            "NotFoundContinue4180");
  EXPECT_TRUE(CloudStorageNetworkException("Request timeout").IsTimeoutError());
  EXPECT_FALSE(CloudStorageNetworkException("Request timeout.").IsTimeoutError());
}

}  // namespace
}  // namespace cloudsync::storage
