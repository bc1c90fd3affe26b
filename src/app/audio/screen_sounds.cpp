#include "app/audio/screen_sounds.h"

namespace app {
namespace {

std::shared_ptr<AudioEvent> MakeFade(std::string name, engine::SoundGroup& group, float volume) {
  auto event = engine::Object::Make<AudioEvent>();
  event->name = std::move(name);
  event->AddComponent<AudioMixerSnapshotComponent>().snapshotTransitions = {
      {.snapshot = {{{&group, volume}}}, .duration = .4f}};
  return event;
}

/// The hero of the hub, and the pilot of a run.
engine::Timbre Hero(const char* vowels) { return {vowels, 1.4}; }

}  // namespace

const Fades& GetFades() {
  static const Fades fades{
      .gameFadeIn = MakeFade("game in", gameSounds, 1),
      .gameFadeOut = MakeFade("game out", gameSounds, 0),
      .musicMenuFadeInSnapshot = MakeFade("menu music in", menuMusic, 1),
      .musicMenuFadeOutSnapshot = MakeFade("menu music out", menuMusic, 0),
  };
  return fades;
}

// clang-format off
const FlyingItemSounds& GetFlyingItemSounds() {
  static const FlyingItemSounds sounds{
      .flyingItemAppearSFX = MakeSound({.name = "item appears", .parts = {
          {.timbre = drop, .notes = "420>760", .decay = .03, .glide = .03}}}, .5f),
      .flyingItemArriveSFX = MakeSound({.name = "item arrives", .step = .04, .parts = {
          {"kalimba", "G5 C6", 1, .1}}}, .6f),
  };
  return sounds;
}

const StageSounds& GetStageSounds() {
  static const StageSounds sounds{
      .ambianceSFX = MakeSound({.name = "wind", .parts = {
          {.timbre = Noise(900), .notes = "x", .decay = .6, .attack = .8, .hold = .6}}}, .15f),
      .loseLifeSFX = MakeSound({.name = "life lost", .step = .09, .parts = {
          {.timbre = drop, .notes = "700>220", .decay = .12, .hold = .1, .glide = .12},
          {"harp", "- G4 D4", .7}}, .room = .1}, .7f),
      .nextLevelSFX = MakeSound({.name = "next game", .step = .08, .parts = {
          {"marimba", "G4 C5 G5"},
          {"glockenspiel", "- - G6", .2, .2}}, .room = .1}, .8f),
      .showDescriptionSFX = MakeSound({.name = "card comes", .step = .08, .parts = {
          {"brush", "x", .6, .1},
          {"kalimba", "- C5 G5", 1}}, .room = .1}, .6f),
      .challengeStartMusic = MakeSound({.name = "run starts", .step = .14, .parts = {
          {"accordion", "| C5 - C5 D5 . E5 | G5 . . . - - "},
          {"guitar", "| G3+C4+E4 - - A3+D4+F4 - - | G3+C4+E4 . . . - -", .5},
          {"bass", "| C3 . - D3 . - | C3 . . . - -", .8},
          {"tambourine", "| x - - x - - | x", .3}}, .room = .15}, .6f),
      .transitionMusic = MakeSound({.name = "run goes on", .step = .14, .parts = {
          {"flute", "| G4 . C5 D5 . C5 | G5 . . . - -"},
          {"harp", "| G3+C4+E4 - - A3+D4+F4 - - | G3+C4+E4 . . . - -", .6},
          {"bass", "| C3 . - D3 . - | C3 . . . - -", .8}}, .room = .15}, .5f),
      .defeatTransitionMusic = MakeSound({.name = "run goes on all the same", .step = .2, .parts = {
          {"clarinet", "| E5 . D5 C5 . - | D5 . E5 G5 . ."},
          {"guitar", "| A3+C4+E4 - - A3+C4+F4 - - | G3+D4+F4 - - G3+C4+E4 . .", .5},
          {"bass", "| A2 . - F2 . - | G2 . - C3 . .", .8}}, .room = .15}, .5f),
      .challendEndMusic = MakeSound({.name = "run ends well", .step = .13, .parts = {
          {"xylophone", "| C5 - E5 G5 - E5 | G5 - A5 C6 . ."},
          {"accordion", "| G3+C4+E4 . . . . - | A3+C4+F4 . - G4+C5+E5 . .", .6},
          {"bass", "| C3 . - C3 . - | F2 . - C3 . .", .8},
          {"triangle", "| - - - - - - | - - - x", .3}}, .room = .15}, .6f),
      .gameOverMusic = MakeSound({.name = "run is over", .step = .26, .parts = {
          {"recorder", "| C5 . A4 F4 . - | G4 . A4 C5 . ."},
          {"strings", "| A3+C4+F4 . . . . . | G3+D4+F4 . . G3+C4+E4 . .", .3},
          {"bass", "| F2 . . . . - | G2 . . C3 . .", .7}}, .room = .2}, .5f),
  };
  return sounds;
}

const ResultSounds& GetResultSounds() {
  static const ResultSounds sounds{
      .transitionSFX = GetSounds().whoosh,
      .winMusic = GetMusic().won,
      .loseMusic = GetMusic().lost,
      .characterWinSFX = MakeSound({.name = "hero cheers", .step = .3, .parts = {
          {.timbre = Hero("iaaei"), .notes = "330>500 390>600", .decay = .05, .attack = .03,
           .hold = .25, .glide = .08, .vibrato = .015}}, .room = .05}, .8f),
      .characterLoseSFX = MakeSound({.name = "hero sighs", .step = .35, .parts = {
          {.timbre = Hero("oou"), .notes = "390>350 300>250", .decay = .08, .attack = .04,
           .hold = .25, .glide = .15}}, .room = .05}, .6f),
      .countBrainLoopSFX = MakeMusic({.name = "brains are counted", .step = .08, .parts = {
          {"xylophone", "G5 A5", 1, .05}}}, .4f, menuMusic),
      .countStarSFX = MakeSound({.name = "stars are counted", .step = .08, .parts = {
          {"glockenspiel", "G5 C6 G6", 1, .25}}, .room = .1}, .6f),
      .countDoneButtonPopSFX = MakeSound({.name = "button pops up", .parts = {
          {.timbre = drop, .notes = "300>900", .decay = .05, .glide = .04}}}, .6f),
      .countDoneButtonClickSFX = GetSounds().tap,
      .launchSfx = MakeSound({.name = "rocket starts", .step = 1, .parts = {
          {.timbre = Noise(3000), .notes = "x", .level = .3, .decay = .3, .attack = .1, .hold = .4},
          {.timbre = "flute", .notes = "C4>G4", .decay = .2, .attack = .1, .hold = .4,
           .glide = .4}}}, .4f),
      .explosionSfx = MakeSound({.name = "rocket bursts", .step = .05, .parts = {
          {.timbre = Noise(6000), .notes = "x", .level = .6, .decay = .1},
          {"glockenspiel", "- C6 G6 C7", .6, .15}}, .room = .1}, .6f),
  };
  return sounds;
}

const HubSounds& GetHubSounds() {
  static const HubSounds sounds{
      .music = GetMusic().hub,
      .transitionSFX = GetSounds().whoosh,
      .startChallengeSFX = MakeSound({.name = "challenge starts", .step = .07, .parts = {
          {"marimba", "C5 E5 G5 C6"},
          {"accordion", "- - - C5+G5 . .", .5},
          {"glockenspiel", "- - - - G6", .2, .2}}, .room = .15}),
      .collectStarSFX = GetSounds().star,
      .progressBarFilledSFX = MakeMusic({.name = "bar fills", .step = .06, .parts = {
          {"kalimba", "C5 D5 G5 A5", 1, .06}}}, .4f, menuMusic),
      .brainBarMaxSFX = GetSounds().levelUp,
      .audioNewStory = GetSounds().unlock,
      .bannerAppearSfx = MakeSound({.name = "banner comes", .step = .1, .parts = {
          {"kalimba", "G4 C5 G5"}}, .room = .1}, .7f),
      .bannerDisappeareSFX = MakeSound({.name = "banner goes", .parts = {
          {.timbre = drop, .notes = "700>380", .decay = .05, .glide = .05}}}, .5f),
  };
  return sounds;
}
// clang-format on

}  // namespace app
