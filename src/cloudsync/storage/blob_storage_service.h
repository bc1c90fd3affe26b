// Keeps files under signed addresses.
#pragma once

#include "cloudsync/storage/service.h"

namespace cloudsync::storage {

struct IBlobStorageService {
  using Progress = ICloudStorageService::Progress;

  virtual ~IBlobStorageService() = default;
  virtual engine::Task<UpdateResult> Create(CreateRequest create, std::string uri,
                                            Progress progress = {}, engine::Token token = {}) = 0;
  virtual engine::Task<ReadResult> Read(std::string uri, Progress progress = {},
                                        engine::Token token = {}) = 0;
  virtual engine::Task<UpdateResult> Update(UpdateRequest update, std::string uri,
                                            Progress progress = {}, engine::Token token = {}) = 0;
  virtual engine::Task<void> Delete(std::string uri, std::string identifier, Progress progress = {},
                                    engine::Token token = {}) = 0;
  virtual engine::Task<MetadataResult> GetMetadata(std::string uri, Progress progress = {},
                                                   engine::Token token = {}) = 0;
};

/// The metadata travels in headers.
class BlobStorageService : public engine::Object, public IBlobStorageService {
 public:
  explicit BlobStorageService(int timeout = 20) : timeout(timeout) {}
  engine::Task<UpdateResult> Create(CreateRequest create, std::string uri, Progress progress = {},
                                    engine::Token token = {}) override;
  engine::Task<ReadResult> Read(std::string uri, Progress progress = {},
                                engine::Token token = {}) override;
  engine::Task<UpdateResult> Update(UpdateRequest update, std::string uri, Progress progress = {},
                                    engine::Token token = {}) override;
  engine::Task<void> Delete(std::string uri, std::string identifier, Progress progress = {},
                            engine::Token token = {}) override;
  engine::Task<MetadataResult> GetMetadata(std::string uri, Progress progress = {},
                                           engine::Token token = {}) override;

 private:
  engine::Task<UpdateResult> PutRequest(CreateRequest file, std::string uri,
                                        engine::WebHeaders headers, Progress progress,
                                        engine::Token token);

  const int timeout;  // seconds
};

}  // namespace cloudsync::storage
