// What is heard at a hen house on the moon.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::space_chicken {

struct SpaceChickenSounds {
  std::shared_ptr<app::AudioEvent> bg, appearRocket, enterRocket, success, failed, failedOverload,
      music;
};

// clang-format off
inline const SpaceChickenSounds& GetSpaceChickenSounds() {
  using app::MakeSound, app::Noise;
  static const SpaceChickenSounds sounds{
      // Nobody is quiet in a flock.
      .bg = app::MakeMusic({.name = "flock", .step = .11, .parts = {
          {"recorder", "C6 C6 - C6 E6 . - - - - C6 - D6 . - - - - - - C6 C6 C6 F6 . - - - - - - -", .4, .04},
          {"woodblock", "- - - - - G4 - G4 - - - - - - A4 A4 - - - - - - - - - - G4 - - A4 - -", .3, .03}}}, .08f),
      .appearRocket = MakeSound({.name = "rockets roll out", .step = .04, .parts = {
          {"woodblock", "C4 G4", .8, .03}, {.timbre = app::drop, .notes = "- 500>1100", .decay = .07, .glide = .06}}}, .5f),
      .enterRocket = MakeSound({.name = "all aboard", .step = .05, .parts = {{"marimba", "C5 E5 G5"}, {"woodblock", "- - - C4", .7, .03}}}, .6f),
      .success = MakeSound({.name = "lift-off", .step = .14, .parts = {
          {.timbre = Noise(500), .notes = "x . . . . . . . . . . .", .decay = 2.6, .attack = .4},
          {"strings", "C4+G4 . . D4+A4 . . E4+B4 . . G4+C5+E5 . . . .", .7},
          {"glockenspiel", "- - - - - - - - - C6 E6 G6 C7", .6}}, .room = .2}),
      .failed = MakeSound({.name = "rockets go wild", .step = .09, .parts = {
          {.timbre = app::drop, .notes = "300>900 800>200 300>1200 900>200 400>1000 800>150", .decay = .12, .glide = .09}, {"kick", "x - - x"}}}),
      .failedOverload = MakeSound({.name = "off into space", .step = .2, .parts = {
          {"recorder", "G5 E5 C5 A4 . .", .6}, {.timbre = app::drop, .notes = "900>300", .level = .6, .decay = 1.4, .glide = 1.3}}, .room = .4}, .8f),
      .music = app::MakeMusic({.name = "moon farm", .step = .17, .parts = {
          {"clarinet", "| C5 - E5 - G5 - A5 G5 | - E5 - C5 D5 . - - | D5 - F5 - A5 - B5 A5 | - F5 - D5 E5 . - - "
                       "| E5 - G5 - C6 - B5 A5 | - G5 - F5 A5 . - - | G5 - F5 - E5 - D5 - | C5 . . - - - - -", .7},
          {"guitar", app::Accompany("x - x x x - x x",
              {"G3+C4+E4", "G3+C4+E4", "A3+D4+F4", "G3+B3+F4", "G3+C4+E4", "A3+C4+F4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 - - - G2 - - - | C3 - - - G2 - - - | D3 - - - A2 - - - | G2 - - - D3 - - - "
                   "| C3 - - - G2 - - - | F2 - - - C3 - - - | G2 - - - B2 - - - | C3 - - - C3 - - -", .8}}, .room = .2}, .22f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::space_chicken
