// What is heard at a picnic with a hippo.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::hamburger {

struct HamburgerSounds {
  std::shared_ptr<app::AudioEvent> gulp, picnic;
};

// clang-format off
inline const HamburgerSounds& GetHamburgerSounds() {
  using app::MakeSound, app::Noise;
  static const HamburgerSounds sounds{
      .gulp = MakeSound({.name = "gulp", .step = .12, .parts = {
          {.timbre = app::drop, .notes = "500>120", .decay = .2, .glide = .2},
          {.timbre = Noise(700), .notes = "- - x - x - x", .decay = .07}, {"bassoon", "- - - - - - - - G2 C2", .7}}}),
      .picnic = app::MakeMusic({.name = "picnic", .step = .17, .parts = {
          {"clarinet", "| C5 - E5 G5 - E5 | A5 - G5 E5 . - | F5 - D5 B4 - D5 | G5 - E5 C5 . - "
                       "| C5 - E5 G5 - C6 | B5 - A5 F5 . - | E5 - G5 F5 - D5 | C5 . . - - -"},
          {"guitar", app::Accompany("- x x - x x",
              {"G3+C4+E4", "A3+C4+E4", "G3+B3+F4", "G3+C4+E4", "G3+C4+E4", "A3+C4+F4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 - - G2 - - | A2 - - E3 - - | D3 - - G2 - - | C3 - - G2 - - "
                   "| C3 - - G2 - - | F2 - - C3 - - | G2 - - D3 - - | C3 - - C3 - -", .8},
          {"brush", "x - - x - x", .2}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::hamburger
