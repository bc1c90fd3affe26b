#include "app/context/family_profile.h"

#include "app/app_rating.h"
#include "family/core/wumba_family_manager.h"

namespace app::context {
using family::core::WumbaFamilyManager;

void BindFamily(engine::Container& container) {
  auto& manager = WumbaFamilyManager::Need();
  container.Bind(manager);
  container.Bind<IProfileManager>(manager.ProfileManager);
  container.Bind(manager.ProfileSessionManager);
  if (manager.Analytics) container.Bind(manager.Analytics);
  if (container.Has<IRateAppDialog>())
    container.BindNew<AppRatingController, IAppRatingController>();
}

}  // namespace app::context
