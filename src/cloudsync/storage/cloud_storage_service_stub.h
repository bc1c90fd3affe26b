// Cloud storage without a server.
#pragma once

#include "cloudsync/storage/cloud_storage_service.h"
#include "cloudsync/storage/cloud_storage_stub.h"
#include "engine/object.h"

namespace cloudsync::storage {

class CloudStorageServiceStub : public engine::Object, public virtual ICloudStorageService {
 public:
  CloudStorageServiceStub(std::string authToken, std::shared_ptr<NetworkStub> network,
                          std::shared_ptr<CloudStorageStub> storage)
      : AuthToken(std::move(authToken)), Network(std::move(network)), storage(std::move(storage)) {}

  engine::Task<UpdateResult> Create(CreateRequest create, std::string resourcePath,
                                    Progress progress = {}, engine::Token token = {}) override;
  engine::Task<ReadResult> Read(std::string resourcePath, Progress progress = {},
                                engine::Token token = {}) override;
  engine::Task<UpdateResult> Update(UpdateRequest update, std::string resourcePath,
                                    Progress progress = {}, engine::Token token = {}) override;
  engine::Task<void> Delete(std::string resourcePath, std::string identifier,
                            Progress progress = {}, engine::Token token = {}) override;
  engine::Task<MetadataResult> GetMetadata(std::string resourcePath, Progress progress = {},
                                           engine::Token token = {}) override;
  engine::Task<MetadataListResult> GetMetadataList(Progress progress = {},
                                                   engine::Token token = {}) override;

  std::string AuthToken;  // whose resources these are
  const std::shared_ptr<NetworkStub> Network;
  engine::TimeSpan NowDateTimeOffset;  // of the store's clock

 private:
  using Resource = CloudStorageStub::Resource;

  engine::Task<void> EmulateNetwork(engine::Token token);
  /// Stores what was sent, and what a store writes itself once all of it has arrived.
  engine::Task<UpdateResult> Write(std::shared_ptr<Resource> resource, std::string file, bool isNew,
                                   Progress progress, engine::Token token);
  void Stamp(Resource& resource, bool isNew) const;

  const std::shared_ptr<CloudStorageStub> storage;
};

class CloudStorageServiceStubWithRefresh : public CloudStorageServiceStub,
                                           public ICloudStorageServiceWithRefreshableToken {
 public:
  using CloudStorageServiceStub::CloudStorageServiceStub;
  engine::Task<void> RefreshToken(engine::Token = {}) override {
    AuthToken = firstToken;
    co_return;
  }

 private:
  const std::string firstToken = AuthToken;
};

}  // namespace cloudsync::storage
