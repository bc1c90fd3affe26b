// The publisher's server keeps the children of whoever is logged in.
#pragma once

#include "app/profiles/profile_service.h"
#include "engine/object.h"
#include "engine/web_request.h"
#include "family/core/session.h"
#include "family/login/wumba_authenticator.h"

namespace family::kids {

/// Whether the server has no such child any more: it was deleted on another device.
bool IsGone(const std::exception_ptr& error);

/// Replies about nobody, or without what was asked for, fail with an ArgumentException; while
/// nobody is logged in, all fails with an InvalidOperationException.
class ProfileServiceBackend : public engine::Object, public app::IProfileService {
 public:
  using ProfileTask = engine::Task<app::ProfilePtr>;

  ProfileServiceBackend(std::string domain, std::string xWumbaTracking,
                        std::shared_ptr<login::ILoginAccessController> loginAccessController,
                        std::shared_ptr<core::IUserIdProvider> userIdProvider)
      : domain(std::move(domain)),
        xWumbaTracking(std::move(xWumbaTracking)),
        loginAccessController(std::move(loginAccessController)),
        userIdProvider(std::move(userIdProvider)) {}

  ProfileTask Create(std::string nickname, engine::Token cancellation) override;
  ProfileTask Delete(app::ProfilePtr profile, engine::Token cancellation) override;
  /// With its picture and its birthday.
  ProfileTask Update(app::ProfilePtr profile, engine::Token cancellation) override;
  ProfileTask Get(std::string id, engine::Token cancellation) override;
  engine::Task<std::vector<app::ProfilePtr>> GetProfiles(engine::Token cancellation) override;

 private:
  engine::Task<engine::WebRequest> BuildRequest(std::string method, std::string id,
                                                engine::Token cancellation) const;

  const std::string domain, xWumbaTracking;
  const std::shared_ptr<login::ILoginAccessController> loginAccessController;
  const std::shared_ptr<core::IUserIdProvider> userIdProvider;
};

}  // namespace family::kids
