// What is heard in a treetop at noon.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::feed_kids {

inline const std::shared_ptr<app::AudioEvent>& GetNestMusic() {
  // clang-format off
  static const auto music = app::MakeMusic({.name = "noon in the nest", .step = .18, .parts = {
      {"recorder", "| G5 - E5 - C5 - E5 - | F5 - A5 - G5 . - - | E5 - G5 - C6 - B5 A5 | G5 . . . - - - - "
                   "| A5 - F5 - D5 - F5 - | G5 - E5 - C5 . - - | D5 - E5 F5 G5 - B4 - | C5 . . . - - - -"},
      {"kalimba", "| - - - - - - - G6 | - - - - - - C6 E6 | - - - - - - - C6 | - - - E6 G6 E6 - -", .35},
      {"guitar", app::Accompany("- - x - - - x -",
          {"G3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+C4+E4", "A3+D4+F4", "G3+C4+E4", "G3+B3+F4", "G3+C4+E4"}), .4},
      {"bass", "| C3 - - - G2 - - - | F2 - - - C3 - - - | C3 - - - G2 - - - | C3 - - - G2 - - - "
               "| D3 - - - A2 - - - | C3 - - - G2 - - - | G2 - - - D3 - - - | C3 - - - C3 - - -", .8}}, .room = .12}, .25f);
  // clang-format on
  return music;
}

}  // namespace minigames::feed_kids
