// What a night at the club sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::bouncer {

struct BouncerSounds {
  std::shared_ptr<app::AudioEvent> win, loseEnter, loseOut, enter, out, doorOpen, doorClose, disco;
};

// clang-format off
inline const BouncerSounds& GetBouncerSounds() {
  using app::MakeSound, app::Noise;
  static const BouncerSounds sounds{
      // A mammoth trumpets, and all dance.
      .win = MakeSound({.name = "club wins", .step = .1, .parts = {
          {"bassoon", "C4 - G4 . - C5 . . .", .9},
          {"xylophone", "- - - C5 E5 G5 C6 - G6", .5},
          {"kick", "x - x - x - x - x", .6}}, .room = .1}),
      // Somebody meets the door, and his helmet goes on alone.
      .loseEnter = MakeSound({.name = "into the door", .step = .12, .parts = {
          {"kick", "x", 1}, {.timbre = Noise(900), .notes = "x", .decay = .12},
          {"woodblock", "- - - G4 - E4 - C4 C4", .6},
          {"bassoon", "- - - - - - D3 A2 .", .6}}}, .8f),
      .loseOut = MakeSound({.name = "oh, a guest", .step = .17, .parts = {
          {"bassoon", "G3 F3 D3 . .", .9}, {"clarinet", "D4 C4 A3 . .", .4}}}, .7f),
      .enter = MakeSound({.name = "in you go", .step = .06, .parts = {
          {.timbre = app::drop, .notes = "300>1100", .decay = .16, .glide = .15},
          {"xylophone", "- C5 G5", .5}}}, .6f),
      // It escapes him as he takes off.
      .out = MakeSound({.name = "off you go", .step = .07, .parts = {
          {.timbre = app::drop, .notes = "240>90 - 200>80", .decay = .12, .glide = .1},
          {.timbre = Noise(1500), .notes = "x x", .level = .4, .decay = .1}}}, .6f),
      .doorOpen = MakeSound({.name = "door opens", .step = .07, .parts = {
          {.timbre = Noise(2400), .notes = "x", .level = .4, .decay = .12, .attack = .04},
          {"glockenspiel", "G5 C6", .4}}}, .4f),
      .doorClose = MakeSound({.name = "door closes", .parts = {
          {"kick", "x", .8}, {.timbre = Noise(700), .notes = "x", .level = .5, .decay = .06}}}, .35f),
      .disco = app::MakeMusic({.name = "igloo disco", .step = .125, .parts = {
          {"marimba", "| D5 - - F5 - - A5 - | G5 - F5 - D5 - C5 - | D5 - - F5 - - A5 - | C6 - A5 - G5 - - - "
                      "| F5 - - A5 - - C6 - | A5 - G5 - F5 - G5 - | A5 - F5 - D5 - C5 - | D5 - - - D5 - - -", .8},
          {"bass", "| D3 - D4 - D3 - D4 - | D3 - D4 - D3 - D4 - | D3 - D4 - D3 - D4 - | C3 - C4 - C3 - C4 - "
                   "| F2 - F3 - F2 - F3 - | F2 - F3 - F2 - F3 - | G2 - G3 - A2 - A3 - | D3 - D4 - D3 - A2 -", .8},
          {"kick", "x - - - x - - -", .5}, {"shaker", "- - x - - - x x", .3}}, .room = .1}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::bouncer
