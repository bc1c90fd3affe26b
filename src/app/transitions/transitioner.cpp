#include "app/transitions/transitioner.h"

#include "engine/scene.h"

namespace app {
using engine::Task;
using engine::Token;

namespace {

Task<void> RunCovered(ITransitioner& transitioner, std::function<Task<void>(Token)> task,
                      Token cancellation) {
  co_await engine::OutliveScene();
  co_await transitioner.Intro(cancellation);
  co_await task(cancellation);
}

}  // namespace

Task<void> Transition(ITransitioner& transitioner, std::function<Task<void>(Token)> task,
                      Token cancellation) {
  co_await engine::OutliveScene();
  const auto outcome =
      co_await engine::Outcome(RunCovered(transitioner, std::move(task), cancellation));
  co_await transitioner.Outro();
  outcome.Get();
}

Task<void> AnimatorTransitioner::Intro(Token cancellation) {
  animator->SetTrigger(introTrigger);
  co_await engine::Delay(introDuration, cancellation);
}

Task<void> AnimatorTransitioner::Outro(Token cancellation) {
  animator->SetTrigger(outroTrigger);
  co_await engine::Delay(outroDuration, cancellation);
}

Task<void> ViewTransitioner::Intro(Token) {
  view->SetVisible(true);
  co_await engine::Delay(introDuration);
}

Task<void> ViewTransitioner::Outro(Token) {
  view->SetVisible(false);
  co_await engine::Delay(outroDuration);
}

Task<void> SceneTransitioner::Intro(Token cancellation) {
  transitioner = Instantiate(prefab, engine::Scene::Application()->root);
  co_await transitioner->Intro(cancellation);
}

Task<void> SceneTransitioner::Outro(Token cancellation) {
  if (transitioner) co_await transitioner->Outro(cancellation);
  Dispose();
}

void SceneTransitioner::Dispose() {
  if (transitioner) engine::Destroy(transitioner->node);
  transitioner = {};
}

}  // namespace app
