#include "minigames/framework/sounds.h"

#include <deque>

namespace minigames::framework {

namespace timbres {
const engine::Timbre drop{{1, 1, 1}, {2, .15, .6}, {-3000, .15, .19}}, brush{{-12000, 1, 1}};
const engine::Timbre marimba{{1, 1, 1}, {4, .22, .3}, {9.9, .05, .12}, {-4000, .08, .05}};
const engine::Timbre bell{{1, 1, 1}, {2.76, .28, .5}, {5.4, .12, .25}};
const engine::Timbre soft{{1, 1, 1}, {2, .35, .7}, {3, .18, .5}, {5, .05, .3}};
const engine::Timbre drum{{1, 1, 1}, {1.59, .45, .6}, {2.14, .25, .45}, {-3000, .3, .15}};
}  // namespace timbres

std::shared_ptr<app::AudioEvent> MakeSound(engine::SoundRecipe recipe, float volume) {
  static std::deque<engine::SoundClip> clips;  // as long as the program
  auto event = engine::Object::Make<app::AudioEvent>();
  event->name = recipe.name;
  auto& settings = event->AddComponent<app::AudioSourceSettings>();
  settings.volume = volume;
  settings.loop = recipe.loops;
  event->AddComponent<app::AudioClipComponent>().audioClip = &clips.emplace_back(std::move(recipe));
  return event;
}

// clang-format off
const Sounds& GetSounds() {
  using namespace timbres;
  static const Sounds sounds{
      .tap = MakeSound({"tap", .7, 1, false, {
          {drop, 1, 1, "420>880", .002, .016, 0, .016}}}),
      .tick = MakeSound({"tick", .4, 1, false, {
          {marimba, 1, 1, "G5", .002, .03}}}),
      .right = MakeSound({"right", .65, 3, false, {
          {marimba, .75, .085, "C5 E5 G5", .003, .11},
          {marimba, 1, .085, "- - - C6", .003, .2},
          {bell, .11, .085, "- - - - E7 G7", .004, .11}}}),
      .wrong = MakeSound({"wrong", .32, 2, false, {
          {soft, .85, 1, "G4", .006, .07, .03},
          {soft, 1, .17, "- E4>292", .008, .1, .08, .2, .012}}}),
      .splat = MakeSound({"splat", .5, 1, false, {
          {brush, .35, 1, "C4", .002, .05},
          {drop, 1, 1, "520>260", .004, .06, 0, .05}}}),
      .notice = MakeSound({"notice", .35, 2, false, {
          {marimba, 1, .12, "G5 C6", .003, .12}}}),
      .rocket = MakeSound({"rocket", .4, 2, false, {
          {brush, .5, 1, "C4", .15, .25, .2},
          {soft, .6, 1, "280>900", .1, .2, .2, .35}}}),
  };
  return sounds;
}
// clang-format on

}  // namespace minigames::framework
