// Asks the back end for what opens the cloud storage of a profile.
#pragma once

#include "backend/userbackend/backend_service.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend {

class ExternalAuthorizationProviderService : public BackendService,
                                             public IExternalAuthorizationProviderService {
 public:
  using BackendService::BackendService;

  engine::Task<std::string> GetAuthorizationToken(std::string profileId,
                                                  engine::Token cancellation) override;
};

}  // namespace backend::userbackend
