// The sounds that all mini-games share.
#pragma once

#include "app/audio/audio_event.h"

namespace minigames::framework {

/// An event that plays a recipe.
std::shared_ptr<app::AudioEvent> MakeSound(engine::SoundRecipe recipe, float volume = 1);

struct Sounds {
  std::shared_ptr<app::AudioEvent> tap, tick, right, wrong, splat, notice, rocket;
};
const Sounds& GetSounds();

namespace timbres {
extern const engine::Timbre drop, brush, marimba, bell, soft, drum;
}

}  // namespace minigames::framework
