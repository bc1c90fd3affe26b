#include "app/audio/sounds.h"

#include <deque>
#include <map>

namespace app {
namespace {

const engine::SoundClip* Keep(engine::SoundRecipe recipe) {
  static std::deque<engine::SoundClip> clips;  // as long as the program
  const engine::SoundClip& clip = clips.emplace_back(std::move(recipe));
  if (!clip.Recipe().loops) engine::soundDevice.Prepare(clip);
  return &clip;
}

std::shared_ptr<AudioEvent> MakeEvent(std::string name, float volume) {
  auto event = engine::Object::Make<AudioEvent>();
  event->name = std::move(name);
  event->AddComponent<AudioSourceSettings>().volume = volume;
  return event;
}

}  // namespace

std::shared_ptr<AudioEvent> MakeSound(engine::SoundRecipe recipe, float volume) {
  auto event = MakeEvent(recipe.name, volume);
  event->AddComponent<AudioClipComponent>().audioClip = Keep(std::move(recipe));
  return event;
}

std::shared_ptr<AudioEvent> MakeChoice(std::vector<engine::SoundRecipe> recipes, float volume) {
  auto event = MakeEvent(recipes.at(0).name, volume);
  auto& choice = event->AddComponent<RandomAudioClipComponent>();
  for (auto& recipe : recipes) choice.audioClips.push_back(Keep(std::move(recipe)));
  return event;
}

std::shared_ptr<AudioEvent> MakeMusic(engine::SoundRecipe recipe, float volume,
                                      engine::SoundGroup& group) {
  recipe.loops = true;
  auto event = MakeSound(std::move(recipe), volume);
  auto& settings = *event->GetComponent<AudioSourceSettings>();
  settings.loop = true;
  settings.output = &group;
  return event;
}

engine::Timbre Noise(double hertz) { return {{-hertz, 1, 1}}; }
const engine::Timbre drop{{1, 1, 1}, {2, .15, .6}, {-3000, .15, .19}};

// clang-format off
const Sounds& GetSounds() {
  static const Sounds sounds{
      .tap = MakeSound({.name = "tap", .step = .4, .parts = {
          {"kalimba", "C6", 1, .1},
          {.timbre = drop, .notes = "420>880", .level = .3, .decay = .012, .glide = .016}}}, .7f),
      .back = MakeSound({.name = "back", .step = .07, .parts = {
          {"kalimba", "G5 C5", 1, .09}}}, .5f),
      .right = MakeChoice({
          {.name = "right", .step = .085, .parts = {
              {"marimba", "C5 E5 G5 C6"},
              {"glockenspiel", "- - - C7", .25, .2}}, .room = .1},
          {.name = "right 2", .step = .085, .parts = {
              {"marimba", "G4 C5 D5 G5"},
              {"glockenspiel", "- - - G6", .25, .2}}, .room = .1},
          {.name = "right 3", .step = .085, .parts = {
              {"marimba", "E5 G5 - C6+G6"},
              {"glockenspiel", "- - - - C7", .25, .2}}, .room = .1}}),
      .wrong = MakeSound({.name = "wrong", .step = .17, .parts = {
          {.timbre = "flute", .notes = "G4 E4>D4 .", .decay = .25, .hold = .2, .glide = .1},
          {"harp", "G3 D3", .6}}, .room = .1}, .7f),
      .tick = MakeSound({.name = "tick", .step = .4, .parts = {
          {"woodblock", "x", .4},
          {"marimba", "G5", 1, .1}}}, .8f),
      .star = MakeSound({.name = "star", .step = .07, .parts = {
          {"glockenspiel", "G5 D6 G6", 1, .3},
          {"triangle", "- - x", .2}}, .room = .1}, .7f),
      .brain = MakeSound({.name = "brain", .step = .05, .parts = {
          {.timbre = drop, .notes = "300>620", .decay = .035, .glide = .03},
          {"kalimba", "- G5", .6, .1}}}, .7f),
      .levelUp = MakeSound({.name = "level up", .step = .11, .parts = {
          {"accordion", "G4 - G4 C5 - D5 G4+C5+G5 . . . . .", .7},
          {"xylophone", "G5 - G5 C6 - D6 G6", .8},
          {"glockenspiel", "- - - - - - C7 - G6 - C7", .3},
          {"tambourine", "- - - - - - x", .4}}, .room = .15}),
      .lock = MakeSound({.name = "lock", .step = .06, .parts = {
          {"woodblock", "C5 G4", .8},
          {"kalimba", "- - D5 A5", .8}}}, .9f),
      .card = MakeSound({.name = "card", .step = .05, .parts = {
          {"brush", "x", 1, .08},
          {"woodblock", "- x", .3, .03}}}, .9f),
      .whoosh = MakeSound({.name = "whoosh", .parts = {
          {.timbre = Noise(2500), .notes = "x", .decay = .12, .attack = .2, .hold = .1},
          {.timbre = Noise(8000), .notes = "x", .level = .5, .decay = .06, .attack = .25}}}, .3f),
      .rocket = MakeSound({.name = "rocket", .step = 1, .parts = {
          {.timbre = Noise(5000), .notes = "x", .level = .2, .decay = .25, .attack = .15, .hold = .2},
          {.timbre = "flute", .notes = "C4>C6", .level = .6, .decay = .2, .attack = .1, .hold = .4,
           .glide = .35}}}, .5f),
      .splat = MakeSound({.name = "splat", .parts = {
          {.timbre = Noise(12000), .notes = "x", .level = .35, .decay = .05},
          {.timbre = drop, .notes = "520>260", .decay = .06, .glide = .05}}}, .5f),
      .notice = MakeSound({.name = "notice", .step = .12, .parts = {
          {"marimba", "G5 C6"}}, .room = .1}, .6f),
      .unlock = MakeSound({.name = "unlock", .step = .06, .parts = {
          {"kalimba", "C5 D5 G5 A5 C6 D6 G6"},
          {"glockenspiel", "- - - - - - G6 - - C7", .4},
          {"triangle", "- - - - - - x", .3}}, .room = .15}),
      .count = MakeSound({.name = "count", .parts = {
          {"xylophone", "C6", 1, .04}}}, .7f),
  };
  return sounds;
}

const Calls& GetCalls(int value) {
  static const std::vector<double> pitches{523, 466, 415, 370, 330, 294, 262, 233, 208};
  static std::map<int, Calls> made;
  if (auto found = made.find(value); found != made.end()) return found->second;
  const double hertz = pitches.at(value - 1), mouth = 1.15 + hertz / 1400;
  // Each tone glides from one part of the critter's own pitch to another.
  auto say = [&](const char* what, float volume, const char* vowels, double seconds, double glide,
                 std::vector<std::pair<double, double>> tones, double vibrato = .005) {
    std::string notes;
    for (auto& [from, to] : tones)
      notes += std::to_string(hertz * from) + ">" + std::to_string(hertz * to) + " ";
    return MakeSound({
        .name = "critter " + std::to_string(value) + " " + what, .step = seconds + .04, .parts = {
            {.timbre = {vowels, mouth}, .notes = notes, .decay = .05, .attack = .03, .hold = seconds,
             .glide = glide, .vibrato = vibrato}}, .room = .05}, volume);
  };
  return made[value] = {
      .oh = say("oh", .7f, "oou", .2, .08, {{1.25, .95}}),
      .yay = say("yay", .8f, "iaaei", .35, .08, {{.9, 1.5}}, .015),
      .hm = say("hm", .5f, "mmm", .25, .3, {{.85, 1.5}}),
      .wee = say("wee", .7f, "uiii", .5, .15, {{.8, 1.8}}, .025),
      .ohNo = say("oh no", .7f, "oou", .16, .1, {{1.2, 1.1}, {.9, .75}}),
      .hey = say("hey", .9f, "haei", .22, .06, {{.95, 1.3}})};
}
// clang-format on

}  // namespace app
