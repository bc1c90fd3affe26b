#include "context/family_profile.h"

#include "app/app_rating.h"
#include "app/look/frame_corner.h"
#include "family/core/wumba_family_manager.h"
#include "family/frame/cover.h"
#include "family/frame/hub_corner.h"

namespace context {
using namespace app;
using family::core::WumbaFamilyManager;

void BindFamily(engine::Container& container) {
  auto& manager = WumbaFamilyManager::Need();
  container.Bind(manager);
  container.Bind<IProfileManager>(manager.ProfileManager);
  container.Bind(manager.ProfileSessionManager);
  container.Bind(manager.Analytics);
  container.Bind(std::make_shared<look::FrameCorner>(family::frame::BuildHubCorner,
                                                     family::frame::BuildGamesCorner));
  container.BindNew<AppRatingController, IAppRatingController>();
}

engine::Task<void> ReloadProfileContextCommand::Execute(engine::Token cancellation,
                                                        Progress progress) {
  const auto launch = [=, this](engine::Token token) {
    return LaunchProfileContextCommand::Execute(std::move(token), progress);
  };
  return Transition(family::frame::Cover(), launch, std::move(cancellation));
}

}  // namespace context
