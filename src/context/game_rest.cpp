#include "context/game_rest.h"

#include "app/audio/sounds.h"

namespace context {

engine::Task<void> RestCommand::Execute(engine::Token, Progress) {
  engine::loop.timeScale = 0;
  for (auto& instance : audio->Instances()) {
    const auto* source = instance->Source();
    if (!source || instance->IsPaused() || source->output == &app::menuMusic) continue;
    instance->Pause();
    paused.push_back(instance);
  }
  co_return;
}

void RestCommand::End() {
  engine::loop.timeScale = 1;
  for (auto& instance : std::exchange(paused, {})) instance->UnPause();
}

engine::Task<void> EndRestCommand::Execute(engine::Token, Progress) {
  rest->End();
  co_return;
}

}  // namespace context
