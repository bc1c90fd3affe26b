// What the training menu sounds like.
#pragma once

#include "app/audio/audio_event_manager.h"

namespace menus::training {

struct TrainingSounds {
  std::shared_ptr<app::AudioEvent> lockShake, lockOpen, lockFall, liquidFilling;
};
const TrainingSounds& GetTrainingSounds();

/// A sound that lasts as long as this, also where its routine is cut off. Several share one.
class [[nodiscard]] PlaysWhile {
 public:
  PlaysWhile(app::IAudioEventManager& manager, app::AudioEvent& event)
      : manager(manager), event(event) {
    app::PlayIfNotPlaying(manager, event);
  }
  PlaysWhile(const PlaysWhile&) = delete;
  ~PlaysWhile() { manager.StopAndDispose(event); }

 private:
  app::IAudioEventManager& manager;
  app::AudioEvent& event;
};

/// A lock shakes so many seconds, opens in so many more, and falls.
engine::Routine PlayLock(app::IAudioEventManager& manager, double shakes, double opens);

}  // namespace menus::training
