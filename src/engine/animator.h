// Animators play what triggers, truths and numbers ask for. Their states are tables, written beside
// what they move:
//
//   animator.Add({.name = "Hidden", .moves = {{node.scale, {{0, {0, 0, 1}}}}}});
//   animator.Add({.name = "Shown",
//                 .seconds = .3f,
//                 .trigger = "show",
//                 .moves = {{node.scale, {{0, {0, 0, 1}}, {.3f, {1, 1, 1}, Ease::OutBack}}},
//                           {label.color.alpha, {{.1f, 0}, {.3f, 1}}}}});
//
// or functions from a state's time to a pose:
//
//   animator.Add({.name = "Fear", .seconds = .4f, .trigger = "fear", .loops = true,
//                 .pose = [&](float time) { body.position.x = std::sin(time * 60); }});
#pragma once

#include "engine/tween.h"

namespace engine {

/// A property and its keys, by their time. It stays as it is before the first and after the last.
class Move {
 public:
  template <class T>
  struct Key {
    float time;
    T value;
    Ease ease = Ease::OutQuad;  // how it gets here
  };
  template <class T>
  Move(T& property, std::vector<Key<std::type_identity_t<T>>> keys)
      : show([&property, keys = std::move(keys)](float time) { property = At(keys, time); }) {}
  void Show(float time) const { show(time); }

 private:
  template <class T>
  static T At(const std::vector<Key<T>>& keys, float time) {
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key<T>::time);
    if (next == keys.begin()) return next->value;
    if (next == keys.end()) return keys.back().value;
    const auto& last = next[-1];
    return Mix(last.value, next->value,
               Eased(next->ease, (time - last.time) / (next->time - last.time)));
  }
  std::function<void(float)> show;
};

struct AnimatorState {
  std::string name;
  float seconds = 0;
  std::string trigger = "";  // begins it, whatever its track plays
  std::string truth = "";    // begins it, too, as it changes to `truthIs`
  bool truthIs = true;
  bool loops = false;
  std::string next = "";     // what follows it on its track; else it stays at its end
  std::string speedBy = "";  // the number that it runs at, once that is set
  int track = 0;
  std::vector<Move> moves = {};
  std::function<void(float time)> pose = nullptr;
  std::vector<std::pair<float, std::function<void()>>> events = {};  // at these seconds
};

/// The first state of a track plays from the beginning. A trigger or a truth begins one state on
/// each track, the first that waits for it; what no state waits for is written down and harms
/// nothing. Whatever is moved must live as long as the animator.
class Animator : public Component {
 public:
  float speed = 1;

  void Add(AnimatorState state);
  /// Triggers and truths are kept while it is off and take effect when it comes on.
  void SetTrigger(const std::string& name);
  void SetTruth(const std::string& name, bool to);
  bool Truth(const std::string& name) const;
  void SetNumber(const std::string& name, float to) { numbers[name] = to; }
  float Number(const std::string& name) const;
  /// By its name, from a part of its length on.
  void Play(const std::string& state, float part = 0);

  /// Empty while the track has none.
  std::string CurrentState(int track = 0) const;
  float CurrentSeconds(int track = 0) const;
  /// All that were ever set, for tests.
  const std::vector<std::string>& Triggers() const { return triggers; }

  void OnEnable() override;
  void LateUpdate() override;

 private:
  struct Track {
    const AnimatorState* state = nullptr;
    double time = 0;
    size_t begun = 0;
  };
  const AnimatorState* Find(const std::string& state) const;
  void Begin(const AnimatorState& state, double time = 0);
  void BeginAll(const std::function<bool(const AnimatorState&)>& waits);
  void Fire(const std::string& trigger);
  void Follow(const std::string& truth, bool value);
  bool Advance(Track& track, double& seconds);
  static void Show(const AnimatorState& state, double time);

  std::deque<AnimatorState> states;
  std::map<int, Track> tracks;
  std::map<std::string, bool> truths, beforeOff;
  std::map<std::string, float> numbers;
  std::vector<std::string> triggers, waiting;  // for it to come on
};

}  // namespace engine
