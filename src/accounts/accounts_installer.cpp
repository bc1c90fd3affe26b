// The studio's frame around the game: who plays, classes, grown-ups. Here it learns how people come
// in; each of its rooms binds its own services after that, in an installer that names "Accounts".
#include "accounts/profiles/profile_avatar_bundle.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/installer.h"

namespace accounts {

app::Installer DescribeAccounts() {
  return {.application = [](engine::Container& container) {
    if (!container.Has<session::LoginAccessMode>())
      container.Bind(session::PresentLoginAccessMode());
    container.BindNew<shell::LegacyLocalizationManager, engine::IInitialize>();
    container.Bind(engine::Object::Make<profiles::ProfileAvatarBundle>());
  }};
}

}  // namespace accounts
