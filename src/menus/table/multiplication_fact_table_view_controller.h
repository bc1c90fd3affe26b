// The table at work: stars arrive, a finger collects them in rings, and whole lines are rewarded.
#pragma once

#include <list>

#include "app/storage/data_storage_manager.h"
#include "core/progression/progression_storer.h"
#include "menus/table/multiplication_table_brain_spawner.h"
#include "menus/table/multiplication_table_line_complete_notice.h"
#include "menus/table/multiplication_table_progression_level_view.h"
#include "menus/table/multiplication_table_star_spawner.h"

namespace menus::table {

class MultiplicationFactTableViewController : public engine::Component {
 public:
  engine::Event<> onFactRefreshLevel;

  // ---- set by the scene
  MultiplicationFactTableView* view = nullptr;
  MultiplicationTableProgressionLevelView* progressView = nullptr;
  MultiplicationTableLineCompleteNotice* completeNotice = nullptr;
  MultiplicationTableStarSpawner* starSpawner = nullptr;
  MultiplicationTableBrainSpawner* brainSpawner = nullptr;
  size_t maxLevelUpViewCount = 24;
  int levelUpChainDelay = 120;  // milliseconds
  std::shared_ptr<app::AudioEvent> levelUpSFX, lineCompleteSFX;
  engine::LocalizedText tableCompleteLocalizedString{"MultiplicationLocalization",
                                                     "table.line_complete"},
      allTableCompleteLocalizedString{"MultiplicationLocalization", "table.all_complete"};

  void Start() override;
  /// Something has landed on that fact, with so many levels to collect.
  void AddProgression(MultiplicationFactView& factView, int levelUp);
  bool IsCompletingLine() const { return isCompleteLine; }
  /// The child begins anew.
  void Reset();

 private:
  /// A gem that is levelling up, and the levels that it still has to show, the present one first.
  struct LevelUpViewAnimationState {
    MultiplicationFactView* view;
    std::deque<int> levelsQueue;
  };
  using Animations = std::list<LevelUpViewAnimationState>;

  engine::Task<void> Init();
  void InitTable();
  void OnFactViewTouched(MultiplicationFactView& factView);
  void OnFactViewLevelUpFinished(MultiplicationFactView& factView);
  void TouchedViewOnLevelUp(MultiplicationFactView& factView) { LaunchLevelUpChain(factView); }
  bool TryAddToLevelUpQueue(MultiplicationFactView& factView);
  void PlayLevelUp();
  Animations::iterator GetViewAnimation(const MultiplicationFactView* factView) {
    return std::ranges::find(viewAnimations, factView, &LevelUpViewAnimationState::view);
  }
  void CheckFactLineLevel(const MultiplicationFactView& factView);
  engine::Task<void> LaunchLevelUpChain(MultiplicationFactView& factView);
  engine::Task<void> FactLinesComplete();
  engine::Task<void> LineComplete(int level, int table, bool horizontal);
  engine::Task<void> Pay(int table);
  engine::Task<void> BoardLevelComplete();
  bool HasLevelToUpData() const;
  core::MultiplicationFactViewData& DataOf(const MultiplicationFactView& factView) const {
    return *viewData->GetFact(factView.Factors().multiplier, factView.Factors().multiplicand);
  }

  engine::Inject<MultiplicationTableAnimation> animation;
  engine::Inject<app::IAudioEventManager> audioEventManager;
  engine::Inject<core::MultiplicationFactTableViewData> viewData;
  engine::Inject<core::ProgressionStorer> progressionStorer;
  engine::Inject<app::storage::IDataStorageManager> dataStorageManager;
  Animations viewAnimations;
  double lastSFXPlayTime = -1;
  bool isCompleteLine = false;
};

/// Lets the gems at the side grow with those on the table.
class MultiplicationTableProgressionLevelViewController : public engine::Component {
 public:
  // ---- set by the scene
  MultiplicationFactTableViewController* controller = nullptr;
  MultiplicationTableProgressionLevelView* view = nullptr;

  void Start() override {
    controller->onFactRefreshLevel.Add(
        this, &MultiplicationTableProgressionLevelViewController::OnFactRefreshLevel);
  }

 private:
  void OnFactRefreshLevel() { view->Refresh(true); }
};

}  // namespace menus::table
