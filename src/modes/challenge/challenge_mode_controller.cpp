#include "modes/challenge/challenge_mode_controller.h"

#include <numeric>

#include "core/stages/stage_result_settings.h"
#include "engine/random.h"
#include "modes/challenge/progression_quantifier.h"
#include "modes/play_stage.h"
#include "modes/show_until_done.h"

namespace modes::challenge {
using app::LoadSceneRelationship;
using core::Activity;
using core::Multiplication;
using engine::LoadMode;
using engine::Task;

namespace {

engine::LocalizedText TitleOf(int challenge) {
  return {"MultiplicationLocalization", "hub.challenge_button", {challenge + 1}};
}

bool AsksTable(const Activity& activity) {
  const auto* facts = activity.GetComponent<core::ActivityFacts>();
  return facts && facts->asksTable;
}

}  // namespace

int ChallengeMode::ChapterIndex() const {
  return std::clamp(data->currentChapter, 0, int(chapterCollection->Count()) - 1);
}

bool ChallengeMode::IsStillToCome(int table) const {
  return std::any_of(chapterCollection->begin() + ChapterIndex() + 1, chapterCollection->end(),
                     [=](auto& chapter) { return chapter->singleTable == table; });
}

// ---------------------------------------------------------------- a challenge

Task<std::shared_ptr<core::IStageResult>> ChallengeModeController::PlayChallenge(
    engine::Token cancellation) {
  cancellationTokenSource = engine::CancellationSource({cancellation});
  const auto play = co_await engine::Outcome(Play(cancellationTokenSource));
  if (play.WasCancelled()) co_return std::make_shared<core::StageResult>(3);
  if (!play.Succeeded()) LoadHub();  // it has left the screen
  co_return play.Get();
}

Task<std::shared_ptr<core::IStageResult>> ChallengeModeController::Play(
    engine::Token cancellation) {
  const auto result =
      co_await PlayStage(*sceneLoader, Begin(), app::WayOutOfRun("ScHub"), nullptr, cancellation);
  ComputeProgressionFactGain(result->activityResults);
  co_await ComputeProgression(result->IsStageComplete(), result->activityResults, true);
  co_return result;
}

std::shared_ptr<core::Stage> ChallengeModeController::Begin() {
  progressionDataGatherer->TrackChapter(Chapter(), *progression, ChapterIndex(), ChallengeIndex());
  UpdateChapter();
  const auto stage = currentStage ? currentStage : GenerateStageForChallenge(Chapter());
  progressionDataGatherer->TrackStage(*stage, *rewardCollection, *progression);
  return stage;
}

Task<void> ChallengeModeController::ComputeProgression(bool stageComplete, Results activityResults,
                                                       bool playStageResult) {
  const int played = ChallengeIndex();
  const int brains = brainXpSettings->GetDefaultBrainAmount(stageComplete);
  if (stageComplete) {
    SetChallengeIndex(played + 1);
    currentStage = nullptr;
    if (ChallengeIndex() == 1) onFirstChallengeComplete();
  }
  onChallengeComplete(stageComplete);

  const auto bonus = ComputeBonusBrainXp(activityResults);
  const int bonusSum = std::reduce(bonus.begin(), bonus.end());
  const int gain = brains + bonusSum;
  progressionDataGatherer->TrackProgression(*progression, ChallengeIndex());
  progressionDataGatherer->TrackStageComplete(stageComplete, bonusSum, gain, ChallengeIndex());
  auto& learner = progression->Brain();
  learner.AddBrains(gain, *levelCollection);
  learner.origin = core::BrainProgression::SpawnOrigin::Default;
  UpdateChapter();
  // What the child is about to see is written now: nothing takes it away any more.
  progressionStorer->SaveLoaded();
  challengeStorer->SaveLoaded();
  dataStorageManager->PersistChanges();

  if (playStageResult) {
    if (!co_await StaysAfterStage()) co_return;
    const auto isNew = [](auto& star) { return star.seenScenes.empty(); };
    co_await PlayStageResult(stageComplete, int(std::ranges::count_if(progression->Stars(), isNew)),
                             brains, played, bonus);
  }
  co_await LoadHub();
  co_await engine::Delay(1);
}

Task<void> ChallengeModeController::PlayStageResult(bool success, int stars, int brains,
                                                    int currentChallenge,
                                                    std::vector<int> bonusXp) {
  const auto settings = std::make_shared<core::StageResultSettings>(
      core::StageResultSettings{.success = success,
                                .stars = stars,
                                .brains = brains,
                                .title = TitleOf(currentChallenge).Text(),
                                .challengeNumber = currentChallenge,
                                .bonusXp = std::move(bonusXp)});
  // The screen itself stays until the next one takes its place.
  co_await ShowUntilDone(*sceneLoader, "ScStageResultMenu", LoadMode::Additive, settings);
}

Task<void> ChallengeModeController::LoadHub() {
  co_await sceneLoader->LoadSceneAsync("ScHub", LoadMode::Single, LoadSceneRelationship::Child);
}

void ChallengeModeController::WinChallenge() {
  const auto results = GenerateFakeActivityResults(*Begin());
  ComputeProgressionFactGain(results);
  ComputeProgression(true, results, false);
}

ChallengeModeController::Results ChallengeModeController::GenerateFakeActivityResults(
    const core::Stage& stage) {
  Results results;
  for (auto* step : stage.GetComponents<core::ManualSubStage>()) {
    auto state = std::make_shared<core::ActivityState>();
    state->questions = {{step->multiplications.at(0), 1 / 27.f, true}};
    results.push_back({state, step->activities.at(0)});
  }
  return results;
}

// ---------------------------------------------------------------- its steps

std::shared_ptr<core::Stage> ChallengeModeController::GenerateStageForChallenge(
    core::Chapter& chapter) {
  const auto unlocked = [this] {
    auto activities = rewardCollection->GetActivitiesForBrainLevel(progression->BrainLevel());
    engine::random.Shuffle(activities);
    return activities;
  };
  auto pool = unlocked();
  std::vector<Multiplication> facts;
  for (auto* objective : chapter.Elements())
    if (challengeMode->IsLastChapter() || IsOpen(*objective)) facts.push_back(*objective);
  engine::random.Shuffle(facts);

  auto stage = engine::Object::Make<core::Stage>();
  stage->AddComponent<core::StageTitle>().text = TitleOf(ChallengeIndex());
  const size_t steps =
      std::min({size_t(Chapters().maxActivityPerStage), pool.size(), 2 * facts.size()});
  for (size_t i = 0; i < steps; i++) {
    const Multiplication fact = facts[i % facts.size()];
    const auto takesFact = [&settings = activityTable->At(fact)](auto* activity) {
      return !settings.Excludes(*activity);
    };
    // Whoever begins with the doubles knows 8x2, but not which numbers are multiples of 8. Only a
    // child that has no other game is asked for them.
    const bool isNewTable = challengeMode->IsStillToCome(fact.multiplier);
    const auto suits = [&](auto* activity) {
      return takesFact(activity) && !(isNewTable && AsksTable(*activity));
    };
    if (std::ranges::none_of(pool, suits)) std::ranges::copy(unlocked(), back_inserter(pool));
    auto chosen = std::ranges::find_if(pool, suits);
    if (chosen == pool.end()) chosen = std::ranges::find_if(pool, takesFact);
    if (chosen == pool.end())
      throw engine::InvalidOperationException("No mini-game takes " + fact.ToString());
    Activity& activity = **chosen;
    pool.erase(chosen);

    auto& step = stage->AddComponent<core::ManualSubStage>();
    step.activities = {core::Share(activity)};
    step.multiplications = {fact};
    step.displayBonusXp = true;
    const bool isNewActivity =
        activityPlayInfo->GetActivityPlayInfo(activity)->playSuccessCount <= 5;
    if (isNewActivity) step.difficulty = core::ActivityDifficulty::Easy;
    if (isNewActivity || progression->At(fact).Level() <= 1)
      step.speed = core::ActivitySpeed::Infinite;
  }
  return stage;
}

// ---------------------------------------------------------------- facts

void ChallengeModeController::ComputeProgressionFactGain(const Results& activityResults) {
  std::unordered_map<Multiplication, int> levels;  // before all this
  for (auto* fact : progression->Elements()) levels[*fact] = fact->Level();
  for (auto& [state, activity] : activityResults)
    for (auto& question : state->questions) {
      const Multiplication& asked = question.multiplication;
      if (!question.HasValidMultiplication()) {
        engine::LogError(activity->Name() + " has generated a non valid multiplication " +
                         asked.ToString());
        continue;
      }
      auto& fact = progression->At(asked);
      if (!question.success)
        Lose(fact, question, *state, *activity);
      else if (fact.Level() <= levels[asked])  // one level a challenge
        Gain(fact, question, *state, *activity);
    }
  if (IsChapterComplete() && !challengeMode->IsLastChapter()) LevelUpChapter();
}

/// The mirrored fact learns the same.
void ChallengeModeController::Gain(core::MultiplicationProgression& fact,
                                   const core::ActivityQuestionResult& question,
                                   const core::ActivityState& state, const Activity& activity) {
  using Star = core::ProgressionStar;
  constexpr int completionChoices = 27;  // three answers in a row, each one of three
  const Multiplication asked = fact;
  const float increment =
      ProbabilityProgressionQuantifier().Quantify(completionChoices, question.probability) *
      progressionBonus->At(asked).bonus * progressionBonus->GetLevelProgressionBonus(fact.Level());
  std::vector gaining{&fact};
  if (asked.multiplier != asked.multiplicand)
    gaining.push_back(&progression->At({asked.multiplicand, asked.multiplier}));
  for (auto* each : gaining) each->SetProgression(each->Progression() + increment);
  for (auto* each : gaining) {
    if (each->Level() >= Chapters().maxLevel) continue;
    const bool isLevelUp = each->Progression() >= 1;
    if (isLevelUp) {
      each->SetLevel(each->Level() + 1);
      each->SetProgression(0);
    }
    progression->Stars().push_back(
        {*each,
         {},
         isLevelUp ? Star::ProgressionType::LevelUp : Star::ProgressionType::Progression});
  }
  if (!challengeMode->IsLastChapter())
    progressionDataGatherer->TrackActivityResult(question, fact, state, activity.Name(), increment);
}

/// Only a mini-game that the child knows takes something away.
void ChallengeModeController::Lose(core::MultiplicationProgression& fact,
                                   const core::ActivityQuestionResult& question,
                                   const core::ActivityState& state, const Activity& activity) {
  const bool reset = activityPlayInfo->GetActivityPlayInfo(activity)->playSuccessCount > 1;
  progressionDataGatherer->TrackActivityResultDataAfterError(question, fact, state, activity.Name(),
                                                             reset);
  fact.SetErrorProgressionFlag(fact.Progression());
  if (reset) fact.SetProgression(0);
}

// ---------------------------------------------------------------- chapters

bool ChallengeModeController::IsOpen(const core::ChapterMultiplicationObjective& objective) const {
  return progression->At(objective).Level() < objective.level;
}

bool ChallengeModeController::IsChapterComplete() const {
  return std::ranges::none_of(Chapter().Elements(), [&](auto* each) { return IsOpen(*each); });
}

void ChallengeModeController::LevelUpChapter() {
  const auto& completed = Chapter();
  SetChapterIndex(ChapterIndex() + 1);
  progressionDataGatherer->TrackChapterComplete();
  if (completed.isSingleTableChapter) onChapterComplete(completed.singleTable);
}

void ChallengeModeController::UpdateChapter() {
  while (IsChapterComplete() && !challengeMode->IsLastChapter()) LevelUpChapter();
}

float ChallengeModeController::GetChapterProgression() const {
  float done = 0, all = 0;
  for (auto* objective : Chapter().Elements()) {
    if (objective->level == 0) continue;
    all++;
    done +=
        IsOpen(*objective) ? std::clamp(progression->At(*objective).Progression(), 0.f, 1.f) : 1;
  }
  return done / all;
}

}  // namespace modes::challenge
