// What gardens sound like, and what happens in them.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::gardening {

struct GardeningSounds {
  std::shared_ptr<app::AudioEvent> grow, pump, waterDrop, bloom, thirst, summer;
  std::shared_ptr<app::AudioEvent> noses, sniff, winter;
};

// clang-format off
inline const GardeningSounds& GetGardeningSounds() {
  using app::MakeSound, app::Noise;
  static const GardeningSounds sounds{
      .grow = MakeSound({.name = "plants grow", .step = .04, .parts = {
          {"kalimba", "G4 C5 D5 G5", .7}, {.timbre = Noise(1800), .notes = "x - x", .level = .4, .decay = .04, .attack = .01}}}, .35f),
      // A handle that creaks, and a gush.
      .pump = MakeSound({.name = "water pump", .step = .07, .parts = {
          {.timbre = app::drop, .notes = "180>260 - - 340>720 - 420>860", .decay = .08, .glide = .06},
          {.timbre = Noise(2400), .notes = "- - x - x", .level = .5, .decay = .12, .attack = .03}}}, .6f),
      .waterDrop = MakeSound({.name = "rain on leaves", .step = .04, .parts = {
          {.timbre = app::drop, .notes = "900>1500 700>1300 - 1000>1700 800>1400", .decay = .05, .glide = .04}}}, .45f),
      .bloom = MakeSound({.name = "sunflowers bloom", .step = .1, .parts = {
          {"guitar", "C4+E4+G4 - C4+E4+G4 G4 C5+E5 - . ."}, {"marimba", "- C5 E5 G5 - E5 G5+C6 .", .7},
          {"tambourine", "x - x x x - x -", .4}}, .room = .1}),
      // A yawn, and somebody sits down on dry leaves.
      .thirst = MakeSound({.name = "thirsty garden", .step = .14, .parts = {
          {"bassoon", "A3 G3 D3 . -", .9}, {.timbre = Noise(3600), .notes = "- - - x x", .level = .4, .decay = .08, .attack = .01}}}, .7f),
      .summer = app::MakeMusic({.name = "hot summer", .step = .18, .parts = {
          {"marimba", "| E5 - G5 - A5 G5 E5 - | D5 - E5 - D5 C5 A4 - | C5 - D5 - E5 - G5 E5 | D5 . . - - - - - "
                      "| E5 - G5 - A5 G5 E5 - | C6 - A5 - G5 E5 D5 - | E5 - D5 - C5 - A4 D5 | C5 . . - - - - -"},
          {"guitar", app::Accompany("- - x - - x x -",
              {"G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+B3+D4", "G3+C4+E4", "A3+C4+F4", "G3+B3+D4", "G3+C4+E4"}), .45},
          {"bass", "| C3 . - G2 - - C3 - | F2 . - C3 - - F2 - | C3 . - G2 - - C3 - | G2 . - D3 - - G2 - "
                   "| C3 . - G2 - - C3 - | F2 . - C3 - - F2 - | G2 . - D3 - - G2 - | C3 . - G2 - - C3 -", .8},
          {"shaker", "x - x x", .25}}, .room = .08}, .25f),
      // Sleigh bells, and a nose for everybody.
      .noses = MakeSound({.name = "noses", .step = .09, .parts = {
          {"glockenspiel", "C5 E5 G5 C6 - G5 C6+E6 . ."}, {"woodblock", "C4 - C4 - C4 C4 - - -", .5},
          {"tambourine", "x x x x x x x x -", .5}}, .room = .2}),
      // A cold one, without a nose to do it with.
      .sniff = MakeSound({.name = "sniff", .step = .13, .parts = {
          {.timbre = Noise(3800), .notes = "x - x - -", .level = .6, .decay = .07, .attack = .05},
          {"clarinet", "- - - E4 D4 . .", .8}}}, .7f),
      .winter = app::MakeMusic({.name = "winter garden", .step = .2, .parts = {
          {"music box", "| G5 . E5 C5 . E5 | A5 . G5 E5 . - | F5 . D5 B4 . D5 | E5 . . - - - "
                        "| G5 . E5 C5 . E5 | A5 . C6 A5 . G5 | F5 . E5 D5 . B4 | C5 . . - - -"},
          {"harp", app::Accompany("- - x - - x",
              {"G3+C4+E4", "A3+C4+F4", "G3+B3+D4", "G3+C4+E4", "G3+C4+E4", "A3+C4+F4", "G3+B3+D4", "G3+C4+E4"}), .45},
          {"bass", "| C3 . - - - - | F2 . - - - - | G2 . - - - - | C3 . - - - - "
                   "| C3 . - - - - | F2 . - - - - | G2 . - - - - | C3 . - - - -", .7},
          {"tambourine", "x - x x - x", .18}}, .room = .2}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::gardening
