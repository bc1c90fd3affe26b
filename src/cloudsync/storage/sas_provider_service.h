// Asks for signed addresses: they allow one thing with one file, without a token.
#pragma once

#include "cloudsync/storage/replies.h"
#include "cloudsync/storage/service.h"
#include "engine/guid.h"

namespace cloudsync::storage {

struct ISasProviderService {
  using Progress = ICloudStorageService::Progress;

  virtual ~ISasProviderService() = default;
  virtual engine::Task<SasResult> RequestReadAccess(std::string resourcePath,
                                                    Progress progress = {},
                                                    engine::Token token = {}) = 0;
  virtual engine::Task<SasResult> RequestCreateAccess(std::string resourcePath,
                                                      Progress progress = {},
                                                      engine::Token token = {}) = 0;
  virtual engine::Task<SasResult> RequestWriteAccess(std::string resourcePath,
                                                     Progress progress = {},
                                                     engine::Token token = {}) = 0;
  virtual engine::Task<SasResult> RequestDeleteAccess(std::string resourcePath,
                                                      Progress progress = {},
                                                      engine::Token token = {}) = 0;
  /// Of all that the caller may see.
  virtual engine::Task<MetadataListResult> ListAll(Progress progress = {},
                                                   engine::Token token = {}) = 0;
};

/// Who derives from it adds to the headers what shows who asks.
class SasProviderService : public Service, public ISasProviderService {
 public:
  using Service::Service;
  engine::Task<SasResult> RequestReadAccess(std::string resourcePath, Progress progress = {},
                                            engine::Token token = {}) override {
    return RequestAccess("GET", std::move(resourcePath), std::move(progress), token);
  }
  engine::Task<SasResult> RequestCreateAccess(std::string resourcePath, Progress progress = {},
                                              engine::Token token = {}) override {
    return RequestAccess("POST", std::move(resourcePath), std::move(progress), token);
  }
  engine::Task<SasResult> RequestWriteAccess(std::string resourcePath, Progress progress = {},
                                             engine::Token token = {}) override {
    return RequestAccess("PUT", std::move(resourcePath), std::move(progress), token);
  }
  engine::Task<SasResult> RequestDeleteAccess(std::string resourcePath, Progress progress = {},
                                              engine::Token token = {}) override {
    return RequestAccess("DELETE", std::move(resourcePath), std::move(progress), token);
  }
  engine::Task<MetadataListResult> ListAll(Progress progress = {},
                                           engine::Token token = {}) override;

 protected:
  std::string StorageVersion() const override { return "v2/storage"; }
  engine::WebHeaders GetHeaders() const override { return {{"X-ClientId", clientId}}; }

 private:
  engine::Task<SasResult> RequestAccess(std::string method, std::string resourcePath,
                                        Progress progress, engine::Token token);

  const std::string clientId = engine::NewGuid();
};

class SasProviderWithAuthTokenService : public SasProviderService {
 public:
  SasProviderWithAuthTokenService(std::string token, std::string uri, int timeout = 20)
      : SasProviderService(std::move(uri), timeout), token(std::move(token)) {}

 protected:
  engine::WebHeaders GetHeaders() const override;

 private:
  const std::string token;
};

}  // namespace cloudsync::storage
