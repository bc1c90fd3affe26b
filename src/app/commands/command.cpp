#include "app/commands/command.h"

#include "engine/loop.h"

namespace app {

engine::Task<void> DebugLogCommand::Execute(engine::Token, Progress) {
  engine::Log(message, logType);
  co_return;
}

engine::Task<void> LoadSceneCommand::Execute(engine::Token cancellation, Progress progress) {
  co_await engine::OutliveScene();
  const auto load = engine::Scene::Load(scene, mode);
  while (!load->opened.Ended()) {
    if (progress) progress(load->Progress());
    co_await engine::NextFrame(cancellation);
  }
  load->opened.Get();
  if (progress) progress(1);
}

}  // namespace app
