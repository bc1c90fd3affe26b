#include "modes/training/training_mode_triggers.h"

#include "engine/format.h"

namespace modes::training {

void TrainingModeUnlockTableTrigger::Initialize() {
  using Trigger = TrainingModeUnlockTableTrigger;
  challengeModeController->onChapterComplete.Add(this, &Trigger::OnChapterComplete);
  challengeModeController->onFirstChallengeComplete.Add(this, &Trigger::OnFirstChallengeComplete);
  UnlockMissedTables();
}

void TrainingModeUnlockTableTrigger::UnlockMissedTables() {
  if (challengeModeController->ChallengeIndex() > 0) Unlock(1);
  const auto& chapters = challengeModeController->Chapters();
  for (auto& chapter : chapters | std::views::take(challengeModeController->ChapterIndex()))
    if (chapter->isSingleTableChapter) Unlock(chapter->singleTable);
}

void TrainingModeUnlockTableTrigger::OnChapterComplete(int table) {
  Unlock(table);
  engine::Log(engine::Format("Chapter complete : table of {0}", table));
}

void TrainingModeUnlockTableTrigger::Dispose() {
  challengeModeController->onChapterComplete.RemoveAll(this);
  challengeModeController->onFirstChallengeComplete.RemoveAll(this);
}

void TrainingModeFocusTrigger::Initialize() {
  using Trigger = TrainingModeFocusTrigger;
  challengeModeController->onChallengeComplete.Add(this, &Trigger::OnChallengeComplete);
  trainingModeController->onTrainingModeSequenceComplete.Add(this, &Trigger::OnSequenceCompleted);
}

void TrainingModeFocusTrigger::Dispose() {
  challengeModeController->onChallengeComplete.RemoveAll(this);
  trainingModeController->onTrainingModeSequenceComplete.RemoveAll(this);
}

}  // namespace modes::training
