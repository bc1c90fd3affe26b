// What is heard in a burrow with a safe.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::vault {

struct VaultSounds {
  std::shared_ptr<app::AudioEvent> click, open, pop, burrow;
};

// clang-format off
inline const VaultSounds& GetVaultSounds() {
  using app::MakeSound, app::Noise;
  static const VaultSounds sounds{
      .click = MakeSound({.name = "dial clicks", .step = .05, .parts = {{"woodblock", "G4 C5", .7, .04}, {"triangle", "- x", .3, .06}}}, .6f),
      .open = MakeSound({.name = "safe opens", .step = .1, .parts = {
          {"woodblock", "C4 - G4", .6, .05}, {"glockenspiel", "- - C6 E6 G6 C7", .7}}, .room = .15}, .8f),
      .pop = MakeSound({.name = "popcorn", .step = .05, .parts = {
          {.timbre = Noise(900), .notes = "x", .decay = .35, .attack = .005},
          {"woodblock", "- - C5 G4 - D5 A4 C5 - G4 D5 - - C5", .6, .03}, {"kick", "x"}}}, .7f),
      .burrow = app::MakeMusic({.name = "burrow", .step = .19, .parts = {
          {"bassoon", "| C4 - E4 - G4 - E4 - | F4 - D4 - B3 . - - | C4 - E4 - G4 - A4 - | G4 . . . - - - - "
                      "| A4 - F4 - D4 - F4 - | G4 - E4 - C4 . - - | D4 - E4 D4 B3 - D4 - | C4 . . . - - - -"},
          {"music box", "| - - - - - - - C6 | - - - - - - - B5 | - - - - - - - C6 | - - - - E6 D6 C6 -", .3},
          {"bass", "| C3 - - - G2 - - - | G2 - - - D3 - - - | C3 - - - G2 - - - | C3 - - - G2 - - - "
                   "| D3 - - - A2 - - - | C3 - - - G2 - - - | G2 - - - G2 - - - | C3 - - - C3 - - -", .7},
          {"woodblock", "x - - x - - x -", .2}}, .room = .12}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::vault
