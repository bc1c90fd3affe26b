// Where a game asks for a number, whichever pad takes it:
//
//   const auto answer = co_await Outcome(inputMultiplexer->Request<unsigned>());
//   if (!answer.WasCancelled()) Judge(answer.Get());
#pragma once

#include "engine/type_name.h"
#include "minigames/framework/keypad/numerical_input.h"

namespace minigames::framework {

/// Knows the pads of its scene, and who waits for which.
class NumericalInputMultiplexer : public engine::Object,
                                  public INumericalInputMultiplexer,
                                  public engine::IDispose {
 public:
  void Register(NumericalInputBase& input) override;
  void Unregister(NumericalInputBase& input) override;
  const std::vector<NumericalInputBase*>& Inputs() const { return inputs; }

  /// The first for numbers of this type, and if one is named, of that kind; none if there is none.
  template <class T>
  NumericalInput<T>* GetInput(const NumericalInputType* type = nullptr) const {
    for (auto* input : GetInputs<T>())
      if (!type || input->inputType == type) return input;
    return nullptr;
  }
  /// A live view.
  template <class T>
  auto GetInputs() const {
    return inputs | std::views::transform([](auto* input) {
             return dynamic_cast<NumericalInput<T>*>(input);
           }) |
           std::views::filter([](auto* input) { return input != nullptr; });
  }

  /// Hiding one cancels the request that waits for it.
  template <class T>
  NumericalInput<T>* SetVisible(bool visible, const NumericalInputType* type = nullptr) {
    auto* input = GetInput<T>(type);
    SetVisible(input, visible);
    return input;
  }
  template <class T>
  void SetVisible(NumericalInput<T>* input, bool visible) {
    if (!input) throw NoInput<T>();
    Switch(*input, visible, engine::ShortName(typeid(T)));
  }
  template <class T>
  void Hide(const NumericalInputType* type = nullptr) {
    SetVisible<T>(false, type);
  }
  template <class T>
  void Hide(NumericalInput<T>* input) {
    if (input) SetVisible(input, false);
  }

  /// Shows a pad and gives what the child validates there, right or wrong. Cancelled when the pad
  /// hides before that, or somebody else asks for it.
  template <class T>
  engine::Task<T> Request(const NumericalInputType* type = nullptr, std::optional<T> target = {}) {
    return Request(GetInput<T>(type), target);
  }
  template <class Input, class T = typename Input::Number>
  engine::Task<T> Request(Input* input, std::type_identity_t<std::optional<T>> target = {}) {
    if (!input) {
      engine::CompletionSource<T> failed;
      failed.Fail(std::make_exception_ptr(NoInput<T>()));
      return failed;
    }
    SetVisible<T>(input, true);
    input->targetValue = target;
    return Wait<T>(*input);
  }
  void CancelRequest(NumericalInputBase& input);

  void Dispose() override;

 private:
  template <class T>
  struct Answer : engine::Object {
    std::optional<T> value;
  };

  template <class T>
  static engine::ArgumentException NoInput() {
    return engine::ArgumentException("Can't find current numerical input of type " +
                                     engine::ShortName(typeid(T)));
  }
  void Switch(NumericalInputBase& input, bool visible, const std::string& type);
  engine::Token Begin(NumericalInputBase& input);

  template <class T>
  engine::Task<T> Wait(NumericalInput<T>& input) {
    const engine::Token token = Begin(input);
    const auto answer = engine::Object::Make<Answer<T>>();  // its listeners go with it
    input.onValueValidated.Add(answer.get(), [&input, to = answer.get()](T value) {
      to->value = value;
      input.OnVisibleChange().RemoveAll(to);  // hiding cancels it no more
    });
    input.OnVisibleChange().Add(answer.get(), [this, &input](app::IView& view) {
      if (!view.Visible()) CancelRequest(input);
    });
    const auto waited =
        co_await Outcome(engine::Until([to = answer.get()] { return bool(to->value); }, token));
    if (waited.WasCancelled())
      engine::LogWarning("OperationCanceledException thrown with message: nobody waits any more");
    if (!token.Requested()) pending.erase(&input);  // else it is gone, or that of a newer request
    waited.Get();
    co_return *answer->value;
  }

  std::vector<NumericalInputBase*> inputs;
  std::map<NumericalInputBase*, engine::CancellationSource> pending;  // those that wait
};

struct NumericalInputInstaller : engine::Object {
  void InstallBindings(engine::Container& container) {
    container.BindNew<NumericalInputMultiplexer, INumericalInputMultiplexer, engine::IDispose>();
  }
};

}  // namespace minigames::framework
