#include "menus/rewards/reward_view_controller.h"

#include "app/look/emoji_icon.h"

namespace menus::rewards {
using engine::LocalizedText;
using engine::Task;
using engine::Token;
using NoticeInfo = NoticeBannerViewController::NoticeInfo;

namespace {

const LocalizedText newStoryString{"MultiplicationLocalization", "reward.new_story"};
const LocalizedText nextRewardLevelString{"MultiplicationLocalization", "reward.next_level"};

}  // namespace

bool RewardViewController::Owns(const core::Item& item) const {
  const auto* entry = inventory->GetInventoryItem(item);
  return entry && entry->amount >= 1;
}

Task<void> RewardViewController::Show(NoticeInfo notice, Token token) {
  return noticeBannerLoader->Load({std::move(notice)}, 3.5f, true, token);
}

Task<void> RewardViewController::PlayRewards(bool levelUp, Token cancellationToken) {
  bool rewardRefreshed = false;
  for (auto* reward : rewards->GetCurrentRewards(progression->BrainLevel()))
    for (auto& item : reward->items) {
      if (Owns(*item)) continue;
      co_await Show(CreateNotice(*item), cancellationToken);
      rewardRefreshed = true;
    }
  const int next = rewards->GetNextRewardLevel(progression->BrainLevel());
  if (levelUp && !rewardRefreshed && next >= 1) {
    co_await Show(
        {.description = nextRewardLevelString.Text(next + 1), .icon = app::look::EmojiIcon("🎁")},
        cancellationToken);
    rewardRefreshed = true;
  }
  if (!rewardRefreshed) co_return;
  inventory->Refresh();
  co_await engine::Delay(.1, cancellationToken);
  onPlayRewardFinished(progression->BrainLevel());
}

Task<void> RewardViewController::GainTrainingMode(Token cancellationToken) {
  if (!applicationSettings->trainingModeEnabled) co_return;
  core::Item& item = *trainingModeProgression->GetTable(1).item;
  if (Owns(item)) co_return;
  co_await Show(CreateNotice(item), cancellationToken);
  inventory->Refresh();
}

NoticeInfo RewardViewController::CreateNotice(core::Item& item) {
  const LocalizedText label = dynamic_cast<core::StoryItem*>(&item) ? newStoryString : item.Label();
  auto mapping = std::ranges::find(flyTargetMappings, item.itemType->name,
                                   &ItemTypeFlyTargetMapping::itemType);
  if (mapping == flyTargetMappings.end()) mapping = flyTargetMappings.begin();
  return {.description = label.IsEmpty() ? "TODO" : label.Text(),
          .icon = item.Icon(),
          .prefab = item.GetItemTemplate(),
          .flyToTarget = *mapping->target,
          // It is the child's from now on, even if the program is killed.
          .onComplete = [&item, self = Keep(this)] {
            self->inventory->AddItem(item);
            self->inventory->Refresh();
            self->stores->PersistChanges();
          }};
}

}  // namespace menus::rewards
