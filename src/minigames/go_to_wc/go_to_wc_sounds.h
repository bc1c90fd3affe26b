// What the corridor sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::go_to_wc {

struct GoToWCSounds {
  std::shared_ptr<app::AudioEvent> walk, fartLose, fartWin, open, close, music;
};

inline const GoToWCSounds& GetGoToWCSounds() {
  static const engine::Timbre buzz{{1, 1, 1}, {2, .8, 1}, {3, .6, .8}, {4, .45, .7}, {5, .3, .6}};
  // clang-format off
  static const GoToWCSounds sounds{
      // Little feet in a hurry.
      .walk = app::MakeMusic({.name = "steps", .step = .143, .parts = {
          {"woodblock", "G3 D3", .8, .04},
          {"brush", "x x", .4, .04}}}, .35f),
      .fartLose = app::MakeSound({.name = "sad toot", .step = .5, .parts = {
          {.timbre = buzz, .notes = "140>72", .decay = .08, .attack = .02, .hold = .4, .glide = .25,
           .vibrato = .1}}}, .7f),
      .fartWin = app::MakeSound({.name = "happy toot", .step = .13, .parts = {
          {.timbre = buzz, .notes = "C3 C3 G3 C3>C4 . .", .decay = .06, .attack = .01, .hold = .07,
           .glide = .15, .vibrato = .06},
          {"glockenspiel", "- - - - - G6 C7", .3}}}, .9f),
      .open = app::MakeSound({.name = "door opens", .step = .06, .parts = {
          {"woodblock", "C4 - G4"},
          {.timbre = "flute", .notes = "C4>G4", .level = .3, .decay = .05, .hold = .15, .glide = .1}}},
          .7f),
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
