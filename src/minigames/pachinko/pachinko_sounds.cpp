#include "minigames/pachinko/pachinko_sounds.h"

namespace minigames::pachinko {

const PachinkoSounds& GetPachinkoSounds() {
  // clang-format off
  static const PachinkoSounds sounds{
      .touch = app::MakeSound({.name = "pachinko touch", .parts = {{"marimba", "C5"}}}, .6f),
      .brush = app::MakeSound({.name = "pachinko brush", .parts = {
          {.timbre = app::Noise(2500), .notes = "x", .decay = .06}}}, .25f),
      .platform = app::MakeSound({.name = "pachinko platform", .step = .05, .parts = {
          {"woodblock", "G4 C5"}}}, .6f),
      .right = app::MakeSound({.name = "pachinko right", .step = .085, .parts = {
          {"xylophone", "C5 E5 G5 C6"}, {"glockenspiel", "- - - C6"}}, .room = .1}),
      .wrong = app::MakeSound({.name = "pachinko wrong", .step = .17, .parts = {
          {"bassoon", "G3 E3 . -"}}}, .7f),
      .music = app::MakeMusic({.name = "pachinko music", .step = .17, .parts = {
          {"kalimba", "| C5 - E5 - G5 - E5 - | D5 - F5 - A5 - F5 - | C5 - E5 - G5 - C6 - | B4 - D5 - G5 - - -"},
          {"bass", "| C3 . . - G2 . . - | D3 . . - A2 . . - | C3 . . - E3 . . - | G2 . . - G2 . . -", .8},
          {"shaker", "x - x x", .3}}, .room = .1}),
  };
  // clang-format on
  return sounds;
}

}  // namespace minigames::pachinko
