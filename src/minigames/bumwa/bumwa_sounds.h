// What a show under blankets sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::bumwa {

struct BumwaSounds {
  std::shared_ptr<app::AudioEvent> pillow, feathers, fanfare, band;
};

// clang-format off
inline const BumwaSounds& GetBumwaSounds() {
  using app::MakeSound, app::Noise;
  static const BumwaSounds sounds{
      .pillow = MakeSound({.name = "pillow", .parts = {
          {.timbre = Noise(900), .notes = "x", .decay = .06, .attack = .01},
          {"kick", "x", .5}}}, .7f),
      .feathers = MakeSound({.name = "feathers", .step = .05, .parts = {
          {.timbre = Noise(3000), .notes = "x x - x", .decay = .12, .attack = .02},
          {.timbre = app::drop, .notes = "500>240", .level = .5, .decay = .06, .glide = .05}}}, .5f),
      // A comb, a pot and its lid.
      .fanfare = MakeSound({.name = "fanfare", .step = .09, .parts = {
          {"recorder", "C5 C5 C5 . E5 - G5 . . ."},
          {"accordion", "- - - - - - C5+E5 . . .", .5},
          {"tambourine", "x x x - x - x", .5}}, .room = .1}, .6f),
      // Pots and a recorder.
      .band = app::MakeMusic({.name = "pot band", .step = .17, .parts = {
          {"recorder", "| C5 - E5 C5 G4 . C5 -  | D5 - F5 D5 A4 . - -  | C5 - E5 G5 A5 . G5 E5 | D5 . G4 . C5 . - - "
                       "| E5 - E5 C5 G4 . C5 -  | F5 - F5 D5 A4 . - -  | G5 - E5 C5 D5 . E5 D5 | C5 . G4 . C5 . - -"},
          {"kalimba", app::Accompany("x - x - x - x -",
              {"C4+E4", "D4+F4", "C4+E4", "G3+D4", "C4+E4", "A3+F4", "G3+D4", "C4+E4"}), .5},
          {"kick", "| x - - - x - x -", .6},
          {"woodblock", "| - - G4 - - - G4 C5", .3}}, .room = .05}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::bumwa
