// Cloud storage behind one server that takes and gives whole files as JSON.
#pragma once

#include "cloudsync/storage/service.h"

namespace cloudsync::storage {

/// Who derives from it gives the headers that show who asks.
class CloudStorageFrontEndProxyServiceBase : public Service, public virtual ICloudStorageService {
 public:
  explicit CloudStorageFrontEndProxyServiceBase(std::string uri, int timeout = 20)
      : Service(std::move(uri), timeout) {}

  engine::Task<UpdateResult> Create(CreateRequest create, std::string resourcePath,
                                    Progress progress = {}, engine::Token token = {}) override;
  engine::Task<ReadResult> Read(std::string resourcePath, Progress progress = {},
                                engine::Token token = {}) override;
  engine::Task<UpdateResult> Update(UpdateRequest update, std::string resourcePath,
                                    Progress progress = {}, engine::Token token = {}) override;
  /// Tells no progress.
  engine::Task<void> Delete(std::string resourcePath, std::string identifier,
                            Progress progress = {}, engine::Token token = {}) override;
  engine::Task<MetadataResult> GetMetadata(std::string resourcePath, Progress progress = {},
                                           engine::Token token = {}) override;
  engine::Task<MetadataListResult> GetMetadataList(Progress progress = {},
                                                   engine::Token token = {}) override;

 protected:
  std::string StorageVersion() const override { return "v1/storage"; }

 private:
  engine::Task<engine::WebReply> Ask(std::string method, std::string endpoint, std::string body,
                                     Progress progress, engine::Token token);
};

class CloudStorageFrontEndProxyWithAuthTokenService : public CloudStorageFrontEndProxyServiceBase {
 public:
  CloudStorageFrontEndProxyWithAuthTokenService(std::string token, std::string uri)
      : CloudStorageFrontEndProxyServiceBase(std::move(uri)), Token(std::move(token)) {}

 protected:
  engine::WebHeaders GetHeaders() const override { return {{"authorization", "bearer " + Token}}; }

 private:
  const std::string Token;
};

}  // namespace cloudsync::storage
