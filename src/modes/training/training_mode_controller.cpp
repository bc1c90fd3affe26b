#include "modes/training/training_mode_controller.h"

#include <numeric>

#include "app/scene_context_loader_extensions.h"
#include "core/stages/activity_presenter_settings.h"
#include "core/stages/activity_stage_infinite_player.h"
#include "core/stages/activity_stage_player_with_lives.h"
#include "core/stages/stage_result_settings.h"
#include "engine/format.h"
#include "engine/random.h"
#include "modes/show_until_done.h"
#include "modes/training/table_sheet_settings.h"
#include "modes/training/training_menu_settings.h"

namespace modes::training {
using app::ISceneContextLoader;
using app::LoadSceneRelationship;
using core::Activity;
using core::ManualSubStage;
using core::Multiplication;
using engine::Container;
using engine::LoadMode;
using engine::Task;

namespace {

constexpr int lives = 3;
constexpr int challengeBrains = 100;  // for the first win
constexpr int simulatedBrains = 50;
constexpr int flyingBrains = 5;  // of a challenge, which the menu adds as they fly

bool Contains(const ManualSubStage::ActivityList& list, const Activity& activity) {
  return std::ranges::count(list, &activity, &std::shared_ptr<Activity>::get) > 0;
}

/// Of all facts that the stage may ask, in the order of their first appearance.
std::vector<int> MultipliersOf(const core::Stage& stage) {
  std::vector<int> multipliers;
  for (auto* step : stage.GetComponents<ManualSubStage>())
    for (auto& fact : step->multiplications)
      if (std::ranges::count(multipliers, fact.multiplicand) == 0)
        multipliers.push_back(fact.multiplicand);
  return multipliers;
}

}  // namespace

// ---------------------------------------------------------------- challenges

Task<void> TrainingModeController::PlayChallenge(int table, int challengeNumber) {
  return ReturnAfterError(Challenge(table, challengeNumber), table);
}

Task<void> TrainingModeController::Challenge(int table, int challengeNumber) {
  auto& tableProgression = trainingModeProgression->GetTable(table);
  auto& challenge = tableProgression.GetChallenge(challengeNumber);
  const core::Stage& stage = *challenge.stage;
  const bool wasCompleted = challenge.Completed();
  progressionDataGatherer->TrackTrainingModeChallenge(table, challengeNumber, "Start");
  onPlay();

  bool isWon = true;
  if (!stage.GetComponent<ManualSubStage>()) {
    engine::LogError(
        engine::Format("Empty level for table:{0} challenge:{1}", table, challengeNumber));
  } else if (!simulateMenuBehaviors) {
    co_await ShowTableSheet(table, MultipliersOf(stage));
    const auto result = co_await PlayStage(GenerateChallengeStage(stage), [](Container& container) {
      using Settings = core::ActivityStagePlayerWithLives::Settings;
      container.Bind(std::make_shared<Settings>(
          Settings{.lives = lives, .useRandomSubstageMultiplication = true}));
    });
    isWon = result->IsStageComplete();
  }

  challenge.SetCompleted(isWon || wasCompleted);
  challenge.SetIsChallengeButtonSeen(!challenge.Completed());
  tableProgression.SetIsTableButtonSeen(!challenge.Completed());
  const bool isFirstWin = isWon && !wasCompleted;
  if (isFirstWin) {
    AddBrains(challengeBrains);
    progressionDataGatherer->TrackTrainingModeChallenge(table, challengeNumber, "Complete");
  }
  Save();
  co_await ReturnToMenu(table);
  if (isFirstWin) onTrainingModeSequenceComplete(flyingBrains, challengeNumber, false);
}

std::shared_ptr<core::Stage> TrainingModeController::GenerateChallengeStage(
    const core::Stage& ldStage) {
  auto stage = Make<core::Stage>();
  for (auto* step : ldStage.GetComponents<ManualSubStage>()) {
    const Multiplication fact = engine::random.Element(step->multiplications);
    auto& made = stage->AddComponent<ManualSubStage>();
    made.multiplications = {fact};
    made.difficulty = step->difficulty;
    made.speed = step->speed;
    try {
      made.activities = {Share(ChooseActivity(*step, fact))};
    } catch (const engine::Exception& error) {
      engine::LogError(error.what());
      if (auto* any = FindCompatible(UnlockedActivities(), fact)) made.activities = {Share(*any)};
      engine::LogWarning("LD Issue -> Use random unlocked activity");
    }
  }
  return stage;
}

Activity& TrainingModeController::ChooseActivity(const ManualSubStage& step, Multiplication fact) {
  std::string names;
  for (auto& activity : step.activities) names += (names.empty() ? "" : "-") + activity->Name();

  auto candidates =
      step.filterWithUnlockedActivities ? UnlockedActivities() : rewardCollection->Activities();
  if (!step.useAllActivities && !step.filterWithUnlockedActivities) {
    candidates.clear();
    for (auto& activity : step.activities) candidates.push_back(activity.get());
  } else if (!step.useAllActivities) {
    std::erase_if(candidates, [&](auto* each) { return !Contains(step.activities, *each); });
  }
  if (candidates.empty())
    throw engine::InvalidOperationException(
        "LD ISSUE : All these activities are still unlocked. Activities=" + names);

  if (step.useAllActivities) {
    std::erase_if(candidates, [&](auto* each) { return Contains(step.excludeActivities, *each); });
    if (candidates.empty())
      throw engine::InvalidOperationException("LD ISSUE : All activities are excluded.");
  }
  if (auto* found = FindCompatible(std::move(candidates), fact)) return *found;
  throw engine::InvalidOperationException(engine::Format(
      "LD ISSUE : There is no compatible activities with this multiplication : {0}. Activities={1}",
      fact.ToString(), names));
}

// ---------------------------------------------------------------- endless runs

Task<void> TrainingModeController::PlayInfiniteMode(int table) {
  return ReturnAfterError(InfiniteRun(table), table);
}

Task<void> TrainingModeController::PlayInfiniteMode() {
  return ReturnAfterError(InfiniteRun({}), {});
}

Task<void> TrainingModeController::InfiniteRun(Table table) {
  onPlay();
  auto* tableProgression = table ? &trainingModeProgression->GetTable(*table) : nullptr;
  if (table && simulateMenuBehaviors) {
    tableProgression->SetInfiniteModeHighScore(tableProgression->InfiniteModeHighScore() +
                                               TrainingModeProgression::stepBetweenTiers);
    AddBrains(simulatedBrains);
    Save();
    co_await ReturnToMenu(table);
    onTrainingModeSequenceComplete(flyingBrains, 0, true);
    co_return;
  }

  co_await ShowTableSheet(table.value_or(1), {});
  const auto result = co_await PlayStage(Make<core::Stage>(), [table](Container& container) {
    using Player = core::ActivityStageInfinitePlayer;
    container.Bind(std::make_shared<Player::Settings>(
        Player::Settings{.table = table,
                         .lives = lives,
                         .stepBetweenTiers = TrainingModeProgression::stepBetweenTiers}));
    container.BindNew<Player, core::IStagePlayer, engine::IInitialize, engine::IDispose>();
    using Card = core::ActivityPresenterSettings;
    container.Bind(std::make_shared<Card>(Card{.presenterType = Card::PresenterType::Quick}));
  });

  // All that the next screen shows is the child's before it opens.
  const auto& results = result->activityResults;
  const int score = std::max(0, int(results.size()) - 1);
  const int brains =
      brainXpSettings->winStepBrainGain *
      int(std::ranges::count_if(results, [](auto& step) { return step.activityState->success; }));
  const auto bonusXp =
      minigames::framework::GetBrainBonuses(results, *bonusXpControllerFactory, *brainXpSettings);
  AddBrains(std::reduce(bonusXp.begin(), bonusXp.end(), brains));
  if (table) {
    if (score > tableProgression->InfiniteModeHighScore())
      tableProgression->SetInfiniteModeHighScore(score);
    progressionDataGatherer->TrackInfiniteModeTableComplete(
        *table, tableProgression->InfiniteModeHighScore());
  } else {
    int& best = trainingModeProgression->infiniteModeHighScore;
    best = std::max(best, score);
    progressionDataGatherer->TrackInfiniteModeTableComplete(best);
  }
  Save();
  co_await PlayStageResult(score, brains, bonusXp);
  co_await ReturnToMenu(table);
  if (table) onTrainingModeSequenceComplete(score, 0, true);
}

std::shared_ptr<ManualSubStage> TrainingModeController::CreateSubStage(Table table,
                                                                       bool useAllMiniGames) {
  const Multiplication fact =
      table ? activityTable->GetRandomElement(*table) : activityTable->GetRandomElement();
  auto* activity =
      FindCompatible(useAllMiniGames ? rewardCollection->Activities() : UnlockedActivities(), fact);
  if (!activity) throw engine::InvalidOperationException("No mini-game asks " + fact.ToString());
  auto step = Make<ManualSubStage>();
  step->multiplications = {fact};
  step->activities = {Share(*activity)};
  return step;
}

// ---------------------------------------------------------------- both

Task<void> TrainingModeController::ReturnAfterError(Task<void> run, Table table) {
  const auto outcome = co_await engine::Outcome(run);
  if (!outcome.Succeeded() && !outcome.WasCancelled())
    co_await engine::Outcome(ReturnToMenu(table));
  outcome.Get();
}

Task<void> TrainingModeController::ShowTableSheet(int table, std::vector<int> multipliers) {
  const auto settings = std::make_shared<TableSheetSettings>(table, std::move(multipliers));
  co_await ShowUntilDone(*sceneLoader, "ScTableSheet", LoadMode::Single, settings);
}

Task<TrainingModeController::Result> TrainingModeController::PlayStage(
    std::shared_ptr<core::Stage> stage, ISceneContextLoader::Bindings player) {
  const auto scene = co_await sceneLoader->LoadSceneAsync(
      "StagePlayer", LoadMode::Single, LoadSceneRelationship::Child,
      [stage, player](Container& container) {
        container.Bind<core::IStage>(stage);
        container.Bind(app::WayOutOfRun("ScTrainingMode"));
        player(container);
      });
  const auto result = co_await scene->Context()->container.Need<core::IStagePlayer>().Play();
  co_await engine::Delay(.2);
  if (!engine::Scene::Find("StagePlayer")) std::rethrow_exception(engine::cancelled);  // left
  co_return result;
}

Task<void> TrainingModeController::PlayStageResult(int score, int brains,
                                                   std::vector<int> bonusXp) {
  const auto settings = std::make_shared<core::StageResultSettings>(
      core::StageResultSettings{.success = true,
                                .brains = brains,
                                .title = std::to_string(score),
                                .bonusXp = std::move(bonusXp)});
  co_await ShowUntilDone(*sceneLoader, "ScStageResultMenuInfiniteMode", LoadMode::Additive,
                         settings);
}

Task<void> TrainingModeController::ReturnToMenu(Table table) {
  co_await sceneLoader->LoadSceneAsync(
      "ScTrainingMode", LoadMode::Single, LoadSceneRelationship::Child,
      [table](Container& container) {
        if (table) container.Bind(std::make_shared<TrainingMenuSettings>(true, *table));
      });
}

TrainingModeController::Activities TrainingModeController::UnlockedActivities() const {
  return rewardCollection->GetActivitiesForBrainLevel(progression->BrainLevel());
}

Activity* TrainingModeController::FindCompatible(Activities activities, Multiplication fact) {
  engine::random.Shuffle(activities);
  const auto found = std::ranges::find_if_not(
      activities, [&](auto* each) { return activityTable->At(fact).Excludes(*each); });
  return found == activities.end() ? nullptr : *found;
}

void TrainingModeController::AddBrains(int brains) {
  auto& brain = progression->Brain();
  brain.AddBrains(brains, *levelCollection);
  brain.origin = core::BrainProgression::SpawnOrigin::TrainingMode;
}

void TrainingModeController::Save() {
  trainingModeProgression->Refresh();
  inventory->Refresh();
  dataStorageManager->PersistChanges();
}

}  // namespace modes::training
