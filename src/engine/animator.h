// Animators play what triggers, truths and numbers ask for. A state is written in code, beside what it
// moves, as a function from its time to a pose:
//
//   animator.Add({.name = "Fear", .seconds = .4f, .trigger = "fear", .loops = true,
//                 .pose = [&](float time) { body.position.x = std::sin(time * 60); }});
#pragma once

#include "engine/node.h"

namespace engine {

struct AnimatorState {
  std::string name;
  float seconds = 0;
  std::string trigger = "";  // begins it, whatever its layer plays,
  std::string truth = "";    // and so does this as it changes to `truthIs`
  bool truthIs = true;
  bool loops = false;
  std::string next = "";  // what follows it; else it stays at its end
  int layer = 0;
  std::function<void(float time)> pose = nullptr;
  std::vector<std::pair<float, std::function<void()>>> events = {};  // at these seconds
};

/// The first state of a layer plays from the beginning. What no state waits for is written down and
/// harms nothing.
class Animator : public Component {
 public:
  float speed = 1;

  void Add(AnimatorState state);
  void SetTrigger(const std::string& name);
  /// They are kept while it is off and take effect when it comes on.
  void SetTruth(const std::string& name, bool to);
  bool Truth(const std::string& name) const;
  void SetNumber(const std::string& name, float to) { numbers[name] = to; }
  float Number(const std::string& name) const;
  /// By its name, from a part of its length on.
  void Play(const std::string& state, float part = 0);

  /// Empty while the layer has none.
  std::string CurrentState(int layer = 0) const;
  float CurrentSeconds(int layer = 0) const;
  /// All that were ever set, for tests.
  const std::vector<std::string>& Triggers() const { return triggers; }

  void OnEnable() override;
  void LateUpdate() override;

 private:
  struct Layer {
    const AnimatorState* state = nullptr;
    float time = 0;
  };
  void Begin(const AnimatorState& state, float time = 0);
  void Fire(const std::string& trigger);
  void Follow(const std::string& truth, bool value);
  void Advance(Layer& layer, float seconds);

  std::deque<AnimatorState> states;
  std::map<int, Layer> layers;
  std::map<std::string, bool> truths, changedWhileOff;
  std::map<std::string, float> numbers;
  std::vector<std::string> triggers, waiting;  // for it to come on
};

}  // namespace engine
