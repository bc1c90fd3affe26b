#include "menus/hub/inventory_notice_button.h"

namespace menus::hub {

void InventoryNoticeButtonViewController::Start() {
  CheckInventoryItems();
  inventory->onItemAmounted.Add(this, [this](const auto&...) { CheckInventoryItems(); });
}

void InventoryNoticeButtonViewController::CheckInventoryItems() {
  noticeButton->SetActive(!Owned().empty());
  if (noticeButton->Active()) RefreshView();
}

auto InventoryNoticeButtonViewController::Owned() const -> Entries {
  Entries owned = inventory->GetInventoryItems(itemType);
  std::erase_if(owned, [](auto& entry) { return entry->amount < 1; });
  return owned;
}

void InventoryNoticeButtonViewController::RefreshView() {
  if (!std::ranges::all_of(Owned(), &core::InventoryItem::seen)) noticeButton->Notice();
}

void MiniGamesButtonView::SetState(ViewState to) {
  state = std::move(to);
  Refresh();
}

void MiniGamesButtonView::Refresh() {
  for (size_t i = 0; i < state.icons.size(); i++) icons.at(i)->SetSprite(state.icons[i]);
}

void MiniGamesButtonView::Start() {
  View::Start();
  if (refreshOnStart) Refresh();
}

void MiniGamesButtonViewController::RefreshView() {
  InventoryNoticeButtonViewController::RefreshView();
  MiniGamesButtonView::ViewState newest;
  for (auto& entry : std::views::reverse(Owned()) | std::views::take(3))
    newest.icons.push_back(entry->item->Icon());
  view->SetState(std::move(newest));
}

void StorylineMenuButton::RefreshView() {
  InventoryNoticeButtonViewController::RefreshView();
  icon->SetSprite(Owned().back()->item->Icon());
}

void TrainingModeMenuButtonController::Start() {
  InventoryNoticeButtonViewController::Start();
  if (!applicationSettings->trainingModeEnabled) node.Switch(false);
}

}  // namespace menus::hub
