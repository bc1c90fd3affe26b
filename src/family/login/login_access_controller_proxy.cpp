#include "family/login/login_access_controller_proxy.h"

namespace family::login {

void LoginAccessControllerProxy::SetLoginAccessControllerImplementation(
    std::shared_ptr<ILoginAccess> to) {
  if (implementation) implementation->OnAuthenticatorSet().RemoveAll(this);
  implementation = std::move(to);
  if (implementation)
    implementation->OnAuthenticatorSet().Add(
        this, [this](const AuthenticatorPtr& authenticator) { onAuthenticatorSet(authenticator); });
}

}  // namespace family::login
