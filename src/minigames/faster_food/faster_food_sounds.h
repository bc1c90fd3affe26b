// What is heard where cats eat sushi.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::faster_food {

struct FasterFoodSounds {
  std::shared_ptr<app::AudioEvent> grabFood, takeFood, checkout, win, lose, bar;
};

// clang-format off
inline const FasterFoodSounds& GetFasterFoodSounds() {
  using app::MakeSound, app::Noise;
  static const FasterFoodSounds sounds{
      .grabFood = app::MakeChoice({
          {.name = "rice", .parts = {{"woodblock", "x", .5, .05}, {.timbre = app::drop, .notes = "500>760", .decay = .04, .glide = .03}}},
          {.name = "rice too", .parts = {{"woodblock", "x", .5, .05}, {.timbre = app::drop, .notes = "560>860", .decay = .04, .glide = .03}}}}, .45f),
      // A bite, and a small meow.
      .takeFood = app::MakeChoice({
          {.name = "nom", .step = .1, .parts = {
              {.timbre = Noise(3600), .notes = "x x", .level = .5, .decay = .05, .attack = .01},
              {.timbre = app::drop, .notes = "- 620>940 .", .decay = .16, .glide = .1}}},
          {.name = "nom nom", .step = .1, .parts = {
              {.timbre = Noise(3200), .notes = "x x", .level = .5, .decay = .05, .attack = .01},
              {.timbre = app::drop, .notes = "- 760>1100 .", .decay = .16, .glide = .1}}}}, .5f),
      // Five of them ring at once.
      .checkout = app::MakeChoice({
          {.name = "bell C", .parts = {{"glockenspiel", "C6"}}}, {.name = "bell G", .parts = {{"glockenspiel", "G6"}}},
          {.name = "bell A", .parts = {{"glockenspiel", "A6"}}}, {.name = "bell D", .parts = {{"glockenspiel", "D7"}}}}, .2f),
      .win = MakeSound({.name = "lucky cats", .step = .09, .parts = {
          {"harp", "C5 D5 G5 A5 C6 . G5 C6 . ."}, {"glockenspiel", "- - - - C6 - - C6+G6 . .", .5},
          {"woodblock", "x - x - x - x x - -", .4}}, .room = .15}),
      // Paws on a belly, and a long sad meow.
      .lose = MakeSound({.name = "too much", .step = .14, .parts = {
          {.timbre = app::drop, .notes = "700>360 . . -", .decay = .3, .glide = .25},
          {"bassoon", "- - G3 D3 .", .8}}}, .7f),
      .bar = app::MakeMusic({.name = "sushi bar", .step = .2, .parts = {
          {"guitar", "| A4 . C5 D5 . E5 G5 . | E5 . D5 C5 . A4 - - | G4 . A4 C5 . D5 E5 . | D5 . C5 A4 . . - - "
                     "| A4 . C5 D5 . E5 G5 . | A5 . G5 E5 . D5 - - | C5 . D5 E5 . D5 C5 . | A4 . . . - - - -"},
          {"flute", "| - - - - - - - - | - - - - - - E6 D6 | C6 . . . - - - - | - - - - - - G5 A5 "
                    "| C6 . . . - - - - | - - - - - - D6 E6 | G5 . . . A5 . . . | - - - - - - - -", .4},
          {"bass", "| A2 - - - E3 - - - | A2 - - - E3 - - - | C3 - - - G2 - - - | D3 - - - A2 - - -", .7},
          {"woodblock", "| x - - x - - x - ", .25}}, .room = .15}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::faster_food
