// What a mouth full of cables sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::cable_link {

struct CableLinkSounds {
  std::shared_ptr<app::AudioEvent> plugIn, pullOut, zap, funk;
};

// clang-format off
inline const CableLinkSounds& GetCableLinkSounds() {
  using app::MakeSound;
  static const CableLinkSounds sounds{
      .plugIn = MakeSound({.name = "plug in", .step = .05, .parts = {
          {"woodblock", "G3 D4", 1, .05}, {.timbre = app::drop, .notes = "- 260>620", .decay = .08, .glide = .06}}}, .6f),
      .pullOut = MakeSound({.name = "pull out", .step = .05, .parts = {
          {.timbre = app::drop, .notes = "700>300", .decay = .07, .glide = .05}}}, .5f),
      .zap = MakeSound({.name = "zap", .step = .05, .parts = {
          {.timbre = app::Noise(5000), .notes = "x - x x - x - x x", .decay = .05},
          {.timbre = app::drop, .notes = "900>200 - 1100>300 - 800>150", .decay = .12, .glide = .1}}}, .6f),
      .funk = app::MakeMusic({.name = "cable funk", .step = .14, .parts = {
          {"bass", "| C2 - - C3 - - A#2 C3 | - - G2 - A#2 - C3 - | F2 - - F3 - - D#3 F3 | - - C3 - G2 - A#2 -", .9},
          {"guitar", "| - - C4+G4 - - C4+G4 - - | - - C4+G4 - - - - - | - - C4+A4 - - C4+A4 - - | - - C4+A4 - - - - -", .4},
          {"xylophone", "| - - - - - - - - | - - - - G5 - C6 A5 | - - - - - - - - | - - - - A5 G5 C5 -", .3},
          {"brush", "x - x x x - x x", .35}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::cable_link
