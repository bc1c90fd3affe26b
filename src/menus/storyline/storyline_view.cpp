#include "menus/storyline/storyline_view.h"

#include "engine/scene.h"

namespace menus::storyline {
using engine::Delay;
using engine::Task;
using Status = StorylineItemViewData::Status;

void StorylineView::Start() {
  categoryView->onCategoryClicked.Add(this, &StorylineView::OnCategoryClicked);
}

/// Whatever happens, the child gets the screen.
Task<void> StorylineView::Init() {
  blockTouch->Switch(true);
  const auto reveal = co_await Outcome(RevealNewStories());
  blockTouch->Switch(false);
  reveal.Get();
}

Task<void> StorylineView::RevealNewStories() {
  categoryView->Init();
  std::vector<int> newViews;
  int lastSeen = 0;
  for (auto& data : viewData->datas) {
    const int index = int(views.size());
    CreateNewView(data).SetFocused(index == focusedIndex);
    if (data.status == Status::Unseen) newViews.push_back(index);
    if (data.status == Status::Seen) lastSeen = index;
  }
  scrollSnap->onCurrentItemChanged.Add(this, &StorylineView::OnCurrentItemChanged);
  co_await Delay(.01);
  scrollSnap->GoTo(lastSeen);
  co_await Delay(.1);
  for (int index : newViews) {
    StorylineItemView& view = *views[index];
    scrollSnap->GoTo(index, .1f);
    if (newViews.size() <= 5) co_await Delay(.2);
    if (!IsOn()) co_return;
    categoryView->AddToCategory(view.Data().storyType);
    audioManager->Play(*audioNewStory);
    co_await view.ActiveAnimation();
    onNewStorySeen(view);
  }
  onNewStoryAnimationEnd();
}

StorylineItemView& StorylineView::CreateNewView(const StorylineItemViewData& data) {
  auto& view = engine::Instantiate(viewPrefab, *content);
  view.SetData(data);
  views.push_back(&view);
  return view;
}

void StorylineView::OnCurrentItemChanged(int index) {
  views[focusedIndex]->SetFocused(false);
  focusedIndex = index;
  views[index]->SetFocused(true);
  titleBarView->Show(!views[index]->Data().hideTitle);
}

void StorylineView::OnCategoryClicked(const core::StoryType* storyType) {
  if (std::exchange(selectedStoryType, storyType) != storyType) SwitchCategory(*storyType);
}

Task<void> StorylineView::SwitchCategory(const core::StoryType& storyType) {
  switchCategoryAnimator->SetTrigger("swtich");
  co_await Delay(.1);
  for (auto* view : std::exchange(views, {})) {
    view->node.Switch(false);  // it goes at the end of the frame, but takes no room from now on
    Destroy(view->node);
  }
  focusedIndex = 0;
  for (auto* data : viewData->GetDataByCategory(&storyType))
    CreateNewView(*data).SetFocused(views.size() == 1);
  if (views.empty()) co_return;
  scrollSnap->GoTo(focusedIndex);
  OnCurrentItemChanged(focusedIndex);
}

}  // namespace menus::storyline
