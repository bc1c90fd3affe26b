// What a quest sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::warrior_adventure {

struct WarriorAdventureSounds {
  std::shared_ptr<app::AudioEvent> walk, win, air, lose, draw, touchItem, coin, quest;
};

// clang-format off
inline const WarriorAdventureSounds& GetWarriorAdventureSounds() {
  using app::MakeSound, app::Noise;
  static const WarriorAdventureSounds sounds{
      .walk = app::MakeMusic({.name = "small steps", .step = .12, .parts = {
          {"woodblock", "C5 - G4 -", .7, .04},
          {.timbre = Noise(3000), .notes = "x - x -", .level = .3, .decay = .03}}}, .35f),
      .win = MakeSound({.name = "quest won", .step = .1, .parts = {
          {"recorder", "- - C5 E5 G5 - E5 G5 C6 . . .", .8}, {"tambourine", "- - x - x - x x x", .4}}, .room = .1}),
      // Air leaves a dragon in a hurry.
      .air = MakeSound({.name = "balloon escapes", .step = .07, .parts = {
          {"woodblock", "C6", .6, .03},
          {"bassoon", "- - C3 D3 C3 E3 C3 G3 D3 C4 G3 D4", .9},
          {.timbre = Noise(5000), .notes = "- x . . . . . . . . .", .level = .5, .decay = .7, .attack = .02}}}, .5f),
      .lose = MakeSound({.name = "pan falls", .step = .1, .parts = {
          {"triangle", "x - - x - x x", .5, .1}, {"woodblock", "D4 - - C4 - A3 A3", .6, .05},
          {"bassoon", "- - - - - - - - G3 . E3 . .", .7}}}, .7f),
      .draw = MakeSound({.name = "crayon", .parts = {
          {.timbre = Noise(4200), .notes = "x", .decay = .12, .attack = .04}}}, .4f),
      .touchItem = MakeSound({.name = "on the way", .step = .05, .parts = {{"marimba", "G4 C5", .8, .1}}}, .5f),
      .coin = MakeSound({.name = "coin", .step = .07, .parts = {{"glockenspiel", "C6 G6 .", .8}}}, .7f),
      .quest = app::MakeMusic({.name = "quest", .step = .17, .parts = {
          {"clarinet", "| G4 . C5 D5 E5 . C5 . | D5 . E5 D5 C5 . A4 . | G4 . C5 D5 E5 . G5 . | F5 E5 D5 . C5 . - -"},
          {"guitar", app::Accompany("- - x - - - x -", {"E4+G4+C5", "D4+F4+A4", "E4+G4+C5", "D4+G4+B4"}), .4},
          {"bass", "| C3 - - - G2 - - - | D3 - - - A2 - - - | C3 - - - G2 - - - | G2 - - - C3 - - -", .8},
          {"shaker", "x - x x", .25}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::warrior_adventure
