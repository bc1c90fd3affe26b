#include "menus/rewards/hub_brain_spawner.h"

#include "app/look/emoji_icon.h"
#include "app/look/rewards.h"
#include "minigames/framework/reward_flight.h"

namespace menus::rewards {
using engine::Node;
using engine::Ref;
using engine::Task;
using engine::Token;
using SpawnOrigin = core::BrainProgression::SpawnOrigin;

HubBrainSpawner::ViewState HubBrainSpawner::Learner(int count) const {
  const int level = progression->BrainLevel();
  return {count, levelCollection->GetBrainMaxForNextLevel(level), level};
}

Node& HubBrainSpawner::Origin() const {
  switch (progression->Brain().origin) {
    case SpawnOrigin::Default:
      return engine::There(defaultSpawnOrigin);
    case SpawnOrigin::TrainingMode:
      return engine::There(trainingModeSpawnOrigin);
    default:
      return engine::There(pythagorSpawnOrigin);
  }
}

Task<void> HubBrainSpawner::SpawnBrains(int newBrains, Ref<Node> spawnOrigin,
                                        Token cancellationToken) {
  if (newBrains < 1) co_return;
  const int bubbles = std::min(maxSpawnBrains, newBrains), each = newBrains / bubbles;
  struct Flight {
    ViewState target;
    int left, arrived = 0;
  };
  const auto flight = std::make_shared<Flight>(Flight{brainProgressBarView->State(), newBrains});
  const auto arrive = [=, this] {
    const int brains = ++flight->arrived == bubbles ? flight->left : each;
    flight->left -= brains;
    // The last level there is has no end: its count goes on growing.
    if (flight->target.level < progression->BrainLevel())
      flight->target.Add(brains);
    else
      flight->target.count += brains;
    brainProgressBarView->Animate(flight->target, .2f, cancellationToken);
  };
  co_await Outcome(
      spawner->Spawn(spawnOrigin ? *spawnOrigin : Origin(), bubbles, arrive, cancellationToken));
  co_await engine::Delay(.1, cancellationToken);
}

Task<void> HubBrainSpawner::SpawnBrains(Ref<Node> spawnOrigin) {
  const ViewState target = Learner(progression->BrainCount());
  return SpawnBrains(brainProgressBarView->State().GetBrainOffset(target), spawnOrigin);
}

Task<bool> HubBrainSpawner::SpawnBrainsLevelUp(Ref<Node> spawnOrigin, Token cancellationToken) {
  const ViewState& state = brainProgressBarView->State();
  const ViewState target = Learner(0);
  if (state.level >= target.level) co_return false;
  co_await SpawnBrains(state.NeededBrainsForLevelCompletion(), spawnOrigin, cancellationToken);
  co_await brainProgressBarView->LevelUpFeedback(target, cancellationToken);
  co_await noticeBannerLoader->Load(
      {{.description = newLevelLocalizedString.Text(state.level + 1), .icon = noticeIcon}}, 3.5f,
      true, cancellationToken);
  co_return true;
}

HubBrainSpawner& AddHubBrainSpawner(engine::Scene& scene, BrainProgressBarView& bar) {
  using app::look::Painter;
  static const engine::Sprite cheering{
      "brain", {110, 110}, [](Painter& paint) { app::look::Brain(paint, true); }};
  auto& brains = scene.AddChild("Brains").Add<HubBrainSpawner>();
  brains.brainProgressBarView = &bar;
  brains.newLevelLocalizedString = {"MultiplicationLocalization", "hub.new_level"};
  brains.noticeIcon = &cheering;
  brains.spawner = &minigames::framework::AddRewardFlight(
      scene, "BrainFlight", [](Painter& paint) { app::look::Brain(paint, true, true); }, .75f);
  brains.spawner->target = brains.spawner->shakeTarget = bar.shakeParts.front();
  return brains;
}

}  // namespace menus::rewards
