// What a bowl of soup sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::crossy_ramen {

struct CrossyRamenSounds {
  std::shared_ptr<app::AudioEvent> simmer, jump, win, lose, market;
};

// clang-format off
inline const CrossyRamenSounds& GetCrossyRamenSounds() {
  using app::MakeSound, app::Noise;
  static const CrossyRamenSounds sounds{
      .simmer = app::MakeMusic({.name = "simmer", .step = .27, .parts = {
          {.timbre = app::drop, .notes = "260>380 - 320>460 - - 240>340 - 380>520", .decay = .05, .glide = .05},
          {.timbre = Noise(700), .notes = "x x x x x x x x", .level = .4, .decay = .35, .attack = .1}}}, .08f),
      .jump = MakeSound({.name = "hop", .parts = {
          {.timbre = app::drop, .notes = "340>760", .decay = .07, .glide = .09}, {"woodblock", "G4", .3, .04}}}, .6f),
      .win = MakeSound({.name = "across", .step = .1, .parts = {
          {"flute", "D5 G5 A5 D6 . ."}, {"marimba", "- - - D5 G5 D6", .6}}, .room = .1}),
      .lose = MakeSound({.name = "into the soup", .step = .08, .parts = {
          {.timbre = Noise(1800), .notes = "- x", .decay = .25, .attack = .01},
          {.timbre = app::drop, .notes = "600>180 - - 240>420 300>520", .decay = .1, .glide = .08}}}, .8f),
      .market = app::MakeMusic({.name = "noodle stand", .step = .17, .parts = {
          {"flute", "| D5 . G5 . A5 . G5 - | D6 . B5 . A5 . - - | G5 . A5 . B5 . A5 G5 | D5 . . . - - - - "
                    "| D5 . G5 . A5 . G5 - | D6 . B5 . D6 . - - | B5 . A5 . G5 . D5 . | G5 . . . - - - -"},
          {"harp", app::Accompany("x - x - x - x -",
              {"G3+D4", "D4+G4", "G3+D4", "A3+D4", "G3+D4", "D4+G4", "A3+D4", "G3+D4"}), .4},
          {"bass", "| G2 - - - D3 - - - | G2 - - - D3 - - - | G2 - - - E3 - - - | D3 - - - A2 - - - "
                   "| G2 - - - D3 - - - | G2 - - - D3 - - - | A2 - - - D3 - - - | G2 - - - G2 - - -", .7},
          {"woodblock", "| x - - x - - x -", .3}}, .room = .12}, .25f),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::crossy_ramen
