// What a hungry dog at a fair sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::hot_dog_dog {

struct HotDogDogSounds {
  std::shared_ptr<app::AudioEvent> idle, bite, win, lose, fair;
};

// clang-format off
inline const HotDogDogSounds& GetHotDogDogSounds() {
  using app::MakeSound, app::Noise;
  static const HotDogDogSounds sounds{
      // It pants.
      .idle = app::MakeMusic({.name = "panting", .step = .19, .parts = {
          {.timbre = Noise(2600), .notes = "x x x x x x - -", .decay = .07, .attack = .05},
          {.timbre = Noise(1200), .notes = "- x - x - x - -", .level = .5, .decay = .06, .attack = .04}}}, .12f),
      .bite = MakeSound({.name = "bite", .step = .1, .parts = {
          {"woodblock", "G3 - D3 D3", .7, .04},
          {.timbre = Noise(4200), .notes = "x - x x", .decay = .05, .attack = .01}}}, .6f),
      .win = MakeSound({.name = "dog is full", .step = .1, .parts = {
          {"accordion", "G4 C5 E5 G5 . E5 G5 . ."},
          {"glockenspiel", "- - - C6 - - C6+G6 . .", .5},
          {"tambourine", "x - x - x x x - -", .4}}, .room = .1}),
      // A hiccup, and a tuba that sits down.
      .lose = MakeSound({.name = "dog is ill", .step = .16, .parts = {
          {.timbre = app::drop, .notes = "300>620 - -", .decay = .06, .glide = .05},
          {"bassoon", "- - D3 A2 .", .9}}}, .7f),
      .fair = app::MakeMusic({.name = "sunset fair", .step = .17, .parts = {
          {"accordion", "| E5 . G5 E5 . C5 | D5 . F5 D5 . B4 | C5 . E5 G4 . C5 | B4 . . - . - "
                        "| A4 . C5 F5 . E5 | G4 . C5 E5 . D5 | D5 . E5 D5 . B4 | C5 . . - . -"},
          {"guitar", app::Accompany("- - x - x -",
              {"G3+C4+E4", "G3+B3+F4", "G3+C4+E4", "G3+B3+D4", "A3+C4+F4", "G3+C4+E4", "G3+B3+F4", "G3+C4+E4"}), .35},
          {"bass", "| C3 . - - - - | G2 . - - - - | C3 . - - - - | G2 . - - - - "
                   "| F2 . - - - - | C3 . - - - - | G2 . - - - - | C3 . - G2 . -", .8},
          {"tambourine", "- - x - x -", .2}}, .room = .12}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::hot_dog_dog
