// What is heard in a bathroom with a long queue.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::toilet_paper {

struct ToiletPaperSounds {
  std::shared_ptr<app::AudioEvent> roll, win, lose, music;
};

// clang-format off
inline const ToiletPaperSounds& GetToiletPaperSounds() {
  using app::MakeSound, app::Noise;
  static const ToiletPaperSounds sounds{
      .roll = MakeSound({.name = "paper rolls", .step = .06, .parts = {
          {.timbre = Noise(2600), .notes = "x x x x x x - x x - x - - x - - - x - - - - x", .level = .6, .decay = .05},
          {"woodblock", "C4 - D4 - C4 - - D4 - - C4 - - - - D4", .3, .03}}}, .5f),
      .win = MakeSound({.name = "one is happy", .step = .06, .parts = {{"marimba", "C5 G5"}, {"glockenspiel", "- C6", .5}}}, .5f),
      .lose = MakeSound({.name = "one has none", .step = .1, .parts = {{"bassoon", "E3 C3"}, {.timbre = app::drop, .notes = "- 400>200", .decay = .1, .glide = .1}}}, .5f),
      .music = app::MakeMusic({.name = "queue", .step = .18, .parts = {
          {"xylophone", "| E5 - G5 - E5 - C5 - | D5 - F5 - D5 - B4 - | C5 - E5 - A5 - G5 - | G5 - - - D5 - - - "
                        "| E5 - G5 - C6 - G5 - | A5 - F5 - D5 - F5 - | E5 - C5 - D5 - B4 - | C5 - - - - - - -", .7},
          {"bass", "| C3 - - - G2 - - - | D3 - - - G2 - - - | A2 - - - E3 - - - | G2 - - - B2 - - - "
                   "| C3 - - - E3 - - - | F2 - - - A2 - - - | G2 - - - G2 - - - | C3 - - - C3 - - -", .8},
          {.timbre = app::drop, .notes = "- - - 900>1300 - - - - | - - - - - - - 700>1100", .level = .25, .decay = .08, .glide = .06},
          {"brush", "x - x x x - x -", .25}}, .room = .25}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::toilet_paper
