// Models whose whole state can be taken out and replaced: to store it, to load it, to begin anew.
#pragma once

#include <memory>

namespace app {

template <class State = void>
struct IStateable;

/// Any of them, whatever its state is.
template <>
struct IStateable<> {
  virtual ~IStateable() = default;
  std::shared_ptr<void> GetState() { return GetAnyState(); }

 private:
  virtual std::shared_ptr<void> GetAnyState() = 0;
};

template <class State>
struct IStateable : IStateable<> {
  /// Takes the very object: what others do to it later, they do to the model.
  virtual void SetState(std::shared_ptr<State> state) = 0;
  virtual std::shared_ptr<State> GetState() = 0;

 private:
  std::shared_ptr<void> GetAnyState() final { return GetState(); }
};

template <class State>
void SetDefaultState(IStateable<State>& model) {
  model.SetState(std::make_shared<State>());
}

}  // namespace app
