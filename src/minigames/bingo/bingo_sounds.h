// What a bingo evening sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::bingo {

struct BingoSounds {
  std::shared_ptr<app::AudioEvent> select, remove, numberAppear, win, lose, destroyPen, ambiance;
};

// clang-format off
inline const BingoSounds& GetBingoSounds() {
  using app::MakeSound, app::Noise;
  static const BingoSounds sounds{
      // A felt pen squeaks around a number, and back.
      .select = MakeSound({.name = "circle", .step = .07, .parts = {
          {.timbre = Noise(5000), .notes = "x x", .level = .6, .decay = .08, .attack = .02},
          {.timbre = app::drop, .notes = "620>1100 1100>760", .level = .5, .decay = .07, .glide = .06}}}, .5f),
      .remove = MakeSound({.name = "circle undone", .step = .07, .parts = {
          {.timbre = Noise(3500), .notes = "x", .level = .6, .decay = .1, .attack = .02},
          {.timbre = app::drop, .notes = "900>420", .level = .5, .decay = .08, .glide = .08}}}, .4f),
      .numberAppear = MakeSound({.name = "ball", .parts = {
          {"glockenspiel", "C5"}, {"marimba", "C5", .7}}}, .6f),
      .win = MakeSound({.name = "palace", .step = .09, .parts = {
          {"strings", "C5 . E5 . G5 . C6 . . . . ."},
          {"harp", "C4 E4 G4 C5 E5 G5 C6 . . . . .", .7},
          {"glockenspiel", "- - - - - - C6+G6 . . . . .", .5}}, .room = .25}),
      .lose = MakeSound({.name = "no bingo", .step = .18, .parts = {
          {"bassoon", "G3 E3 C3 . ."}, {"accordion", "C4+E4 - G3+C4 . .", .4}}}, .7f),
      // It is squeezed for a while before it gives way.
      .destroyPen = MakeSound({.name = "pen", .step = .17, .parts = {
          {.timbre = app::drop, .notes = "500>700 560>760 620>840 - 680>900 740>980 800>1080 - 860>1200 900>1300 - -",
           .level = .5, .decay = .1, .glide = .12},
          {"woodblock", "- - - - - - - - - - - C4", .8},
          {.timbre = Noise(2600), .notes = "- - - - - - - - - - - x", .decay = .3, .attack = .01}}}, .6f),
      // Grandmothers dance to it, slowly.
      .ambiance = app::MakeMusic({.name = "bingo evening", .step = .2, .parts = {
          {"accordion", "| E5 . D5 C5 . - | G4 . A4 C5 . - | D5 . C5 A4 . - | G4 . . - - - "
                        "| E5 . D5 C5 . - | G4 . C5 E5 . - | D5 . G4 A4 . B4 | C5 . . - - -", .8},
          {"guitar", app::Accompany("- - x - x -",
              {"G3+C4+E4", "G3+C4+E4", "A3+D4+F4", "G3+B3+D4", "G3+C4+E4", "G3+C4+E4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 . - - - - | E3 . - - - - | F3 . - - - - | G2 . - - - - "
                   "| C3 . - - - - | E3 . - - - - | G2 . - - - - | C3 . - - - -", .8}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::bingo
