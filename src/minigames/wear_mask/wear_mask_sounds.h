// What the meadow sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::wear_mask {

/// A bear on a stroll.
inline std::shared_ptr<app::AudioEvent> MeadowMusic() {
  // clang-format off
  static const auto music = app::MakeMusic({.name = "meadow", .step = .18, .parts = {
      {"clarinet", "| G4 - C5 - E5 . D5 C5  | A4 . C5 . G4 . - -  | F4 - A4 - C5 . A4 F4  | G4 . . . D5 . - - "
                   "| G4 - C5 - E5 . D5 C5  | A4 . C5 . E5 . - -  | D5 . C5 . A4 . D5 .  | C5 . . . . - - -"},
      {"guitar", app::Accompany("- - x - - - x -",
          {"G3+C4+E4", "A3+C4+E4", "A3+C4+F4", "G3+D4+F4", "G3+C4+E4", "A3+C4+E4", "A3+D4+F4", "G3+C4+E4"}), .4},
      {"bassoon", "| C3 - - - G2 - - -  | A2 - - - E3 - - -  | F2 - - - C3 - - -  | G2 - - - D3 - - - "
                  "| C3 - - - G2 - - -  | A2 - - - E3 - - -  | D3 - - - G2 - - -  | C3 - G2 - C3 - - -", .7},
      {"shaker", "| - - x - - - x x", .2}}, .room = .1});
  // clang-format on
  return music;
}

}  // namespace minigames::wear_mask
