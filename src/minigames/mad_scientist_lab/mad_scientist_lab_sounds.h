// What is heard in a tower where potions are mixed.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::mad_scientist_lab {

struct MadScientistLabSounds {
  std::shared_ptr<app::AudioEvent> ambient, grab, pour, earthQuake, explode, win, lose, music;
};

// clang-format off
inline const MadScientistLabSounds& GetMadScientistLabSounds() {
  using app::MakeSound, app::Noise;
  static const MadScientistLabSounds sounds{
      // Something boils.
      .ambient = app::MakeMusic({.name = "boiling", .step = .23, .parts = {
          {.timbre = app::drop, .notes = "300>520 - 240>430 - - 360>600 - 280>470 - -", .decay = .06, .glide = .05},
          {.timbre = Noise(500), .notes = "x x x x x x x x x x", .level = .4, .decay = .3, .attack = .1}}}, .1f),
      .grab = MakeSound({.name = "glass", .parts = {{"triangle", "x", .5, .08}, {"glockenspiel", "A6", .5, .06}}}, .4f),
      .pour = MakeSound({.name = "pouring", .step = .05, .parts = {
          {.timbre = app::drop, .notes = "320>420 360>480 420>560 480>640 560>760 660>900", .decay = .05, .glide = .04},
          {.timbre = Noise(1800), .notes = "x", .level = .4, .decay = .2, .attack = .05}}}, .7f),
      .earthQuake = app::MakeMusic({.name = "trembling", .step = .12, .parts = {
          {.timbre = Noise(260), .notes = "x x x x", .decay = .2, .attack = .02},
          {"kick", "x x x x", .6}, {"triangle", "- x - x", .2, .05}}}, .3f),
      .explode = MakeSound({.name = "boom", .parts = {
          {.timbre = Noise(900), .notes = "x", .decay = .5, .attack = .005},
          {.timbre = app::drop, .notes = "220>50", .decay = .3, .glide = .2}, {"kick", "x"}}}),
      .win = MakeSound({.name = "eureka", .step = .1, .parts = {
          {"clarinet", "C5 E5 G5 C6 . ."}, {"glockenspiel", "- - - E6 G6 C7", .6}}, .room = .15}),
      .lose = MakeSound({.name = "soot", .step = .2, .parts = {
          {"bassoon", "G3 E3 C3 ."}, {.timbre = Noise(1500), .notes = "- - - x", .level = .4, .decay = .3, .attack = .1}}}, .7f),
      .music = app::MakeMusic({.name = "tower", .step = .19, .parts = {
          {"clarinet", "| A4 . C5 E5 . C5 A4 - | B4 . D5 F5 . D5 B4 - | C5 . E5 A5 . E5 C5 - | B4 . G4 E4 . . - - "
                       "| A4 . C5 E5 . C5 A4 - | D5 . F5 A5 . F5 D5 - | E5 . D5 C5 . B4 G4 - | A4 . . . - - - -"},
          {"glockenspiel", "| - - - - - - - E6 | - - - - - - - F6 | - - - - - - - E6 | - - - - - G5 - -", .3},
          {"bass", "| A2 - - E3 A2 - - - | D3 - - A2 D3 - - - | A2 - - E3 A2 - - - | E3 - - B2 E3 - - - "
                   "| A2 - - E3 A2 - - - | D3 - - A2 D3 - - - | E3 - - B2 G2 - - - | A2 - - E3 A2 - - -", .8},
          {"woodblock", "| x - - x - - x -", .2}}, .room = .2}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::mad_scientist_lab
