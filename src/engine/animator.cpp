#include "engine/animator.h"

#include "engine/scene.h"

namespace engine {

void Animator::Add(AnimatorState state) {
  states.push_back(std::move(state));
  auto& added = states.back();
  if (!tracks[added.track].state) tracks[added.track].state = &added;
}

void Animator::SetTrigger(const std::string& name) {
  triggers.push_back(name);
  if (IsOn())
    Fire(name);
  else if (std::ranges::find(waiting, name) == waiting.end())
    waiting.push_back(name);
}

void Animator::Fire(const std::string& trigger) {
  BeginAll([&](auto& state) { return state.trigger == trigger; });
}

/// The first on each track that waits for this.
void Animator::BeginAll(const std::function<bool(const AnimatorState&)>& waits) {
  std::map<int, const AnimatorState*> begun;
  for (auto& state : states)
    if (waits(state)) begun.emplace(state.track, &state);
  for (auto& [track, state] : begun) Begin(*state);
}

void Animator::SetTruth(const std::string& name, bool to) {
  const bool before = std::exchange(truths[name], to);
  if (!IsOn())
    beforeOff.emplace(name, before);
  else if (before != to)
    Follow(name, to);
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
  BeginAll([&](auto& state) { return state.truth == truth && state.truthIs == value; });
}

const AnimatorState* Animator::Find(const std::string& name) const {
  const auto state = std::ranges::find(states, name, &AnimatorState::name);
  return state == states.end() ? nullptr : &*state;
}

void Animator::Play(const std::string& name, float part) {
  if (const auto* state = Find(name)) Begin(*state, part * state->seconds);
}

void Animator::Begin(const AnimatorState& state, double time) {
  Track& track = tracks[state.track];
  track = {&state, time, track.begun + 1};
  Show(state, time);
}

void Animator::Show(const AnimatorState& state, double time) {
  for (auto& move : state.moves) move.Show(float(time));
  if (state.pose) state.pose(float(time));
}

std::string Animator::CurrentState(int track) const {
  const auto playing = tracks.find(track);
  return playing == tracks.end() ? "" : playing->second.state->name;
}

float Animator::CurrentSeconds(int track) const {
  const auto playing = tracks.find(track);
  return playing == tracks.end() ? 0 : playing->second.state->seconds;
}

void Animator::OnEnable() {
  for (auto& [truth, before] : std::exchange(beforeOff, {}))
    if (Truth(truth) != before) Follow(truth, !before);
  for (auto& trigger : std::exchange(waiting, {})) Fire(trigger);
}

void Animator::LateUpdate() {
  constexpr int most = 100;  // rounds in a frame; what is shorter or faster stands in between
  // What covers all scenes, or waits in front of them, plays on while the game rests.
  const double passed = &node.Home() == Scene::Application() ? loop.unscaledDelta : loop.delta;
  for (auto& [number, track] : tracks) {
    const auto ownSpeed = numbers.find(track.state->speedBy);
    const double factor = speed * (ownSpeed == numbers.end() ? 1 : ownSpeed->second);
    double seconds = std::max(0., passed * factor);
    for (int rounds = 0; rounds < most && Advance(track, seconds);) rounds++;
  }
}

/// True if its state ended before the time was over: the rest belongs to the next one or the next
/// round.
bool Animator::Advance(Track& track, double& seconds) {
  const AnimatorState& state = *track.state;
  const AnimatorState* next = state.loops ? &state : Find(state.next);
  const size_t begun = track.begun;
  const double before = track.time;
  track.time += seconds;
  // The tolerance lets three frames of 0.1 s play a state of 0.3.
  const bool isOver =
      next && next->track == state.track && state.seconds > 0 && track.time > state.seconds - 1e-6;
  for (auto& [at, call] : state.events)
    if (before <= at && (isOver ? at <= state.seconds : at < track.time)) {
      Guarded(call);
      if (track.begun != begun) return false;  // it began another
    }
  if (!isOver) {
    Show(state, state.loops ? track.time : std::min<double>(track.time, state.seconds));
    return false;
  }
  seconds = std::max(0., track.time - state.seconds);
  if (next != &state) Begin(*next);
  track.time = 0;
  return true;
}

}  // namespace engine
