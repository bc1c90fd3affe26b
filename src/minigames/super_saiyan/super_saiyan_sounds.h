// What is heard in a grove at night.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::super_saiyan {

inline const std::shared_ptr<app::AudioEvent>& GetGroveMusic() {
  // clang-format off
  static const auto music = app::MakeMusic({.name = "grove at night", .step = .17, .parts = {
      {"marimba", "| A4 - E5 - A5 - E5 - | A4 - E5 - A5 - G5 - | F4 - C5 - F5 - C5 - | G4 - D5 - G5 - B5 - "
                  "| A4 - E5 - A5 - C6 - | B5 - A5 - G5 - E5 - | F5 - E5 - D5 - C5 - | E5 - - - - - - -"},
      {"kalimba", "| - - - - - - E6 - | - - - - C6 - - - | - - - - - - A5 - | - - - - D6 - - -", .3},
      {"bass", "| A2 - - A2 - - E3 - | A2 - - A2 - - E3 - | F2 - - F2 - - C3 - | G2 - - G2 - - D3 - ", .8},
      {"shaker", "x - x x - x x -", .2}, {"kick", "x - - - x - - -", .4}}, .room = .2}, .25f);
  // clang-format on
  return music;
}

}  // namespace minigames::super_saiyan
