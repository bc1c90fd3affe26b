// Keeps files with their metadata under paths in the cloud.
#pragma once

#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "cloudsync/storage/metadata.h"

namespace cloudsync::storage {

struct CreateRequest {
  std::string File;
  std::string ContentType = "application/octet-stream";
  MetadataMap Metadata = {};
};

struct UpdateRequest {
  std::string Identifier;  // of the version that it replaces
  std::string File;
  std::string ContentType = "application/octet-stream";
  MetadataMap Metadata = {};
};

struct MetadataResult : IMetadataHolder {
  MetadataMap metadata;
  const MetadataMap& Metadata() const override { return metadata; }
};

struct ReadResult : MetadataResult {
  std::string File;
};

struct UpdateResult : MetadataResult {
  std::string PathToResource;
};

struct MetadataListResult {
  engine::OrderedMap<std::string, MetadataResult> Inventory;  // by path
};

/// Each call fails with an exception of cloud_storage_exceptions.h; status 404 means that there is
/// no such resource. The metadata of a result has the "identifier" of the version now stored.
struct ICloudStorageService {
  using Progress = std::function<void(float part)>;  // from 0 to 1

  virtual ~ICloudStorageService() = default;
  virtual engine::Task<UpdateResult> Create(CreateRequest create, std::string resourcePath,
                                            Progress progress = {}, engine::Token token = {}) = 0;
  virtual engine::Task<ReadResult> Read(std::string resourcePath, Progress progress = {},
                                        engine::Token token = {}) = 0;
  virtual engine::Task<UpdateResult> Update(UpdateRequest update, std::string resourcePath,
                                            Progress progress = {}, engine::Token token = {}) = 0;
  /// Removes the version with this identifier.
  virtual engine::Task<void> Delete(std::string resourcePath, std::string identifier,
                                    Progress progress = {}, engine::Token token = {}) = 0;
  virtual engine::Task<MetadataResult> GetMetadata(std::string resourcePath, Progress progress = {},
                                                   engine::Token token = {}) = 0;
  /// Of all that the caller may see.
  virtual engine::Task<MetadataListResult> GetMetadataList(Progress progress = {},
                                                           engine::Token token = {}) = 0;
};

struct ICloudStorageServiceWithRefreshableToken : virtual ICloudStorageService {
  /// Renews what shows who sends the requests.
  virtual engine::Task<void> RefreshToken(engine::Token token = {}) = 0;
};

/// Whether or not there is one already, which then becomes an "application/octet-stream".
engine::Task<UpdateResult> CreateOrUpdate(ICloudStorageService& service, CreateRequest request,
                                          std::string resourcePath,
                                          ICloudStorageService::Progress progress = {},
                                          engine::Token token = {});
/// Whether or not there is one.
engine::Task<void> SafeDelete(ICloudStorageService& service, std::string resourcePath,
                              engine::Token token = {});

}  // namespace cloudsync::storage
