// What a visit from space sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::u_f_o {

struct UFOSounds {
  std::shared_ptr<app::AudioEvent> idle, laser, scream;
};

inline const UFOSounds& GetUFOSounds() {
  static const UFOSounds sounds{
      .idle =
          app::MakeMusic({.name = "ufo idle",
                          .step = .4,
                          .parts = {{"glockenspiel", "| C5 - G5 - A5 - G5 - | D5 - A5 - G5 - - -"},
                                    {"bass", "| C3 . . . | G2 . . .", .6}}},
                         .15f),
      .laser = app::MakeSound({.name = "laser",
                               .parts = {{.timbre = "flute",
                                          .notes = "G4>G5",
                                          .decay = .4,
                                          .attack = .05,
                                          .hold = .5,
                                          .glide = .4}}},
                              .4f),
      .scream = app::MakeSound({.name = "scream",
                                .step = .1,
                                .parts = {{.timbre = {"ihihi", 1.5},
                                           .notes = "600>800 700>900",
                                           .decay = .08,
                                           .attack = .02,
                                           .hold = .05,
                                           .glide = .06}}},
                               .4f)};
  return sounds;
}

}  // namespace minigames::u_f_o
