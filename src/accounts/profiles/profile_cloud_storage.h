// The cloud storage of one profile. Nothing but its token tells it from those of others.
#pragma once

#include "backend/userbackend/services.h"
#include "cloudsync/storage/cloud_storage_front_end_proxy_service.h"
#include "cloudsync/storage/sas_provider_service.h"

namespace accounts::profiles {

/// Only in memory, and empty until the cloud has refused a request for the first time.
struct ProfileToken : app::IAuthenticator {
  std::string value;

  bool CanAuthenticate() const override { return !value.empty(); }
  void AuthenticateRequestHeaders(engine::WebHeaders& headers) override {
    headers.Set("Authorization", "Bearer " + value);
  }
};

class AuthenticableSasProviderService : public cloudsync::storage::SasProviderService {
 public:
  AuthenticableSasProviderService(std::shared_ptr<app::IAuthenticator> authenticator,
                                  std::string uri, int timeout = 20)
      : SasProviderService(std::move(uri), timeout), authenticator(std::move(authenticator)) {}

 private:
  engine::WebHeaders GetHeaders() const override {
    auto headers = SasProviderService::GetHeaders();
    authenticator->AuthenticateRequestHeaders(headers);
    return headers;
  }
  const std::shared_ptr<app::IAuthenticator> authenticator;
};

class AuthenticableCloudStorageFrontEndProxyService
    : public cloudsync::storage::CloudStorageFrontEndProxyServiceBase {
 public:
  AuthenticableCloudStorageFrontEndProxyService(std::shared_ptr<app::IAuthenticator> authenticator,
                                                std::string uri)
      : CloudStorageFrontEndProxyServiceBase(std::move(uri)),
        authenticator(std::move(authenticator)) {}

 private:
  engine::WebHeaders GetHeaders() const override {
    engine::WebHeaders headers;
    authenticator->AuthenticateRequestHeaders(headers);
    return headers;
  }
  const std::shared_ptr<app::IAuthenticator> authenticator;
};

/// Leaves all requests to a service that signs them with the same token.
class ProfileCloudStorageService
    : public engine::Object,
      public cloudsync::storage::ICloudStorageServiceWithRefreshableToken {
  using CreateRequest = cloudsync::storage::CreateRequest;
  using UpdateRequest = cloudsync::storage::UpdateRequest;
  using UpdateResult = cloudsync::storage::UpdateResult;

 public:
  using Provider = backend::userbackend::IExternalAuthorizationProviderService;

  ProfileCloudStorageService(std::string profileId, std::shared_ptr<ProfileToken> token,
                             std::shared_ptr<ICloudStorageService> service,
                             std::shared_ptr<Provider> authProvider)
      : profileId(std::move(profileId)),
        token(std::move(token)),
        service(std::move(service)),
        authProvider(std::move(authProvider)) {}

  /// Whoever is logged in gets it from the server. After a failure the last one stays.
  engine::Task<void> RefreshToken(engine::Token cancellation = {}) override {
    token->value = co_await authProvider->GetAuthorizationToken(profileId, cancellation);
  }
  engine::Task<UpdateResult> Create(CreateRequest create, std::string path, Progress progress = {},
                                    engine::Token cancellation = {}) override {
    return service->Create(std::move(create), std::move(path), std::move(progress), cancellation);
  }
  engine::Task<cloudsync::storage::ReadResult> Read(std::string path, Progress progress = {},
                                                    engine::Token cancellation = {}) override {
    return service->Read(std::move(path), std::move(progress), cancellation);
  }
  engine::Task<UpdateResult> Update(UpdateRequest update, std::string path, Progress progress = {},
                                    engine::Token cancellation = {}) override {
    return service->Update(std::move(update), std::move(path), std::move(progress), cancellation);
  }
  engine::Task<void> Delete(std::string path, std::string identifier, Progress progress = {},
                            engine::Token cancellation = {}) override {
    return service->Delete(std::move(path), std::move(identifier), std::move(progress),
                           cancellation);
  }
  engine::Task<cloudsync::storage::MetadataResult> GetMetadata(
      std::string path, Progress progress = {}, engine::Token cancellation = {}) override {
    return service->GetMetadata(std::move(path), std::move(progress), cancellation);
  }
  engine::Task<cloudsync::storage::MetadataListResult> GetMetadataList(
      Progress progress = {}, engine::Token cancellation = {}) override {
    return service->GetMetadataList(std::move(progress), cancellation);
  }

 private:
  const std::string profileId;
  const std::shared_ptr<ProfileToken> token;
  const std::shared_ptr<ICloudStorageService> service;
  const std::shared_ptr<Provider> authProvider;
};

}  // namespace accounts::profiles
