// What is heard on a mountain above the clouds.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::pointy_fingers {

struct PointyFingersSounds {
  std::shared_ptr<app::AudioEvent> numberHighlight, win, lose, ambiance;
};

// clang-format off
inline const PointyFingersSounds& GetPointyFingersSounds() {
  using app::MakeSound, app::Noise;
  static const PointyFingersSounds sounds{
      // A lantern begins to glow.
      .numberHighlight = MakeSound({.name = "lantern", .step = .05, .parts = {
          {"kalimba", "G5 D6", .6}, {.timbre = Noise(1400), .notes = "x", .level = .3, .decay = .08, .attack = .01}}}, .4f),
      // The arms whirl, and a gong greets the sun.
      .win = MakeSound({.name = "sunrise", .step = .08, .parts = {
          {"marimba", "C5 D5 G5 A5 C6 D6 G6 - C6"}, {"glockenspiel", "- - - - C6 - G6 - C7", .4},
          {.timbre = Noise(700), .notes = "x - x - x - x", .level = .4, .decay = .07, .attack = .03},
          {"bass", "C3", .8}}, .room = .25}),
      .lose = MakeSound({.name = "drizzle", .step = .17, .parts = {
          {"bassoon", "G3 E3 D3 C3 ."}, {.timbre = Noise(2500), .notes = "x . . . .", .level = .3, .decay = .5, .attack = .2},
          {.timbre = app::drop, .notes = "- 700>900 - 560>760 620>840", .level = .4, .decay = .05, .glide = .04}}, .room = .2}, .7f),
      .ambiance = app::MakeMusic({.name = "above the clouds", .step = .24, .parts = {
          {"flute", "| D5 . . E5 G5 . A5 . | G5 . E5 . D5 . - - | C5 . . D5 E5 . G5 . | D5 . . . - - - - "
                    "| A5 . . G5 A5 . C6 . | A5 . G5 . E5 . - - | D5 . E5 . G5 E5 D5 . | C5 . . . - - - -"},
          {"kalimba", "| C4 - G4 - C5 - G4 - | C4 - G4 - D5 - G4 - | A3 - E4 - A4 - E4 - | G3 - D4 - G4 - D4 -", .5},
          {"bass", "| C3 . . . - - - - | C3 . . . - - - - | A2 . . . - - - - | G2 . . . - - - -", .6},
          {"triangle", "| - - - - - - x - | - - - - - - - -", .15}}, .room = .3}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::pointy_fingers
