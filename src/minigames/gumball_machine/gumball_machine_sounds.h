// What is heard at a fair, beside a gumball machine.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::gumball_machine {

struct GumballMachineSounds {
  std::shared_ptr<app::AudioEvent> clack, crank, pop, bubble, fire, fair;
};

// clang-format off
inline const GumballMachineSounds& GetGumballMachineSounds() {
  using app::MakeSound, app::Noise;
  static const GumballMachineSounds sounds{
      .clack = MakeSound({.name = "gumball clacks", .step = .05, .parts = {{"woodblock", "E5 B5", .6, .03}}}, .3f),
      .crank = MakeSound({.name = "crank", .step = .04, .parts = {{"woodblock", "C4 E4 G4", .7, .03}, {"triangle", "- - x", .3, .1}}}, .6f),
      .pop = MakeSound({.name = "gumball falls", .step = .07, .parts = {
          {.timbre = app::drop, .notes = "300>900 - 700>300", .decay = .08, .glide = .06}, {"marimba", "- - - C5 - G4", .6}}}, .8f),
      .bubble = MakeSound({.name = "bubble", .step = .1, .parts = {
          {.timbre = app::drop, .notes = "160>620", .decay = 1, .attack = .05, .glide = .9},
          {"glockenspiel", "- - - - - C6 E6 G6 C7", .6}}, .room = .15}),
      .fire = MakeSound({.name = "fiery burp", .step = .1, .parts = {
          {.timbre = Noise(500), .notes = "x", .decay = .7, .attack = .02}, {"bassoon", "C2 . . G1", .9}, {"kick", "x"}}}, .7f),
      .fair = app::MakeMusic({.name = "fair", .step = .16, .parts = {
          {"accordion", "| G5 - E5 C5 - E5 | G5 - C6 G5 . - | F5 - D5 B4 - D5 | F5 - B5 F5 . - "
                        "| E5 - G5 C6 - B5 | A5 - F5 D5 . - | G5 - F5 E5 - D5 | C5 . . - - -", .7},
          {"glockenspiel", "| - - - - - - | - - - - - E6 | - - - - - - | - - - - - D6", .3},
          {"guitar", app::Accompany("- x x - x x",
              {"G3+C4+E4", "G3+C4+E4", "G3+B3+F4", "G3+B3+F4", "G3+C4+E4", "A3+D4+F4", "G3+B3+F4", "G3+C4+E4"}), .4},
          {"bass", "| C3 - - G2 - - | C3 - - G2 - - | D3 - - G2 - - | D3 - - G2 - - "
                   "| C3 - - G2 - - | F2 - - A2 - - | G2 - - G2 - - | C3 - - C3 - -", .8}}, .room = .15}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::gumball_machine
