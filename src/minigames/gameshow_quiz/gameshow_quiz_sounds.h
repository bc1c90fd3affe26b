// What a television studio sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::gameshow_quiz {

struct GameshowQuizSounds {
  std::shared_ptr<app::AudioEvent> winButton, loseButton, win, winMusic, lose, audience, theme;
};

// clang-format off
inline const GameshowQuizSounds& GetGameshowQuizSounds() {
  using app::MakeSound, app::Noise;
  static const std::string roll = app::Repeat(18, "x");
  static const GameshowQuizSounds sounds{
      // A bell or a honk, and a drum roll until the host has told it.
      .winButton = MakeSound({.name = "quiz bell", .step = .075, .parts = {
          {"glockenspiel", "G5 - C6 G5 - C6", .8},
          {"triangle", "x", .4},
          {"brush", roll, .35}}, .room = .1}, .8f),
      .loseButton = MakeSound({.name = "quiz honk", .step = .075, .parts = {
          {.timbre = "bassoon", .notes = "D3 . . - D3 . . . .", .level = .8},
          {.timbre = "accordion", .notes = "D3+A3 . . - D3+A3 . . . .", .level = .4},
          {"brush", roll, .35}}, .room = .05}, .6f),
      .win = MakeSound({.name = "quiz fanfare", .step = .1, .parts = {
          {"accordion", "C5+E5 - C5+E5 C5+E5 . F5+A5 . E5+G5 . G5+C6 . . . . .", .8},
          {"xylophone", "C6 - C6 C6 - A6 - G6 - C7", .5},
          {"glockenspiel", "- - - - - - - - - C7 G6 C7 G6 C7", .3},
          {"tambourine", "x - x x - x - x - x", .4},
          {"kick", "x - - x - x - x - x", .6}}, .room = .15}),
      .winMusic = app::MakeMusic({.name = "quiz won", .step = .12, .parts = {
          {"xylophone", "| C6 - G5 - E5 - G5 -  | A5 - F5 - C5 - F5 -  | G5 - E5 - C5 - E5 -  | D5 - G5 - A5 - G5 -"},
          {"accordion", app::Accompany("- - x - - - x -", {"G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+D4+F4"}), .4},
          {"bass", "| C3 - - - G2 - - -  | F2 - - - C3 - - -  | C3 - - - G2 - - -  | G2 - - - D3 - - -", .8},
          {"tambourine", "| - - x - - - x x", .3}}, .room = .1}, .25f),
      // He hangs in the air, falls and lands.
      .lose = MakeSound({.name = "quiz fall", .step = .1, .parts = {
          {.timbre = Noise(3000), .notes = "x", .level = .7, .decay = .12, .attack = .01},
          {.timbre = "flute", .notes = "- - - - A5>A4 . . .", .level = .5, .decay = .06, .hold = .3, .glide = .35},
          {"kick", "- - - - - - - - x"},
          {"woodblock", "- - - - - - - - G3 - C4", .5}}, .room = .1}, .7f),
      .audience = app::MakeMusic({.name = "quiz audience", .step = .8, .parts = {
          {.timbre = Noise(700), .notes = "x x x x x x", .decay = 1, .attack = .6, .hold = .4},
          {.timbre = Noise(1800), .notes = "- x - - x -", .level = .3, .decay = .6, .attack = .5}}}, .06f),
      // Three steps a beat: everybody's fingers snap.
      .theme = app::MakeMusic({.name = "quiz theme", .step = .13, .parts = {
          {"clarinet", "| C5 . D5 E5 . G5 - - E5 C5 . -  | A4 . C5 D5 . E5 D5 . . - - - "
                       "| C5 . D5 E5 . G5 - - A5 G5 . -  | E5 . D5 C5 . A4 C5 . . - - - "},
          {"xylophone", "| - - - - - - - - - - - -  | - - - - - - - - - A5 . G5 "
                        "| - - - - - - - - - - - -  | - - - - - - - - - G5 . C6", .4},
          {"guitar", app::Accompany("- - - x . - - - - x . -", {"G3+C4+E4", "A3+D4+F4", "A3+C4+E4", "G3+D4+F4"}), .4},
          {"bass", "| C3 . - E3 . - G3 . - A3 . -  | D3 . - F3 . - G3 . - G2 . - "
                   "| A2 . - C3 . - E3 . - G3 . -  | F3 . - D3 . - G2 . - G2 . -", .8},
          {"brush", "| x - - x - x x - - x - x", .3},
          {"woodblock", "| - - - G4 - - - - - G4 - -", .2}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::gameshow_quiz
