#include "menus/activities/launch_mini_games_debug_menu_command.h"

#include "menus/activities/multiplication_activity_launcher.h"

namespace menus::activities {

engine::Task<void> LaunchMiniGamesDebugMenuCommand::Execute(engine::Token, Progress) {
  const auto list = std::make_shared<ActivityViewDatas>();
  for (auto& reward : rewardCollection->Rewards())
    for (auto* item : reward->Activities()) list->push_back({item->activity});
  for (auto& activity : *activityCollection)
    if (std::ranges::find(*list, activity, &ActivityViewData::activity) == list->end())
      list->push_back({activity});
  using Settings = MultiplicationActivityLauncher::Settings;
  const auto settings = std::make_shared<Settings>(Settings{.parameterMenuEnabled = true});
  co_await sceneLoader->LoadSceneAsync("ScMiniGames", engine::LoadMode::Single,
                                       app::LoadSceneRelationship::Child,
                                       [=](engine::Container& container) {
                                         container.Bind(list);
                                         container.Bind(settings);
                                       });
}

}  // namespace menus::activities
