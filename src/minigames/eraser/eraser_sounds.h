#pragma once

#include "app/audio/sounds.h"

namespace minigames::eraser {

struct EraserSounds {
  std::shared_ptr<app::AudioEvent> rub, rubBack, write, playRoom;
};

inline const EraserSounds& GetEraserSounds() {
  const auto stroke = [](std::string name, double hertz, std::string notes) {
    return app::MakeSound({.name = std::move(name),
                           .step = .12,
                           .parts = {{.timbre = app::Noise(hertz),
                                      .notes = std::move(notes),
                                      .decay = .08,
                                      .attack = .03}}},
                          .22f);
  };
  static const EraserSounds sounds{
      .rub = stroke("rub", 3600, "x"),
      .rubBack = stroke("rub back", 2900, "x"),
      .write = stroke("write", 5200, "x x"),
      // A skipping tune, as somebody hums who tidies up.
      .playRoom = app::MakeMusic(
          {.name = "play room",
           .step = .17,
           .parts =
               {{"clarinet",
                 "| G4 . E4 - C4 - E4 - | G4 - A4 G4 E4 . - - | F4 . D4 - B3 - D4 - | F4 - G4 F4 "
                 "D4 . - - "
                 "| G4 . E4 - C4 - E4 - | G4 - A4 B4 C5 . - - | A4 - F4 - G4 - B3 - | C4 . . . - - "
                 "- -"},
                {"kalimba", app::Accompany("- x - x - x - x", {"E4+G4", "E4+G4", "D4+F4", "D4+F4"}),
                 .4},
                {"bass",
                 "| C3 . - - G2 . - - | C3 . - - E3 . - - | G2 . - - D3 . - - | G2 . - - B2 . - -",
                 .7}},
           .room = .1}),
  };
  return sounds;
}

}  // namespace minigames::eraser
