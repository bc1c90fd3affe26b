#include "app/transitions/transitioner.h"

#include "engine/scene.h"
#include "engine/screen.h"

namespace app {
using engine::Task;
using engine::Token;

namespace {

Task<void> RunCovered(ITransitioner& transitioner, std::function<Task<void>(Token)> task,
                      Token cancellation) {
  co_await transitioner.Intro(cancellation);
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);  // its owner may be gone
  co_await task(cancellation);
}

}  // namespace

Task<void> Transition(ITransitioner& transitioner, std::function<Task<void>(Token)> task,
                      Token cancellation) {
  const auto outcome =
      co_await engine::Outcome(RunCovered(transitioner, std::move(task), cancellation));
  co_await transitioner.Outro();
  outcome.Get();
}

Task<AsyncDisposableTransitioner::Cover> AsyncDisposableTransitioner::Create(
    ITransitioner& transitioner, Token cancellation) {
  const auto cover = engine::Object::Make<AsyncDisposableTransitioner>(transitioner, cancellation);
  co_await cover->Intro(cancellation);
  co_return cover;
}

Task<void> AsyncDisposableTransitioner::DisposeAsync() {
  co_await Outro(cancellationToken);
  Dispose();
}

Task<void> AnimatorTransitioner::Intro(Token cancellation) {
  animator->SetTrigger(introTrigger);
  co_await engine::DelayUnscaled(introDuration, cancellation);
}

Task<void> AnimatorTransitioner::Outro(Token cancellation) {
  animator->SetTrigger(outroTrigger);
  co_await engine::DelayUnscaled(outroDuration, cancellation);
}

Task<void> ViewTransitioner::Intro(Token) {
  view->SetVisible(true);
  co_await engine::DelayUnscaled(introDuration);
}

Task<void> ViewTransitioner::Outro(Token) {
  view->SetVisible(false);
  co_await engine::DelayUnscaled(outroDuration);
}

Task<void> SceneTransitioner::Intro(Token cancellation) {
  if (!transitioner) {
    covered = 0;  // whoever needed the last one may have ended with the program
    transitioner = Instantiate(settings.prefab, engine::Scene::Application()->root);
    coming = transitioner->Intro(cancellation);
  }
  covered++;
  co_await *coming;
}

Task<void> SceneTransitioner::Outro(Token cancellation) {
  if (covered > 0 && --covered > 0) co_return;
  // Whoever leaves from here on gets a new one.
  const auto leaving = std::exchange(transitioner, {});
  if (!leaving) co_return;
  engine::Finally gone([&] { Destroy(leaving->node); });
  co_await leaving->Outro(cancellation);
  if (settings.unloadAssets) co_await engine::ReleaseUnusedAssets();
}

void SceneTransitioner::Dispose() {
  covered = 0;
  if (const auto left = std::exchange(transitioner, {})) Destroy(left->node);
}

}  // namespace app
