// What is heard in a tree house.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::calendar {

struct CalendarSounds {
  std::shared_ptr<app::AudioEvent> tear, win, lose, jungle, siesta;
};

// clang-format off
inline const CalendarSounds& GetCalendarSounds() {
  using app::MakeSound, app::Noise;
  static const CalendarSounds sounds{
      .tear = MakeSound({.name = "sheet torn off", .step = .03, .parts = {
          {.timbre = Noise(6500), .notes = "x x x x", .decay = .04, .attack = .01}}}, .6f),
      .win = MakeSound({.name = "the day has come", .step = .1, .parts = {
          {"marimba", "G4 C5 E5 G5 E5 G5 C6 ."}, {"tambourine", "x - x - x x x -", .4}, {"flute", "- - - - C6 E6 G6 .", .6}}, .room = .1}),
      .lose = MakeSound({.name = "overslept", .step = .2, .parts = {
          {"triangle", "x x x", .5, .1}, {"bassoon", "- - G3 E3 C3 .", .8}}}, .7f),
      .jungle = app::MakeMusic({.name = "jungle", .step = .6, .parts = {
          {.timbre = Noise(1800), .notes = "x x x x x x", .decay = .7, .attack = .5, .hold = .2},
          {"recorder", "- E6 - - G6 E6", .15, .08}}}, .07f),
      .siesta = app::MakeMusic({.name = "siesta", .step = .21, .parts = {
          {"guitar", "| C4 - E4 G4 - E4 C5 - | A3 - E4 A4 - E4 C5 - | F3 - C4 A4 - C4 F4 - | G3 - D4 B4 - D4 G4 - "},
          {"flute", "| E5 . . G5 . . - - | E5 . . C5 . . - - | A5 . . G5 . F5 - - | G5 . . . . . - - "
                    "| E5 . . G5 . . - - | A5 . . E5 . . - - | F5 . E5 D5 . B4 - - | C5 . . . . . - -", .5},
          {"bass", "| C3 - - - G2 - - - | A2 - - - E2 - - - | F2 - - - C3 - - - | G2 - - - D3 - - - ", .7},
          {"shaker", "x - x x - x x -", .2}}, .room = .12}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::calendar
