// Keep the services of the accounts in step with who is logged in, and how.
#pragma once

#include "accounts/session/user_type.h"
#include "app/authenticator.h"
#include "backend/oauth/oauth_manager.h"
#include "backend/userbackend/doubles/authenticator_stub.h"
#include "backend/userbackend/doubles/backend_stub.h"
#include "services/localization/locale.h"

namespace accounts::server {

/// All services sign their requests in one way.
class AuthenticatorBinder : public engine::Object,
                            public engine::IInitialize,
                            public engine::IDispose {
 public:
  void Initialize() override;
  void Dispose() override;

 private:
  engine::Inject<app::IAuthenticator> authenticator;
  engine::InjectAll<app::IAuthenticable> authenticables;
};

/// A login page that is opened without a proof key speaks the game's language, and knows who comes.
class OAuthParameterBinder : public engine::Object,
                             public services::localization::ILocaleHandler,
                             public session::IUserTypeObserver {
 public:
  void OnLocaleSet(services::localization::Davuzar* locale,
                   services::localization::Davuzar* localeUI) override;
  void OnUserType(session::UserType userType) override;

 private:
  void Set(const std::string& key, std::string value);

  engine::Inject<backend::oauth::OAuthManager> oAuthManager;
};

/// Without a server, the first student is logged in, or the first teacher.
class UserStubBinder : public engine::Object, public session::IUserTypeObserver {
 public:
  void OnUserType(session::UserType userType) override;

 private:
  engine::Inject<backend::userbackend::doubles::BackendStub> school;
  engine::Inject<backend::userbackend::doubles::AuthenticatorStub> authenticator;
};

}  // namespace accounts::server
