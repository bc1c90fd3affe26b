// What a wobbly bridge sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::bridge {

struct BridgeSounds {
  std::shared_ptr<app::AudioEvent> step, fall, munch, music;
};

inline const BridgeSounds& GetBridgeSounds() {
  using app::MakeSound, app::Noise;
  // clang-format off
  static const BridgeSounds sounds{
      .step = MakeSound({.name = "hooves on wood", .step = .045, .parts = {
          {"woodblock", "D4 G3", .8, .05}, {"marimba", "- G4", .5, .12}}}, .7f),
      // A plank breaks off, and somebody goes overboard.
      .fall = MakeSound({.name = "overboard", .step = .07, .parts = {
          {"woodblock", "G4 D4 - A3", .9, .04},
          {.timbre = app::drop, .notes = "- - - 900>260 - - - - - - 460>200 280>560 220>420", .decay = .25, .glide = .3},
          {.timbre = Noise(1800), .notes = "- - - - - - - - - - x", .decay = .4, .attack = .01}}}, .8f),
      .munch = MakeSound({.name = "cloth is eaten", .step = .14, .parts = {
          {.timbre = Noise(3800), .notes = "x x - x x - x", .decay = .05, .attack = .01},
          {"woodblock", "C4 D4 - C4 D4 - A3", .5, .04}}}, .7f),
      // It minds each step.
      .music = app::MakeMusic({.name = "over the river", .step = .17, .parts = {
          {"clarinet", "| G4 - C5 - E5 . D5 - | C5 - A4 - G4 . . - | A4 - D5 - F5 . E5 - | D5 - B4 - G4 . . - "
                       "| G4 - C5 - E5 . D5 - | C5 - A4 - G4 . . - | A4 - B4 - C5 - D5 - | C5 . . - C5 - - -", .7},
          {"guitar", app::Accompany("- - x - - - x -",
              {"G3+C4+E4", "A3+C4+F4", "A3+D4+F4", "G3+B3+D4", "G3+C4+E4", "A3+C4+F4", "G3+B3+D4", "G3+C4+E4"}), .4},
          {"bassoon", "| C3 - - - G2 - - - | F3 - - - C3 - - - | D3 - - - A2 - - - | G2 - - - D3 - - - "
                      "| C3 - - - G2 - - - | F3 - - - C3 - - - | G2 - - - G2 - - - | C3 - - - C3 - - -", .7},
          {"shaker", "x - - x - - x -", .2}}, .room = .1}, .25f),
  };
  // clang-format on
  return sounds;
}

}  // namespace minigames::bridge
