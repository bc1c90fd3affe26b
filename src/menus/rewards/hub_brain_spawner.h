// Lets the brains that were earned since the last visit fly into the bar. A screen awaits
// `SpawnBrainsLevelUp`, shows what the new level brings, and then awaits `SpawnBrains`.
#pragma once

#include "core/progression/progression_multiplication_table.h"
#include "menus/rewards/brain_progress_bar_view.h"
#include "menus/rewards/notice_banner.h"
#include "minigames/framework/flying_item_spawner.h"

namespace menus::rewards {

class HubBrainSpawner : public engine::Component {
 public:
  // ---- set by the scene
  minigames::framework::FlyingItemSpawner* spawner = nullptr;
  BrainProgressBarView* brainProgressBarView = nullptr;
  int maxSpawnBrains = 20;  // in one flight; then each stands for several
  engine::LocalizedText newLevelLocalizedString;
  const engine::Sprite* noticeIcon = nullptr;
  /// Where brains come from, by what the child has played.
  engine::Node *defaultSpawnOrigin = nullptr, *pythagorSpawnOrigin = nullptr,
               *trainingModeSpawnOrigin = nullptr;

  /// Completes the bar's level if the child has reached a higher one, and tells whether it has. The
  /// brains come from `spawnOrigin` where one is given.
  engine::Task<bool> SpawnBrainsLevelUp(engine::Ref<engine::Node> spawnOrigin = {},
                                        engine::Token cancellationToken = {});
  /// All that the bar doesn't show yet.
  engine::Task<void> SpawnBrains(engine::Ref<engine::Node> spawnOrigin = {});
  engine::Task<void> SpawnBrains(int newBrains, engine::Ref<engine::Node> spawnOrigin,
                                 engine::Token cancellationToken = {});

 private:
  using ViewState = BrainProgressBarView::ViewState;

  /// Where the child really is, with so many brains.
  ViewState Learner(int count) const;
  engine::Node& Origin() const;

  engine::Inject<NoticeBannerLoader> noticeBannerLoader;
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::BrainLevelCollection> levelCollection;
};

/// All but the three origins, of which a screen needs those that brains can come from.
HubBrainSpawner& AddHubBrainSpawner(engine::Scene& scene, BrainProgressBarView& bar);

}  // namespace menus::rewards
