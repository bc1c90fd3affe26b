#include "context/game_rest.h"

#include "app/audio/sounds.h"

namespace context {

engine::Task<void> RestCommand::Execute(engine::Token, Progress) {
  engine::loop.timeScale = 0;
  Hush();
  co_return;
}

/// A screen that was just opening is heard some frames later. What begins after that belongs to
/// whatever is in front.
engine::Task<void> RestCommand::Hush() {
  constexpr int opening = 10;  // frames
  for (int frame = 0; frame < opening && engine::loop.timeScale == 0; frame++) {
    for (auto& instance : audio->Instances()) {
      const auto* source = instance->Source();
      if (!source || !source->IsPlaying() || source->output == &app::menuMusic) continue;
      instance->Pause();
      paused.push_back(instance);
    }
    co_await engine::NextFrame();
  }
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
