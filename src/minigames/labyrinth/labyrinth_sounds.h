// What is heard on a beach with a treasure.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::labyrinth {

struct LabyrinthSounds {
  std::shared_ptr<app::AudioEvent> turn, gold, bucket, beach;
};

// clang-format off
inline const LabyrinthSounds& GetLabyrinthSounds() {
  using app::MakeSound, app::Noise;
  static const LabyrinthSounds sounds{
      .turn = MakeSound({.name = "castle turns", .step = .06, .parts = {
          {.timbre = Noise(900), .notes = "x", .decay = .35, .attack = .05}, {"woodblock", "C3 - D3 - - - G3", .8, .04},
          {"xylophone", "- - - - - - - C5 G5 C5 G5 C5 G5 C5", .3, .03}}}, .6f),
      .gold = MakeSound({.name = "gold", .step = .07, .parts = {
          {"glockenspiel", "C6 E6 G6 C7 G6 E7 C7 G7 . .", .8}, {"triangle", "x - x - x - x", .3}}, .room = .1}, .8f),
      .bucket = MakeSound({.name = "bucket", .step = .1, .parts = {
          {"kick", "x"}, {"woodblock", "E3 - - C3", .9, .08}, {.timbre = Noise(1400), .notes = "x", .level = .7, .decay = .5}}}, .8f),
      .beach = app::MakeMusic({.name = "pirates' beach", .step = .17, .parts = {
          {"accordion", "| A4 - A4 A4 - B4 | C5 - C5 C5 - D5 | B4 - B4 C5 - A4 | G4 - G4 A4 . - "
                        "| A4 - A4 A4 - B4 | C5 - E5 D5 - C5 | B4 - G4 A4 - E4 | A4 . . - - -", .7},
          {"guitar", app::Accompany("x - x x - x",
              {"A3+C4+E4", "A3+C4+E4", "G3+B3+E4", "G3+B3+D4", "A3+C4+E4", "A3+C4+F4", "G3+B3+E4", "A3+C4+E4"}), .35},
          {"bass", "| A2 - - E3 - - | A2 - - E3 - - | E3 - - B2 - - | G2 - - D3 - - "
                   "| A2 - - E3 - - | F2 - - C3 - - | E3 - - G2 - - | A2 - - A2 - -", .8},
          {.timbre = Noise(500), .notes = "x . . . . . - - - - - - - - - - - -", .level = .25, .decay = 1.6, .attack = .8}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::labyrinth
