// What is heard in an elephant's bath.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::scrub_back {

struct ScrubBackSounds {
  std::shared_ptr<app::AudioEvent> scrub, trumpet, sigh, bath;
};

// clang-format off
inline const ScrubBackSounds& GetScrubBackSounds() {
  using app::MakeSound, app::Noise;
  static const ScrubBackSounds sounds{
      .scrub = MakeSound({.name = "scrub", .step = .06, .parts = {
          {.timbre = Noise(3200), .notes = "x . x", .decay = .1, .attack = .02}, {.timbre = app::drop, .notes = "- - 900>1400", .level = .4, .decay = .05, .glide = .04}}}, .6f),
      .trumpet = MakeSound({.name = "elephant's joy", .step = .11, .parts = {
          {"clarinet", "G4 C5 . E5 G5 . . .", .9}, {"accordion", "- C5+E5 . - E5+G5 . . .", .5}, {.timbre = Noise(1800), .notes = "- - - x", .level = .5, .decay = .9, .attack = .1}}}),
      .sigh = MakeSound({.name = "elephant sighs", .step = .2, .parts = {{"clarinet", "E4 . C4 . .", .7}, {.timbre = Noise(600), .notes = "x", .level = .5, .decay = .8, .attack = .2}}}, .8f),
      .bath = app::MakeMusic({.name = "bath", .step = .16, .parts = {
          {"kalimba", "| E5 - G5 - C6 - G5 - | F5 - A5 - C6 - A5 - | E5 - G5 - B5 - G5 - | D5 - F5 - A5 . - - "
                      "| E5 - G5 - C6 - E6 - | F5 - A5 - D6 - C6 - | B5 - G5 - D5 - B4 - | C5 - - - - - - -"},
          {.timbre = app::drop, .notes = "- - - - - - 700>1200 - | - - - - - 1000>1500 - - | - - 600>1000 - - - - -", .level = .25, .decay = .07, .glide = .05},
          {"bass", "| C3 - - - E3 - G2 - | F2 - - - A2 - C3 - | E3 - - - G2 - B2 - | D3 - - - F3 - G2 - "
                   "| C3 - - - E3 - G2 - | F2 - - - A2 - D3 - | G2 - - - B2 - D3 - | C3 - - - G2 - C3 -", .7},
          {"brush", "x - x x x - x x", .3}}, .room = .3}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::scrub_back
