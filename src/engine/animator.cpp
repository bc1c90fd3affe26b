#include "engine/animator.h"

namespace engine {

void Animator::Add(AnimatorState state) {
  states.push_back(std::move(state));
  auto& added = states.back();
  if (!layers[added.layer].state) layers[added.layer].state = &added;
}

void Animator::SetTrigger(const std::string& name) {
  triggers.push_back(name);
  IsOn() ? Fire(name) : waiting.push_back(name);
}

void Animator::Fire(const std::string& trigger) {
  for (auto& state : states)
    if (state.trigger == trigger) return Begin(state);
}

void Animator::SetTruth(const std::string& name, bool to) {
  const bool before = Truth(name);
  truths[name] = to;
  if (before == to) return;
  if (IsOn())
    Follow(name, to);
  else
    changedWhileOff[name] = to;
}

bool Animator::Truth(const std::string& name) const {
  const auto truth = truths.find(name);
  return truth != truths.end() && truth->second;
}

float Animator::Number(const std::string& name) const {
  const auto number = numbers.find(name);
  return number == numbers.end() ? 0 : number->second;
}

void Animator::Follow(const std::string& truth, bool value) {
  for (auto& state : states)
    if (state.truth == truth && state.truthIs == value) return Begin(state);
}

void Animator::Play(const std::string& name, float part) {
  for (auto& state : states)
    if (state.name == name) return Begin(state, part * state.seconds);
}

void Animator::Begin(const AnimatorState& state, float time) {
  layers[state.layer] = {&state, time};
  if (state.pose) state.pose(time);
}

std::string Animator::CurrentState(int layer) const {
  const auto playing = layers.find(layer);
  return playing == layers.end() ? "" : playing->second.state->name;
}

float Animator::CurrentSeconds(int layer) const {
  const auto playing = layers.find(layer);
  return playing == layers.end() ? 0 : playing->second.state->seconds;
}

void Animator::OnEnable() {
  for (auto& [truth, value] : std::exchange(changedWhileOff, {})) Follow(truth, value);
  for (auto& trigger : std::exchange(waiting, {})) Fire(trigger);
}

void Animator::LateUpdate() {
  for (auto& [number, layer] : layers) Advance(layer, float(loop.delta) * speed);
}

void Animator::Advance(Layer& layer, float seconds) {
  const AnimatorState& state = *layer.state;
  const float before = layer.time;
  layer.time += seconds;
  for (auto& [at, call] : state.events)
    if (before <= at && at < layer.time) call();
  if (layer.state != &state) return;  // an event began another
  if (layer.time >= state.seconds && state.seconds > 0) {
    const float beyond = layer.time - state.seconds;
    if (state.loops) {
      layer.time = std::fmod(layer.time, state.seconds);
    } else if (!state.next.empty()) {
      return Play(state.next, 0), Advance(layer, beyond);
    }
  }
  if (state.pose) state.pose(state.loops ? layer.time : std::min(layer.time, state.seconds));
}

}  // namespace engine
