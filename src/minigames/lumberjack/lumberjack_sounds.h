// What a forest with two lumberjacks sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::lumberjack {

struct LumberjackSounds {
  std::shared_ptr<app::AudioEvent> background, hop0, hop1, saw, cutWood, win, lose, music;
};

// clang-format off
inline const LumberjackSounds& GetLumberjackSounds() {
  using app::MakeSound, app::MakeMusic, app::Noise;
  static const LumberjackSounds sounds{
      // Wind in the pines, and a cuckoo.
      .background = MakeMusic({.name = "pines", .step = .5, .parts = {
          {.timbre = Noise(700), .notes = "x . . x . . . x . . . .", .level = .6, .decay = .8, .attack = .8},
          {"recorder", "- - - - A5 F5 - - A5 F5 - -", .35}}, .room = .4}, .12f),
      // They call to each other.
      .hop0 = MakeSound({.name = "ho", .parts = {{"bassoon", "G3", .8, .1}}}, .35f),
      .hop1 = MakeSound({.name = "hup", .parts = {{"bassoon", "C4", .8, .1}}}, .35f),
      .saw = MakeSound({.name = "saw", .step = .03, .parts = {
          {.timbre = Noise(3800), .notes = "x x x x x x", .decay = .03, .attack = .01}}}, .4f),
      .cutWood = MakeSound({.name = "wood falls", .step = .07, .parts = {
          {.timbre = Noise(2600), .notes = "x", .decay = .05, .attack = .002},
          {"woodblock", "- G3 C3 - D3", .9},
          {"kick", "- - x", .7}}}, .7f),
      .win = MakeSound({.name = "lumberjacks dance", .step = .11, .parts = {
          {"accordion", "G4 C5 E5 G5 - G5 - C6 ."},
          {"woodblock", "- x x - x x - x -", .5},
          {"tambourine", "x - x - x - x x -", .4}}, .room = .1}),
      .lose = MakeSound({.name = "lumberjacks get wet", .step = .18, .parts = {
          {"bassoon", "G3 E3 D3 C3 .", .9},
          {.timbre = app::drop, .notes = "- 900>500 - 700>420 - 1000>600", .decay = .08, .glide = .06}}}, .7f),
      .music = MakeMusic({.name = "lumberjacks", .step = .16, .parts = {
          {"accordion", "| G4 . C5 . E5 . C5 . | D5 . E5 D5 C5 . A4 . | G4 . C5 . E5 . G5 . | F5 E5 D5 . C5 . - - "
                        "| A4 . F4 . A4 . C5 . | G4 . E4 . G4 . C5 . | D5 . D5 E5 F5 . D5 . | C5 . G4 . C5 . - -"},
          {"guitar", app::Accompany("- - x - - - x -",
              {"G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+B3+F4", "A3+C4+F4", "G3+C4+E4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 - - - G2 - - - | F2 - - - A2 - - - | C3 - - - G2 - - - | G2 - - - C3 - - - "
                   "| F2 - - - C3 - - - | C3 - - - G2 - - - | G2 - - - D3 - - - | C3 - G2 - C3 - - -", .8},
          {"woodblock", "- - C4 - - - C4 G3", .25}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::lumberjack
