#include "menus/training/training_sounds.h"

#include "app/audio/sounds.h"

namespace menus::training {

// clang-format off
const TrainingSounds& GetTrainingSounds() {
  using app::drop;
  using app::MakeMusic;
  using app::MakeSound;
  static const TrainingSounds sounds{
      .lockShake = MakeMusic({.name = "lock shakes", .step = .05, .parts = {
          {"triangle", "x - x x - x", .4, .03},
          {"woodblock", "C5 - G4 - C5 G4", .6, .03}}}, .4f, app::menuMusic),
      .lockOpen = MakeSound({.name = "lock opens", .step = .06, .parts = {
          {"woodblock", "G4 C5", .8},
          {"kalimba", "- - G5 C6", .8}}}, .8f),
      .lockFall = MakeSound({.name = "lock falls", .parts = {
          {.timbre = drop, .notes = "900>260", .decay = .1, .hold = .2, .glide = .2}}}, .5f),
      .liquidFilling = MakeMusic({.name = "water rises", .step = .08, .parts = {
          {.timbre = drop,
           .notes = "300>520 360>600 320>560 420>700 340>640 460>760 400>700 520>840 440>800 560>900",
           .decay = .03, .glide = .05}}}, .5f, app::menuMusic),
  };
  return sounds;
}
// clang-format on

engine::Routine PlayLock(app::IAudioEventManager& manager, double shakes, double opens) {
  const auto& sounds = GetTrainingSounds();
  {
    const PlaysWhile sound(manager, *sounds.lockShake);
    co_yield engine::Delay(shakes);
  }
  manager.Play(*sounds.lockOpen);
  co_yield engine::Delay(opens);
  manager.Play(*sounds.lockFall);
}

}  // namespace menus::training
