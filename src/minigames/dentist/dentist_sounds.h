// What is heard at the dentist's.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::dentist {

struct DentistSounds {
  std::shared_ptr<app::AudioEvent> pull, fall, success, failed, waltz;
};

// clang-format off
inline const DentistSounds& GetDentistSounds() {
  using app::MakeSound, app::Noise;
  static const DentistSounds sounds{
      .pull = MakeSound({.name = "plop", .parts = {
          {.timbre = app::drop, .notes = "220>980", .decay = .06, .glide = .07}, {"woodblock", "G4", .5, .05}}}, .8f),
      .fall = MakeSound({.name = "teeth fall", .step = .05, .parts = {
          {"xylophone", "C7 A6 F6 D6 C6 A5 F5 D5 C5", .8, .05}, {"woodblock", "- C4 - D4 - C4 - G3", .4, .05}}}, .6f),
      .success = MakeSound({.name = "healthy horse", .step = .11, .parts = {
          {"flute", "C5 E5 G5 C6 . E6 . ."}, {"glockenspiel", "- - - - - C7 G6 C7", .5}, {"strings", "C4+E4+G4 . . . . . . .", .4}}, .room = .2}),
      .failed = MakeSound({.name = "curtain", .step = .14, .parts = {
          {.timbre = Noise(1500), .notes = "x - x", .decay = .12, .attack = .01}, {"kick", "x - x", .7}, {"bassoon", "- - - E3 D3 C3", .7}}}, .7f),
      .waltz = app::MakeMusic({.name = "waiting room", .step = .2, .parts = {
          {"music box", "| E5 . . G5 . . | F5 . D5 B4 . . | C5 . E5 A5 . . | G5 . . . - - "
                        "| E5 . . G5 . . | F5 . A5 D5 . . | C5 . B4 D5 . . | C5 . . . - -"},
          {"harp", app::Accompany("- - x - x -",
              {"G3+C4+E4", "G3+B3+F4", "A3+C4+E4", "G3+C4+E4", "G3+C4+E4", "A3+D4+F4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 . - - - - | G2 . - - - - | A2 . - - - - | C3 . - - - - "
                   "| C3 . - - - - | D3 . - - - - | G2 . - - - - | C3 . - - - -", .6}}, .room = .15}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::dentist
