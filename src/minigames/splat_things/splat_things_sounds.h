// What is heard when jellies have a party.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::splat_things {

struct SplatThingsSounds {
  std::shared_ptr<app::AudioEvent> splosh, scream, lose, victory, theme, guests;
};

// clang-format off
inline const SplatThingsSounds& GetSplatThingsSounds() {
  using app::MakeSound, app::Noise;
  static const SplatThingsSounds sounds{
      .splosh = MakeSound({.name = "splosh", .step = .04, .parts = {
          {.timbre = Noise(1400), .notes = "x", .decay = .12, .attack = .005},
          {.timbre = app::drop, .notes = "- 420>160 300>700 520>900", .decay = .08, .glide = .06}, {"kick", "x", .5}}}, .6f),
      .scream = app::MakeChoice({
          {.name = "eek", .parts = {{.timbre = {"iii", 1.6}, .notes = "620>980", .decay = .1, .attack = .02, .hold = .3, .glide = .25}}},
          {.name = "ooh", .parts = {{.timbre = {"uuu", 1.5}, .notes = "520>820", .decay = .1, .attack = .02, .hold = .3, .glide = .25}}}}, .4f),
      .lose = MakeSound({.name = "party is over", .step = .17, .parts = {
          {"accordion", "E5 D5 C5 A4 . ."}, {"bassoon", "- - - A3 D3 .", .8}}}, .7f),
      .victory = MakeSound({.name = "party goes on", .step = .09, .parts = {
          {"marimba", "C5 E5 G5 C6 G5 C6 . ."}, {"tambourine", "x - x - x x - -", .4},
          {"glockenspiel", "- - - - - C6+G6 . .", .5}}, .room = .1}),
      .theme = app::MakeMusic({.name = "jelly dance", .step = .16, .parts = {
          {"marimba", "| C5 - E5 - G5 - E5 G5 | A5 - F5 - C5 - F5 A5 | G5 - D5 - B4 - D5 G5 | E5 - C5 - G4 - - - "
                      "| C5 - E5 - G5 - E5 G5 | A5 - F5 - C5 - F5 A5 | G5 - A5 - B5 - G5 - | C6 - - - C5 - - -"},
          {"xylophone", "| - - - C6 - - - C6 | - - - C6 - - - C6 | - - - B5 - - - B5 | - - - - G5 A5 B5 -", .3},
          {"bass", "| C3 - - C3 G2 - - - | F2 - - F2 C3 - - - | G2 - - G2 D3 - - - | C3 - - C3 G2 - - - "
                   "| C3 - - C3 G2 - - - | F2 - - F2 C3 - - - | G2 - - G2 D3 - - - | C3 - - - C3 - - -", .8},
          {"shaker", "| x - x x x - x x", .2}, {"kick", "| x - - - x - - -", .5}}, .room = .1}, .25f),
      .guests = app::MakeMusic({.name = "guests", .step = .8, .parts = {
          {.timbre = Noise(1100), .notes = "x x x x x x", .decay = .9, .attack = .6, .hold = .3}}}, .06f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::splat_things
