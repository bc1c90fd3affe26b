// What is heard at a pond.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::frog {

struct FrogSounds {
  std::shared_ptr<app::AudioEvent> pond, tongue, gulp;
};

// clang-format off
inline const FrogSounds& GetFrogSounds() {
  using app::MakeSound, app::Noise;
  static const FrogSounds sounds{
      .pond = app::MakeMusic({.name = "pond", .step = .2, .parts = {
          {"kalimba", "| C5 - E5 - G5 - E5 - | D5 - F5 - A5 - F5 - | E5 - G5 - C6 - G5 - | D5 - G5 - B4 - - - "
                      "| C5 - E5 - G5 - E5 - | F5 - A5 - C6 - A5 - | G5 - E5 - D5 - G4 - | C5 - - - - - - -"},
          {"bassoon", "| C3 - - - G2 - - - | D3 - - - A2 - - - | E3 - - - C3 - - - | G2 - - - G2 - - - "
                      "| C3 - - - G2 - - - | F2 - - - C3 - - - | G2 - - - G2 - - - | C3 - - - C3 - - -", .6},
          {"shaker", "- - x - - - x x", .2}}, .room = .15}, .25f),
      .tongue = MakeSound({.name = "tongue", .parts = {
          {.timbre = app::drop, .notes = "260>900", .decay = .08, .glide = .07}, {.timbre = Noise(3000), .notes = "x", .level = .3, .decay = .05}}}, .4f),
      .gulp = MakeSound({.name = "gulp", .step = .09, .parts = {
          {.timbre = app::drop, .notes = "420>200 260>520", .decay = .07, .glide = .06}, {"woodblock", "- G3", .4, .05}}}, .5f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::frog
