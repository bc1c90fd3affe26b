// What a dairy sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::milk_factory {

struct MilkFactorySounds {
  std::shared_ptr<app::AudioEvent> clink, horn, splash, belt;
};

// clang-format off
inline const MilkFactorySounds& GetMilkFactorySounds() {
  using app::MakeSound, app::Noise;
  static const MilkFactorySounds sounds{
      .clink = MakeSound({.name = "bottles", .step = .04, .parts = {
          {"triangle", "x - x x", .4, .06}, {"glockenspiel", "E7 - B6 G7", .4, .05}, {"woodblock", "D4", .6, .04}}}, .5f),
      .horn = MakeSound({.name = "van leaves", .step = .14, .parts = {{"accordion", "G4+C5 - G4+C5 . .", 1}}}, .8f),
      .splash = MakeSound({.name = "milk floods", .step = .07, .parts = {
          {.timbre = Noise(2200), .notes = "x", .decay = .4, .attack = .01},
          {.timbre = app::drop, .notes = "- 500>200 - 300>600 240>420", .decay = .1, .glide = .08}}}, .7f),
      .belt = app::MakeMusic({.name = "on the belt", .step = .18, .parts = {
          {"xylophone", "| C5 E5 G5 E5 C5 E5 G5 - | D5 F5 A5 F5 D5 F5 A5 - | E5 G5 C6 G5 E5 G5 C6 - | D5 G5 B5 G5 D5 - - - "
                        "| C5 E5 G5 E5 C5 E5 G5 - | A5 F5 D5 F5 A5 - F5 - | G5 E5 D5 B4 D5 - G5 - | C5 - - - C5 - - -"},
          {"clarinet", "| - - - - - - - G4 | A4 . . . - - - - | G4 . . . - - - - | G4 . . . - - - -", .4},
          {"bass", "| C3 - G2 - C3 - G2 - | D3 - A2 - D3 - A2 - | C3 - G2 - C3 - G2 - | G2 - D3 - G2 - D3 - ", .8},
          {"brush", "x - x - x - x x", .3}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::milk_factory
