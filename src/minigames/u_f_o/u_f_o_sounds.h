// What a visit from space sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::u_f_o {

struct UFOSounds {
  std::shared_ptr<app::AudioEvent> idle, laser, scream, win, lose;
};

// clang-format off
inline const UFOSounds& GetUFOSounds() {
  using app::MakeMusic, app::MakeSound;
  static const engine::Timbre hum{{1, 1, 1}, {2, .3, .8}, {3, .12, .6}};
  static const UFOSounds sounds{
      // It hums to itself while crickets listen.
      .idle = MakeMusic({.name = "ufo idle", .step = .3, .parts = {
          {.timbre = hum, .notes = "| C5 . G4>E5 . . D5 | E5 . C5>G5 . . -  | A5 . G5>E5 . . D5 | C5>D5 . . G4 . - "
                                   "| C5 . G4>E5 . . D5 | E5 . C5>A5 . . G5 | F5 . E5>D5 . . G4 | C5 . . . . -",
           .decay = .3, .attack = .08, .hold = .25, .glide = .2, .vibrato = .012},
          {"bass", "| C3 - - G2 - - | C3 - - G2 - - | F2 - - C3 - - | G2 - - G2 - -", .7},
          {"marimba", app::Accompany("- - x - x -", {"E4+G4", "E4+G4", "F4+A4", "D4+G4"}), .35},
          {"shaker", "- x x - - - - - x x - -", .2}}, .room = .15}, .25f),
      // As long as the beam is held.
      .laser = MakeMusic({.name = "ufo laser", .step = .09, .parts = {
          {.timbre = app::drop, .notes = "C5 G5 C6 G5 D5 G5 D6 G5", .decay = .09, .attack = .01},
          {.timbre = hum, .notes = "G4 . . . . . . .", .level = .4, .decay = .2, .attack = .1, .hold = .6,
           .vibrato = .03}}}, .25f),
      // All kids at once, small and large.
      .scream = MakeSound({.name = "ufo scream", .step = .12, .parts = {
          {.timbre = {"iaai", 1.6}, .notes = "600>980 . 700>1050", .decay = .1, .attack = .03, .hold = .3,
           .glide = .15, .vibrato = .02},
          {.timbre = {"uaa", 1.3}, .notes = "- 420>700 . 480>760", .level = .8, .decay = .1, .attack = .03,
           .hold = .3, .glide = .15, .vibrato = .02}}}, .45f),
      // Up it goes, and a cow is pleased.
      .win = MakeSound({.name = "ufo win", .step = .09, .parts = {
          {"marimba", "C5 E5 G5 C6 - G5 C6 ."},
          {"glockenspiel", "- - - C7 - G6 C7 .", .3, .2},
          {.timbre = {"muuu", .8}, .notes = "- - - - - - - - 190>262", .level = .12, .decay = .15, .attack = .06,
           .hold = .45, .glide = .2}}, .room = .1}),
      // It sputters, and a cow is sorry.
      .lose = MakeSound({.name = "ufo lose", .step = .16, .parts = {
          {.timbre = hum, .notes = "G4>E4 E4>D4 D4>G3", .decay = .15, .attack = .02, .hold = .1, .glide = .1},
          {"woodblock", "- x - x - x", .4, .04},
          {.timbre = {"muuo", .7}, .notes = "- - - - 196>147", .level = .5, .decay = .2, .attack = .06, .hold = .5,
           .glide = .4}}, .room = .1}, .7f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::u_f_o
