#include "app/transitions/transitioner_manager.h"

namespace app {

engine::Task<void> TransitionerManager::Transition(std::shared_ptr<ITransitioner> transitioner,
                                                   Covered task, engine::Token cancellation,
                                                   bool intro, bool outro) {
  if (current && state == TransitionState::OUTRO) {
    while (current)  // another one who waited may have gone on first
      co_await engine::Until([this] { return state == TransitionState::NONE; }, cancellation);
    intro = outro = true;
  }
  if (current) {
    co_await task(cancellation);
    co_return;
  }
  current = transitioner;
  engine::Finally done([&] {
    state = TransitionState::NONE;
    std::exchange(current, nullptr)->Dispose();
  });
  if (intro) {
    state = TransitionState::INTRO;
    co_await current->Intro(cancellation);
  }
  state = TransitionState::TASK;
  co_await task(cancellation);
  if (outro) {
    state = TransitionState::OUTRO;
    co_await current->Outro(cancellation);
  }
}

}  // namespace app
