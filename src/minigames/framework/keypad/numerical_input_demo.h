// Tries out all pads: each button opens one, shows its number, and closes it when pressed again.
#pragma once

#include "engine/widgets.h"
#include "minigames/framework/keypad/numerical_input_multiplexer.h"

namespace minigames::framework {

class NumericalInputDemo : public engine::Component {
 public:
  engine::Label* textResult = nullptr;
  const NumericalInputType *typeDefault = nullptr, *typeHorizontal = nullptr, *typeWrite = nullptr;

  void OnClickOpenDecimalInput() { Toggle<expressions::Decimal>(nullptr); }
  void OnClickOpenIntInput() { Toggle<int>(nullptr); }
  void OnClickOpenUIntInput(bool horizontal) {
    Toggle<unsigned>(horizontal ? typeHorizontal : typeDefault);
  }
  void OnClickOpenUIntWriteInput() { Toggle<unsigned>(typeWrite); }

 private:
  template <class T>
  void Toggle(const NumericalInputType* type) {
    if (auto* input = inputMultiplexer->GetInput<T>(type); input && input->Visible())
      inputMultiplexer->Hide(input);
    else
      ShowAnswer(inputMultiplexer->Request<T>(type));
  }
  template <class T>
  engine::Task<void> ShowAnswer(engine::Task<T> answer) {
    co_await Outcome(answer);
    if (answer.WasCancelled())
      engine::Log("cancel");
    else
      textResult->text = expressions::Decimal(answer.Get()).ToText();
  }

  engine::Inject<NumericalInputMultiplexer> inputMultiplexer;
};

}  // namespace minigames::framework
