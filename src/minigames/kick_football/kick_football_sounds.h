// What a stadium sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::kick_football {

struct KickFootballSounds {
  std::shared_ptr<app::AudioEvent> crowd, aim, kick, air, gasp, glass, giggle, fadeIn, fadeOut,
      march;
};

// clang-format off
inline const KickFootballSounds& GetKickFootballSounds() {
  using app::MakeSound, app::Noise;
  static const KickFootballSounds sounds{
      // Many voices at once are a murmur that swells.
      .crowd = app::MakeMusic({.name = "crowd", .step = .9, .parts = {
          {.timbre = Noise(900), .notes = "x x x x x x x x", .decay = 1, .attack = .7, .hold = .4},
          {.timbre = Noise(2200), .notes = "- x - - x - x -", .level = .4, .decay = .7, .attack = .6}}}, .1f),
      // Twice a second, as long as the round lasts.
      .aim = MakeSound({.name = "aim", .parts = {
          {"woodblock", "x", .4}, {"marimba", "G5", 1, .1}}}, .3f),
      .kick = MakeSound({.name = "kick", .parts = {
          {.timbre = app::drop, .notes = "190>70", .decay = .07, .glide = .05},
          {"kick", "x"}, {"woodblock", "G3", .3, .03}}}),
      .air = MakeSound({.name = "air", .parts = {
          {.timbre = "flute", .notes = "G4>G5", .decay = .3, .attack = .2, .hold = .9, .glide = .9},
          {.timbre = Noise(3000), .notes = "x", .level = .4, .decay = .3, .attack = .5, .hold = .5}}}, .35f),
      // The net, and everybody's breath.
      .gasp = MakeSound({.name = "gasp", .step = .06, .parts = {
          {.timbre = Noise(7000), .notes = "x - x", .level = .7, .decay = .06, .attack = .01},
          {.timbre = Noise(1600), .notes = "- x", .decay = .15, .attack = .2}}}, .5f),
      .glass = MakeSound({.name = "glass", .step = .035, .parts = {
          {"triangle", "x - x - - x", .5, .12},
          {"glockenspiel", "C7+G7 A6 D7 G6 - C7 A6", 1, .08},
          {.timbre = Noise(10000), .notes = "x", .level = .6, .decay = .05}}}, .6f),
      .giggle = MakeSound({.name = "giggle", .step = .13, .parts = {
          {.timbre = {"ihihi", 1.5}, .notes = "560>500 600>520 560>480 500>420", .decay = .04, .attack = .02,
           .hold = .05, .glide = .06}}, .room = .05}, .5f),
      .fadeIn = MakeSound({.name = "fade in", .parts = {
          {.timbre = Noise(3000), .notes = "x", .decay = .15, .attack = .01}}}, .3f),
      .fadeOut = MakeSound({.name = "fade out", .parts = {
          {.timbre = Noise(2500), .notes = "x", .decay = .1, .attack = .8}}}, .3f),
      // The fans sing and clap.
      .march = app::MakeMusic({.name = "march", .step = .17, .parts = {
          {"recorder", "| G4 . C5 . C5 D5 E5 .  | D5 . C5 . A4 . - -  | F4 . A4 . C5 . D5 C5  | G4 . . . - - - - "
                       "| G4 . C5 . C5 D5 E5 .  | G5 . E5 . D5 . - -  | D5 . E5 D5 C5 . A4 .  | C5 . . . - - - -"},
          {"accordion", app::Accompany("- - x - - - x -",
              {"G3+C4+E4", "A3+C4+E4", "A3+C4+F4", "G3+C4+E4", "G3+C4+E4", "G3+D4+F4", "A3+D4+F4", "G3+C4+E4"}), .35},
          {"bass", "| C3 . - - G2 . - -  | A2 . - - E3 . - -  | F2 . - - C3 . - -  | C3 . - - G2 . - - "
                   "| C3 . - - G2 . - -  | G2 . - - D3 . - -  | D3 . - - F2 . - -  | C3 . G2 . C3 . - -", .8},
          {"brush", "| - - - - - - - -  | - - - - - - - -  | - - - - - - - -  | - - x - x - x x", .5},
          {"kick", "| x - - - x - - -", .6},
          {"tambourine", "| - - x - - - x -", .2}}, .room = .12}),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::kick_football
