// What a card table below deck sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::poker {

struct PokerSounds {
  std::shared_ptr<app::AudioEvent> selectCard, playCard, lose, victory, shanty;
};

// clang-format off
inline const PokerSounds& GetPokerSounds() {
  using app::MakeSound, app::Noise;
  static const PokerSounds sounds{
      .selectCard = MakeSound({.name = "card slides", .parts = {
          {.timbre = Noise(6000), .notes = "x", .decay = .05, .attack = .04}}}, .4f),
      .playCard = MakeSound({.name = "card lands", .parts = {
          {.timbre = Noise(3500), .notes = "x", .level = .6, .decay = .03},
          {"woodblock", "G3", .6, .05}}}, .6f),
      // He munches, and is pleased.
      .lose = MakeSound({.name = "biscuit eaten", .step = .16, .parts = {
          {.timbre = Noise(4500), .notes = "x x x - -", .decay = .05, .attack = .01},
          {"woodblock", "D4 C4 D4 - -", .5, .04},
          {"bassoon", "- - - G3 E3", .8}}}, .7f),
      .victory = MakeSound({.name = "biscuits won", .step = .09, .parts = {
          {"accordion", "C5 E5 G5 - G5 C6 . ."},
          {"glockenspiel", "- - - - - C6+G6 . .", .5},
          {"tambourine", "x - x - x x - -", .4}}, .room = .1}),
      .shanty = app::MakeMusic({.name = "shanty", .step = .16, .parts = {
          {"accordion", "| A4 . A4 A4 . A4 | A4 . D4 F4 . A4 | G4 . G4 G4 . G4 | G4 . C4 E4 . G4 "
                        "| A4 . A4 A4 . A4 | A4 . B4 C5 . D5 | C5 . A4 G4 . E4 | D4 . . D4 . -"},
          {"guitar", app::Accompany("- - x - - x",
              {"F3+A3+D4", "F3+A3+D4", "E3+G3+C4", "E3+G3+C4", "F3+A3+D4", "F3+A3+D4", "E3+G3+C4", "F3+A3+D4"}), .4},
          {"bass", "| D3 . - A2 . - | D3 . - A2 . - | C3 . - G2 . - | C3 . - G2 . - "
                   "| D3 . - A2 . - | D3 . - A2 . - | C3 . - G2 . - | D3 . - D3 . -", .8},
          {"shaker", "x - - x - x", .25}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::poker
