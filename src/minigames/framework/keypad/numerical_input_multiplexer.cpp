#include "minigames/framework/keypad/numerical_input_multiplexer.h"

namespace minigames::framework {

void NumericalInputMultiplexer::Register(NumericalInputBase& input) {
  if (std::ranges::find(inputs, &input) == inputs.end()) inputs.push_back(&input);
}

void NumericalInputMultiplexer::Unregister(NumericalInputBase& input) {
  if (std::erase(inputs, &input)) CancelRequest(input);
}

void NumericalInputMultiplexer::CancelRequest(NumericalInputBase& input) {
  if (auto request = pending.extract(&input)) request.mapped().Cancel();
}

engine::Token NumericalInputMultiplexer::Begin(NumericalInputBase& input) {
  CancelRequest(input);
  return pending[&input];
}

void NumericalInputMultiplexer::Switch(NumericalInputBase& input, bool visible,
                                       const std::string& type) {
  if (!visible) CancelRequest(input);
  if (input.Alive())
    input.SetVisible(visible);
  else
    engine::LogWarning("Numerical input of type " + type + " has been destroyed");
}

void NumericalInputMultiplexer::Dispose() {
  for (auto& [input, request] : std::exchange(pending, {})) request.Cancel();
  inputs.clear();
}

}  // namespace minigames::framework
