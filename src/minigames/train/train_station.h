// The station: it counts the wagons that arrive, and shows in the end who came.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/animator.h"
#include "minigames/train/train_station_peoples.h"

namespace minigames::train {

class TrainStation : public engine::Component {
 public:
  engine::Event<> onResultFeedbackComplete;

  // ---- set by the scene
  engine::Animator* animator = nullptr;  // "result" takes the roof off
  TrainStationPeoples* stationPeoples = nullptr;
  engine::Label* textWagonCount = nullptr;
  std::shared_ptr<app::AudioEvent> audioCountWagon, audioRemoveRoof;

  void AddWagonCount();
  /// Ends when all people have been counted.
  engine::Task<void> PlayResult();
  void Start() override { ShowWagonCount(); }

 private:
  void ShowWagonCount() { textWagonCount->text = std::to_string(wagonCount); }

  engine::Inject<app::IAudioEventManager> audioManager;
  int wagonCount = 0;
};

/// Beside what wagons pass through.
struct TrainStationCollider : engine::Component {
  TrainStation* station = nullptr;
  void AddTrainCount() { station->AddWagonCount(); }
};

}  // namespace minigames::train
