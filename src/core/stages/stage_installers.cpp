#include "core/stages/stage_installers.h"

namespace core {

void StagePlayerInstaller::InstallBindings(engine::Container& container) {
  if (!container.Has<Stage>()) container.Bind<IStage>(stage);
  if (!container.Has<IStagePlayer>())
    container.BindNew<ActivityStagePlayerWithLives, IStagePlayer, engine::IInitialize,
                      engine::IDispose>();
}

engine::Task<std::shared_ptr<IStageResult>> StagePlayerStub::Play(engine::Token cancellation) {
  for (auto* activity : stage->Activities()) {
    engine::Log("-> Activity " + activity->Name());
    co_await engine::Delay(.1, cancellation);
  }
  onComplete();
  co_return std::make_shared<StageResult>(3);
}

}  // namespace core
