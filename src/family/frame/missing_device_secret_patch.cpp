#include "family/frame/missing_device_secret_patch.h"

#include "engine/blanks.h"
#include "family/login/first_account.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::frame {

engine::Task<void> MissingDeviceSecretPatch::Patch(core::WumbaFamilyManager& manager,
                                                   engine::Token cancellation) {
  const auto& access = *manager.LoginAccessController;
  auto& session = *manager.Session;
  if (!access.LoggedIn() || !session.Data.deviceSecret.empty()) co_return;
  const auto token = session.AuthorizationToken();
  if (token && !engine::IsBlank(token->device_secret)) {
    session.Data.deviceSecret = token->device_secret;
    session.Data.idToken = token->id_token;
    session.Save();
    engine::Log("User has not yet lost their device secret. Saving it.");
    co_return;
  }
  engine::LogWarning("User has lost their device secret!");
  if (!access.CurrentUserIsStubUser()) {
    engine::Log(
        "User is normal user. We do nothing as the user can still login into other apps manually.");
    co_return;
  }
  engine::Log("User is stub user.");
  // With another account its children would begin anew. Only other apps need that secret.
  if (manager.ProfileManager->Count()) co_return;
  co_await login::LoadOrCreateStubUser(manager, cancellation, true);
}

}  // namespace family::frame
