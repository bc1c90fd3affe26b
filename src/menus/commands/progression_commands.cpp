#include "menus/commands/progression_commands.h"

#include "app/scene_context_loader_extensions.h"

namespace menus::commands {
namespace {

Task<void> LoadHub(app::ISceneContextLoader& loader) {
  try {
    co_await loader.LoadSceneAsync("ScHub", engine::LoadMode::Single,
                                   app::LoadSceneRelationship::Child);
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());
    throw;
  }
}

}  // namespace

Task<void> AddBrainLevelCommand::Execute(Token, Progress) {
  progression->Brain().LevelUp(*levelCollection);
  co_return;
}

Task<void> LevelUpCommand::Execute(Token, Progress) {
  progression->Brain().LevelUp(*levelCollection);
  co_await LoadHub(app::GetLoaderOfAncestor(*sceneContextLoader, "Profile"));
}

void ResetProgressionCommand::ClearAll() {
  inventory->ClearAmounts();
  for (auto& item : rewardCollection->Rewards().front()->items) inventory->AddItem(*item);
  progression->SetVersion(progression->Version() + 1);
  progression->Clear();
  progressionTrackingData->Clear();
  challengeMode->Clear();
  challengeMenuViewData->Clear();
  challengeMenuViewData->title = challengeMode->Chapter().title;
  rewardCollection->Clear();
  brainProgressBarState->Clear();
  brainProgressBarState->countMax =
      levelCollection->GetBrainMaxForNextLevel(progression->BrainLevel());
  tableViewData->Clear();
  trainingModeProgression->Clear();
  activityPlayInfo->Clear();  // all mini-games are easy at first
}

Task<void> ResetProgressionCommand::Execute(Token, Progress) {
  ClearAll();
  try {
    const auto session = profileSessionManager->GetCurrent();
    if (!session) throw engine::InvalidOperationException("No profile session is playing");
    co_await session->Reload();
  } catch (const std::exception&) {
    engine::LogException(std::current_exception());
  }
}

void UnlockAllRewardsCommand::Give(core::Item& item) {
  if (inventory->GetItemAmount(item) < 1) inventory->AddItem(item);
}

Task<void> UnlockAllRewardsCommand::Execute(Token, Progress) {
  for (auto& reward : rewardCollection->Rewards())
    for (auto& item : reward->items) Give(*item);
  for (auto& table : trainingModeProgression->tables) {
    table.SetUnlocked(true);
    Give(*table.item);
  }
  progression->Brain().LevelTo(levelCollection->levelMax - 1, levelCollection->levelMax);
  brainViewState->count = 0;
  brainViewState->level = progression->BrainLevel();
  co_await LoadHub(app::GetLoaderOfAncestor(*sceneContextLoader, "Profile"));
}

Task<void> ShuffleRewardsCommand::Execute(Token, Progress) {
  co_await engine::OutliveScene();  // the profile opens again meanwhile
  co_await resetProgressionCommand->Execute();
  rewardCollection->ShuffleRewards();
}

Task<void> WinChallengeCommand::Execute(Token, Progress) {
  challengeController->WinChallenge();
  co_return;
}

}  // namespace menus::commands
