// What is heard in the burger bar.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::burger_shop {

struct BurgerShopSounds {
  std::shared_ptr<app::AudioEvent> take, coins, yuck, rock;
};

// clang-format off
inline const BurgerShopSounds& GetBurgerShopSounds() {
  using app::MakeSound, app::Noise;
  static const BurgerShopSounds sounds{
      .take = MakeSound({.name = "slice", .step = .05, .parts = {
          {.timbre = app::drop, .notes = "300>620", .decay = .07, .glide = .05}, {"woodblock", "- x", .4, .05}}}, .5f),
      .coins = MakeSound({.name = "till", .step = .07, .parts = {
          {"glockenspiel", "G6 C7 . -"}, {"triangle", "- x - x", .5, .08}}}, .6f),
      .yuck = MakeSound({.name = "no thanks", .step = .12, .parts = {
          {"bassoon", "D3 C3 .", .9}, {.timbre = Noise(900), .notes = "- - x", .level = .6, .decay = .2, .attack = .01}}}, .7f),
      .rock = app::MakeMusic({.name = "burger bar", .step = .17, .parts = {
          {"clarinet", "| C5 - E5 - G5 - A5 - | G5 . - E5 - - C5 - | F5 - A5 - C6 - A5 - | G5 . - E5 - - - - "
                       "| D5 - - D5 F5 - D5 - | C5 - - C5 E5 - C5 - | D5 . E5 . D5 . B4 . | C5 . - - - - - -", .7},
          {"guitar", app::Accompany("- x - x - x - x", {"C4+E4+G4", "C4+E4+A4", "F4+A4+C5", "C4+E4+G4", "D4+F4+A4", "C4+E4+A4", "D4+G4+B4", "C4+E4+G4"}), .35},
          {"bass", "| C3 - E3 - G3 - A3 - | C3 - E3 - G3 - E3 - | F2 - A2 - C3 - D3 - | C3 - E3 - G3 - E3 - "
                   "| D3 - F3 - A3 - F3 - | C3 - E3 - G3 - E3 - | G2 - B2 - D3 - B2 - | C3 - G2 - C3 - - -", .8},
          {"brush", "x - x x x - x x", .3}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::burger_shop
