// What the screens between two steps of a stage are told.
#pragma once

#include "app/audio/audio_event.h"
#include "engine/flows.h"

namespace core {

enum class StageStepProgressType { Default = 0, Failed = 1, Gold = 2 };

struct StageStepTransitionSettings {
  bool initializeOnStart = false;
  std::string title;
  int currentLives = 3;  // before those are lost that the last step cost
  int lostLives = 0;
  int totalSteps = 0;
  std::vector<StageStepProgressType> progressTypes;  // of the steps so far
  int displayDuration = 0;                           // milliseconds, from when it has told all
  engine::CompletionSource<void> task;               // it completes this when it has told all
  std::shared_ptr<app::AudioEvent> fadeInMixerSnapshotOverride;
};

struct StageStepInfiniteModeTransitionSettings : StageStepTransitionSettings {
  int stepBetweenTiers = 0;
};

}  // namespace core
