// Models whose whole state can be taken out and replaced: to store it, to load it, to begin anew.
#pragma once

#include <memory>

namespace app {

template <class State>
struct IStateable {
  virtual ~IStateable() = default;
  /// Takes the very object: what others do to it later, they do to the model.
  virtual void SetState(std::shared_ptr<State> state) = 0;
  virtual std::shared_ptr<State> GetState() = 0;
};

template <class State>
void SetDefaultState(IStateable<State>& model) {
  model.SetState(std::make_shared<State>());
}

}  // namespace app
