// What is heard in a jungle where eggs fall from above.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::sort_egg {

struct SortEggSounds {
  std::shared_ptr<app::AudioEvent> drop, hatch, dizzy, jungle;
};

// clang-format off
inline const SortEggSounds& GetSortEggSounds() {
  using app::MakeSound, app::Noise;
  static const SortEggSounds sounds{
      .drop = MakeSound({.name = "egg falls", .step = .1, .parts = {
          {.timbre = app::drop, .notes = "1100>500", .decay = .4, .glide = .35}, {"woodblock", "- - - - E4 - G4", .6, .05}}}, .5f),
      .hatch = MakeSound({.name = "egg hatches", .step = .07, .parts = {
          {"woodblock", "C5 G4 - D5 -", .7, .03}, {"recorder", "- - - - G5 C6 - G5 E6 .", .7}, {"marimba", "- - - - C5 E5 - G5 C6", .6}}}),
      .dizzy = MakeSound({.name = "dizzy", .step = .12, .parts = {
          {"woodblock", "C5 G4", .7, .03}, {.timbre = app::drop, .notes = "- - 500>700 700>500 500>650 650>400", .decay = .14, .glide = .12}}}, .7f),
      .jungle = app::MakeMusic({.name = "jungle", .step = .15, .parts = {
          {"marimba", "| D5 - F5 - A5 - F5 - | C5 - E5 - G5 - E5 - | D5 - F5 - A5 - C6 - | A5 - G5 - E5 - - - "
                      "| F5 - A5 - C6 - A5 - | E5 - G5 - C6 - G5 - | D5 - A5 - G5 - E5 - | D5 - - - - - - -", .8},
          {"recorder", "| - - - - - - - - | - - - - - - A5 C6 | - - - - - - - - | - - - - - - E6 D6", .35},
          {"bass", "| D3 - - D3 - - A2 - | C3 - - C3 - - G2 - | D3 - - D3 - - A2 - | A2 - - A2 - - C3 - "
                   "| F2 - - F2 - - C3 - | C3 - - C3 - - G2 - | D3 - - A2 - - C3 - | D3 - - D3 - - D3 -", .8},
          {"shaker", "x - x x x - x x", .25}, {"kick", "x - - - - x - -", .4}}, .room = .12}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::sort_egg
