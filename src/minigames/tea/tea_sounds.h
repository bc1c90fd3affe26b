// What is heard when a queen takes her tea.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::tea {

struct TeaSounds {
  std::shared_ptr<app::AudioEvent> pour, drumroll, right, wrong, minuet;
};

// clang-format off
inline const TeaSounds& GetTeaSounds() {
  using app::MakeSound, app::Noise;
  static const TeaSounds sounds{
      .pour = MakeSound({.name = "tea", .step = .06, .parts = {
          {.timbre = app::drop, .notes = "520>700 600>820 - - - 380>760", .decay = .06, .glide = .05}}}, .7f),
      // Everybody holds their breath.
      .drumroll = MakeSound({.name = "drumroll", .step = .05, .parts = {
          {"brush", "x x x x x x x x x x x x x x x x", .6}, {"triangle", "x", .3, .1}}}, .5f),
      .right = MakeSound({.name = "royal fanfare", .step = .1, .parts = {
          {"clarinet", "C5 C5 E5 G5 . E5 G5 . ."}, {"glockenspiel", "- - - - - - C6+G6 . .", .5}}, .room = .2}),
      .wrong = MakeSound({.name = "tea is spat", .step = .12, .parts = {
          {.timbre = Noise(3200), .notes = "x", .decay = .2, .attack = .01},
          {"bassoon", "- - G3 E3 D3 .", .8}}}, .7f),
      .minuet = app::MakeMusic({.name = "minuet", .step = .22, .parts = {
          {"recorder", "| G5 . C5 D5 E5 F5 | G5 . C5 . C5 . | A5 . F5 G5 A5 B5 | C6 . C5 . C5 . "
                       "| F5 . G5 F5 E5 D5 | E5 . F5 E5 D5 C5 | D5 . E5 D5 C5 B4 | C5 . . . - -"},
          {"harp", app::Accompany("- - x - x -",
              {"G3+C4+E4", "G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "A3+D4+F4", "G3+C4+E4", "G3+B3+F4", "G3+C4+E4"}), .5},
          {"bass", "| C3 . - - - - | E3 . - - - - | F3 . - - - - | E3 . - - - - "
                   "| D3 . - - - - | C3 . - - - - | G2 . - - - - | C3 . - - - -", .7}}, .room = .15}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::tea
