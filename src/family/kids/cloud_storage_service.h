// Where the publisher keeps the progress of a family's children.
#pragma once

#include "accounts/profiles/profile_cloud_storage.h"
#include "cloudsync/storage/cloud_storage_sas_service.h"
#include "family/login/wumba_authenticator.h"

namespace family::kids {

/// As whoever is logged in.
class CloudStorageService : public cloudsync::storage::CloudStorageSasService,
                            public cloudsync::storage::ICloudStorageServiceWithRefreshableToken {
 public:
  CloudStorageService(std::shared_ptr<login::ILoginAccessController> loginAccessController,
                      std::string url)
      : CloudStorageSasService(
            Make<accounts::profiles::AuthenticableSasProviderService>(
                std::make_shared<login::WumbaAuthenticator>(*loginAccessController), url),
            Make<cloudsync::storage::BlobStorageService>()),
        loginAccessController(std::move(loginAccessController)) {}
  engine::Task<void> RefreshToken(engine::Token cancellation = {}) override {
    co_await loginAccessController->RefreshSession(cancellation);
  }

 private:
  const std::shared_ptr<login::ILoginAccessController> loginAccessController;
};

}  // namespace family::kids
