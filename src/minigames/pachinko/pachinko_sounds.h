#pragma once

#include "app/audio/sounds.h"

namespace minigames::pachinko {

/// The pitch of touch, brush, right and wrong changes while they are played.
struct PachinkoSounds {
  std::shared_ptr<app::AudioEvent> touch, brush, platform, right, wrong, music;
};
const PachinkoSounds& GetPachinkoSounds();

}  // namespace minigames::pachinko
