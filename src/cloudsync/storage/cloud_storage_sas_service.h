// Cloud storage that asks for a signed address before each step.
#pragma once

#include "cloudsync/storage/blob_storage_service.h"
#include "cloudsync/storage/sas_provider_service.h"

namespace cloudsync::storage {

class CloudStorageSasService : public engine::Object, public virtual ICloudStorageService {
 public:
  CloudStorageSasService(std::shared_ptr<ISasProviderService> provider,
                         std::shared_ptr<IBlobStorageService> blobs)
      : provider(std::move(provider)), blobs(std::move(blobs)) {}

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
                                                   engine::Token token = {}) override {
    return provider->ListAll(std::move(progress), token);
  }

 private:
  const std::shared_ptr<ISasProviderService> provider;
  const std::shared_ptr<IBlobStorageService> blobs;
};

}  // namespace cloudsync::storage
