// What the corridor sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::go_to_wc {

struct GoToWCSounds {
  std::shared_ptr<app::AudioEvent> walk, fartLose, fartWin, open, close, music;
};

inline const GoToWCSounds& GetGoToWCSounds() {
  // Lips that flutter: each note is one puff of air, and a toot many of them.
  static const engine::Timbre flutter{{1, 1, 1},   {2, .9, 1},  {3, .8, 1},      {4, .7, .9},
                                      {6, .5, .8}, {8, .3, .7}, {-1200, .25, .5}};
  // clang-format off
  static const GoToWCSounds sounds{
      // Little feet in a hurry.
      .walk = app::MakeMusic({.name = "steps", .step = .143, .parts = {
          {"woodblock", "G3 D3", .8, .04},
          {"brush", "x x", .4, .04}}}, .35f),
      .fartLose = app::MakeSound({.name = "sad toot", .step = .034, .parts = {
          {.timbre = flutter, .notes = "150 152 149 146 140 136 131 127 122 118 114 110 107 103 "
                                       "100 97 95 - 92 90 - 88 - - 85", .decay = .014, .attack = .003}}},
          .7f),
      .fartWin = app::MakeSound({.name = "happy toot", .step = .034, .parts = {
          {.timbre = flutter, .notes = "C3 C3 C3 - - C3 C3 C3 - - " + app::Repeat(14, "G3 "),
           .decay = .014, .attack = .003},
          {"glockenspiel", app::Repeat(24, "- ") + "G6 - - C7", .4}}, .room = .05}, .9f),
      .open = app::MakeSound({.name = "door opens", .step = .07, .parts = {
          {"woodblock", "C4 G4"},
          {"marimba", "- G4 C5 G5"}}}, .8f),
      .close = app::MakeSound({.name = "door closes", .step = .07, .parts = {
          {"kick", "x"},
          {"woodblock", "C4 C3"}}}, .8f),
      // On tiptoe, and faster than it would like to.
      .music = app::MakeMusic({.name = "corridor", .step = .143, .parts = {
          {"bassoon", "| C3 - G3 - C3 - G3 -  | F3 - C3 - F3 - G3 - "
                      "| C3 - G3 - C3 - G3 -  | D3 - A3 - G3 - G2 -", .8},
          {"xylophone", "| - - - - E5 - G5 -  | A5 . F5 - C5 - - - "
                        "| - - - - E5 - G5 -  | F5 E5 D5 - G4 - - -", .6},
          {"guitar", app::Accompany("- x - x - x - x",
              {"G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+D4+F4"}), .35},
          {"shaker", "| x - x x", .2}}, .room = .1}),
  };
  // clang-format on
  return sounds;
}

}  // namespace minigames::go_to_wc
