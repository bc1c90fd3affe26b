// One transition at a time, whoever asks.
#pragma once

#include "app/transitions/transitioner.h"
#include "engine/container.h"

namespace app {

struct ITransitionerManager {
  enum class TransitionState { NONE = 0, INTRO = 1, TASK = 2, OUTRO = 3 };
  using Covered = std::function<engine::Task<void>(engine::Token)>;

  virtual ~ITransitionerManager() = default;
  virtual TransitionState State() const = 0;
  /// While another one covers the screen, the task runs below that, at once; one that is just going
  /// is awaited first.
  virtual engine::Task<void> Transition(std::shared_ptr<ITransitioner> transitioner, Covered task,
                                        engine::Token cancellation = {}, bool intro = true,
                                        bool outro = true) = 0;
  /// With the transition of the house.
  virtual engine::Task<void> Transition(Covered task, engine::Token cancellation = {},
                                        bool intro = true, bool outro = true) = 0;
};

class TransitionerManager : public engine::Object, public ITransitionerManager {
 public:
  TransitionState State() const override { return state; }
  engine::Task<void> Transition(std::shared_ptr<ITransitioner> transitioner, Covered task,
                                engine::Token cancellation, bool intro, bool outro) override;
  engine::Task<void> Transition(Covered task, engine::Token cancellation, bool intro,
                                bool outro) override {
    return Transition(transitionerFactory->Create(), std::move(task), cancellation, intro, outro);
  }

 private:
  engine::Inject<engine::Factory<ITransitioner>> transitionerFactory;
  std::shared_ptr<ITransitioner> current;
  TransitionState state = TransitionState::NONE;
};

}  // namespace app
