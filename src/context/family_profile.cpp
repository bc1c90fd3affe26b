#include "context/family_profile.h"

#include "app/app_rating.h"
#include "app/look/frame_corner.h"
#include "context/data_storages.h"
#include "engine/cause.h"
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

engine::Task<void> LaunchProfileContextCommand::Execute(engine::Token cancellation,
                                                        Progress progress) {
  const auto launched =
      co_await engine::Outcome(ProfileStartCommand::Execute(std::move(cancellation), progress));
  const bool isUnreadable = !launched.Succeeded() && engine::FindCause<UnreadableStoreException>(
                                                         launched.result->error) != nullptr;
  if (!isUnreadable || endsWithoutStore) co_return launched.Get();
  if (const auto session = WumbaFamilyManager::Need().ProfileSessionManager->GetCurrent())
    co_await session->TearDown();
  co_await engine::Scene::Load("WumbaFamilyGameMenu")->opened;
}

engine::Task<void> ReloadProfileContextCommand::Execute(engine::Token cancellation,
                                                        Progress progress) {
  const auto launch = [=, this](engine::Token token) {
    return LaunchProfileContextCommand::Execute(std::move(token), progress);
  };
  return Transition(family::frame::Cover(), launch, std::move(cancellation));
}

}  // namespace context
