// What a detective's day sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::identify_suspect {

inline const std::shared_ptr<app::AudioEvent>& GetSleuthMusic() {
  // clang-format off
  static const auto music = app::MakeMusic({.name = "sleuth", .step = .2, .parts = {
      {"clarinet", "| D4 - F4 - A4 . G4 - | F4 - D4 - . - - - | D4 - F4 - A4 . C5 - | A4 . . . - - - - "
                   "| G4 - F4 - G4 . A4 - | F4 - D4 - . - - - | E4 - F4 - E4 . C4 - | D4 . . . - - - -"},
      {"bass", "| D3 - A2 - D3 - A2 - | D3 - A2 - F2 - A2 - | D3 - A2 - D3 - A2 - | A2 - E2 - A2 - C3 - "
               "| G2 - D3 - G2 - D3 - | D3 - A2 - D3 - A2 - | A2 - E3 - A2 - E3 - | D3 - A2 - D3 - - -", .8},
      {"brush", "- x - x - x - x", .3}, {"xylophone", "| - - - - - - - - | - - - - - A5 F5 D5", .3}}, .room = .15}, .25f);
  // clang-format on
  return music;
}

}  // namespace minigames::identify_suspect
