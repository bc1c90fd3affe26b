#include "menus/table/table_sounds.h"

namespace menus::table {

// clang-format off
const TableSounds& GetTableSounds() {
  using app::MakeSound;
  static const TableSounds sounds{
      .scoreBoardAppearSFX = app::GetSounds().whoosh,
      .meteoriteAppearSFX = MakeSound({.name = "meteorite", .step = .06, .parts = {
          {"glockenspiel", "G6 D6 C6 G5", .6, .12},
          {.timbre = app::Noise(4000), .notes = "x", .level = .3, .decay = .2, .attack = .2,
           .hold = .1}}, .room = .1}, .4f),
      .meteoriteCrashSFX = MakeSound({.name = "meteorite lands", .step = .05, .parts = {
          {"kick", "x"},
          {"glockenspiel", "- G5 D6", .5, .2}}, .room = .1}, .7f),
      .levelUpSFX = MakeSound({.name = "gem levels up", .step = .06, .parts = {
          {"kalimba", "G5 C6", 1, .1},
          {"glockenspiel", "- - G6", .3, .2}}}, .7f),
      .lineCompleteSFX = app::GetSounds().levelUp,
  };
  return sounds;
}
// clang-format on

}  // namespace menus::table
