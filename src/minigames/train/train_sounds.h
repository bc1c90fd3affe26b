// What a toy railway sounds like.
#pragma once

#include "app/audio/sounds.h"

namespace minigames::train {

struct TrainSounds {
  std::shared_ptr<app::AudioEvent> inputDown, ambiance, trainMove, win, lose, countWagon,
      removeRoof, countPeople, music;
};

// clang-format off
inline const TrainSounds& GetTrainSounds() {
  using app::MakeSound, app::Noise;
  static const TrainSounds sounds{
      // A wheel with digits clacks on.
      .inputDown = MakeSound({.name = "counter clacks", .step = .03, .parts = {
          {"woodblock", "G5 C6", .6, .02}}}, .25f),
      // Afternoon in the children's room: air, and a clock that ticks.
      .ambiance = app::MakeMusic({.name = "afternoon", .step = .5, .parts = {
          {.timbre = Noise(700), .notes = "x . . . x . . .", .level = .7, .decay = 1.5, .attack = 1},
          {"woodblock", "C6 A5 C6 A5 C6 A5 C6 A5", .25, .02}}}, .08f),
      // Wooden wheels over the joints of wooden rails, and a little steam.
      .trainMove = app::MakeMusic({.name = "toy train", .step = .11, .parts = {
          {"woodblock", "| G3 D3 - - G3 D3 - -", .9, .04},
          {.timbre = Noise(4500), .notes = "| x - x - x - x -", .level = .5, .decay = .05, .attack = .01}}}, .35f),
      .win = MakeSound({.name = "all are here", .step = .09, .parts = {
          {"recorder", "G5 - G5 C6 . . E6 . .", .8},
          {"glockenspiel", "C6 E6 G6 C7 - G6 C7 . .", .8},
          {"accordion", "C4+E4+G4 . . . . . . . .", .5},
          {"tambourine", "x - x x - - x", .4}}, .room = .1}),
      // Skittles, and a whistle that runs out of steam.
      .lose = MakeSound({.name = "skittles", .step = .055, .parts = {
          {"woodblock", "C4 G4 D4 A4 - C5 G4 - D4 - C4 - - G3", 1, .05},
          {"marimba", "G4 - C5 - D4 - A4 - G4 - - C4", .6, .06},
          {.timbre = "recorder", .notes = "G5>G4", .level = .8, .decay = .2, .attack = .03, .hold = .5, .glide = .6}}}, .8f),
      .countWagon = MakeSound({.name = "station bell", .step = .05, .parts = {
          {"glockenspiel", "G5 C6", 1, .3},
          {.timbre = app::drop, .notes = "200>420", .level = .7, .decay = .06, .glide = .05}}}, .5f),
      .removeRoof = MakeSound({.name = "lid off", .step = .08, .parts = {
          {.timbre = app::drop, .notes = "140>520", .decay = .1, .glide = .08},
          {.timbre = Noise(3500), .notes = "- x", .level = .6, .decay = .25, .attack = .15, .hold = .2},
          {"xylophone", "- C5 D5 G5 A5 C6", .5}}}, .7f),
      .countPeople = MakeSound({.name = "heads counted", .parts = {
          {"marimba", "C5+G5", 1, .12}}}, .55f),
      // It rolls along.
      .music = app::MakeMusic({.name = "toy railway", .step = .15, .parts = {
          {"clarinet", "| G4 . C5 . E5 . C5 .  | D5 . C5 . A4 . - -  | F4 . A4 . C5 . A4 .  | G4 . . . - - - - "
                       "| G4 . C5 . E5 . G5 .  | A5 . G5 . E5 . - -  | D5 . E5 . D5 . G4 .  | C5 . . . - - - -"},
          {"guitar", app::Accompany("- x - x - x - x",
              {"G3+C4+E4", "A3+C4+F4", "A3+C4+F4", "G3+C4+E4", "G3+C4+E4", "A3+C4+F4", "G3+D4+F4", "G3+C4+E4"}), .35},
          {"bass", "| C3 . - - G2 . - -  | F2 . - - C3 . - -  | F2 . - - A2 . - -  | C3 . - - G2 . - - "
                   "| C3 . - - G2 . - -  | F2 . - - A2 . - -  | G2 . - - D3 . - -  | C3 . - G2 C3 . - -", .8},
          {"brush", "| x - x x x - x x", .35}}, .room = .1}),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::train
