// Shows what the child's brain levels have brought, one banner after another, and gives it to the
// child as its picture arrives. Whatever was cut off comes again the next time.
#pragma once

#include "app/application_settings.h"
#include "app/storage/data_storage_manager.h"
#include "core/inventories/inventory.h"
#include "core/progression/progression_multiplication_table.h"
#include "core/progression/rewards.h"
#include "menus/rewards/notice_banner.h"
#include "modes/training/training_mode_progression.h"

namespace menus::rewards {

class RewardViewController : public engine::Component {
 public:
  /// Where items of a type fly, by its name.
  struct ItemTypeFlyTargetMapping {
    std::string itemType;
    engine::Node* target = nullptr;
  };
  using PlayRewardFinishedEvent = engine::Event<int>;  // the brain level

  PlayRewardFinishedEvent onPlayRewardFinished;  // after at least one banner

  // ---- set by the scene
  /// At least one: items of other types go there, too.
  std::vector<ItemTypeFlyTargetMapping> flyTargetMappings;

  /// After a new level that brings nothing, tells which one will.
  engine::Task<void> PlayRewards(bool levelUp, engine::Token cancellationToken = {});
  /// Gives the first training table, unless the child has it.
  engine::Task<void> GainTrainingMode(engine::Token cancellationToken = {});
  NoticeBannerViewController::NoticeInfo CreateNotice(core::Item& item);

 private:
  engine::Task<void> Show(NoticeBannerViewController::NoticeInfo notice, engine::Token token);
  bool Owns(const core::Item& item) const;

  engine::Inject<core::Inventory> inventory;
  engine::Inject<NoticeBannerLoader> noticeBannerLoader;
  engine::Inject<core::IProgressionMultiplicationTable> progression;
  engine::Inject<core::RewardCollection> rewards;
  engine::Inject<modes::training::TrainingModeProgression> trainingModeProgression;
  engine::Inject<app::ApplicationSettings> applicationSettings;
  engine::Inject<app::storage::IDataStorageManager> stores;
};

}  // namespace menus::rewards
