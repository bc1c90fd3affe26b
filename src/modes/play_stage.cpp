#include "modes/play_stage.h"

#include "app/transitions/transitioner.h"

namespace modes {
using app::ISceneContextLoader;
using app::LoadSceneRelationship;
using engine::LoadMode;
using engine::Task;

namespace {

constexpr char player[] = "StagePlayer";

Task<void> Open(ISceneContextLoader& profile, std::string menu, StageBindings bindings) {
  co_await engine::OutliveScene();
  co_await profile.LoadSceneAsync(menu, LoadMode::Single, LoadSceneRelationship::Child, bindings);
}

}  // namespace

Task<std::shared_ptr<core::IStageResult>> PlayStage(
    ISceneContextLoader& loader, std::shared_ptr<core::Stage> stage,
    std::shared_ptr<app::SceneContextMonoLoader::Settings> wayOut, StageBindings playerBindings,
    engine::Token cancellation) {
  co_await engine::OutliveScene();
  auto& profile = app::GetLoaderOfAncestor(loader, "Profile");
  const auto run = co_await profile.LoadSceneAsync(
      player, LoadMode::Single, LoadSceneRelationship::Child, [=](engine::Container& container) {
        container.Bind<core::IStage>(stage);
        container.Bind(wayOut);
        if (playerBindings) playerBindings(container);
      });
  co_return co_await run->Context()->container.Need<core::IStagePlayer>().Play(cancellation);
}

Task<bool> StaysAfterStage() {
  co_await engine::Delay(.2);
  co_return engine::Scene::Find(player) != nullptr;
}

Task<void> PlayStageFrom(ISceneContextLoader& loader, std::string menu,
                         std::shared_ptr<core::Stage> stage, StageBindings playerBindings,
                         StageBindings menuBindings) {
  co_await engine::OutliveScene();
  auto& profile = app::GetLoaderOfAncestor(loader, "Profile");
  const auto run = co_await engine::Outcome(
      PlayStage(profile, stage, app::WayBack(menu, menuBindings), playerBindings));
  if (run.WasCancelled()) co_return;
  if (!run.Succeeded()) engine::LogException(run.result->error);
  if (engine::Scene::IsLoaded(menu)) co_return;  // it couldn't open, or the child is back already
  co_await app::Transition(
      profile.Context()->container.Need<app::ITransitioner>(),
      [=, &profile](engine::Token) { return Open(profile, menu, menuBindings); });
}

}  // namespace modes
