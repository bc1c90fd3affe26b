// What a wobbly bridge sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::bridge {

struct BridgeSounds {
  std::shared_ptr<app::AudioEvent> step, fall, win, music;
};

inline const BridgeSounds& GetBridgeSounds() {
  using app::MakeSound, app::Noise;
  static const engine::Timbre throat{{1, .6, 1}, {2, 1, 1}, {3, .9, .9}, {4, .6, .8}, {5, .5, .7}};
  // clang-format off
  static const BridgeSounds sounds{
      .step = MakeSound({.name = "hooves on wood", .step = .045, .parts = {
          {"woodblock", "D4 G3", .8, .05}, {"marimba", "- G4", .5, .12}}}, .7f),
      // A plank breaks off, a goat bleats, and there is a splash.
      .fall = MakeSound({.name = "overboard", .step = .055, .parts = {
          {"woodblock", "G4 D4 - A3", .9, .04},
          {.timbre = throat, .notes = "- - - 392 400 - 404 400 - 392 384 - 370", .decay = .05, .attack = .004},
          {.timbre = Noise(1800), .notes = app::Repeat(14, "- ") + "x", .decay = .4, .attack = .01},
          {.timbre = app::drop, .notes = app::Repeat(15, "- ") + "460>200 - 280>560 220>420", .decay = .1, .glide = .08}}}, .5f),
      // It has crossed the river, and eats.
      .win = MakeSound({.name = "good cloth", .step = .15, .parts = {
          {"glockenspiel", "C6 E6 G6 -", .5},
          {.timbre = Noise(3800), .notes = "- - - x x x - x x x - x x x", .decay = .05, .attack = .01},
          {"woodblock", "- - - C4 D4 C4 - C4 D4 C4 - C4 D4 A3", .5, .04}}}, .8f),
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
