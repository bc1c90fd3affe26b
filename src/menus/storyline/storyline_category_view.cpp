#include "menus/storyline/storyline_category_view.h"

#include "engine/scene.h"

namespace menus::storyline {
using core::StoryType;

// ---------------------------------------------------------------- the button

void StorylineCategoryButton::Start() {
  node.Need<engine::Button>().onClick.Add(this, &StorylineCategoryButton::OnClick);
}

void StorylineCategoryButton::OnClick() {
  categoryView->Show();
  audioPlayer->Play();
}

void StorylineCategoryButton::SetNowCount(int to) {
  nowCount = to;
  textCount->text = engine::Format("{0}/{1}", nowCount, totalCount);
}

// ---------------------------------------------------------------- the panel

void StorylineCategoryView::Init() {
  StoryLineCategoryViewData all{allStoryType.get()};
  for (auto& category : viewData->Categories()) {
    CreateNewCategoryItem(category);
    all.totalCount += category.totalCount;
    all.nowCount += category.nowCount;
  }
  allCategoryView = &CreateNewCategoryItem(all);
  allCategoryView->node.SetSiblingIndex(0);
  allCategoryView->SetSelected(true);
  allCategoryView->SetActive(true);
  buttonCategory->SetTotalCount(all.totalCount);
  buttonCategory->SetNowCount(all.nowCount);
  selectedStoryType = all.storyType;
}

StorylineCategoryItemView& StorylineCategoryView::CreateNewCategoryItem(
    const StoryLineCategoryViewData& data) {
  auto& item = engine::Instantiate(viewPrefab, *content);
  item.icon->SetSprite(data.storyType->icon);
  item.SetStoryType(data.storyType);
  item.SetTotalCount(data.totalCount);
  item.SetNowCount(data.nowCount);
  item.onClick.Add(this, &StorylineCategoryView::CategoryOnClick);
  item.SetActive(data.nowCount > 0);
  item.SetSelected(false);
  categoryItems.push_back(&item);
  return item;
}

StorylineCategoryItemView& StorylineCategoryView::Find(const StoryType* storyType) const {
  return **std::ranges::find(categoryItems, storyType, &StorylineCategoryItemView::StoryType);
}

void StorylineCategoryView::CategoryOnClick(const StoryType* storyType) {
  analytics->LogEvent("Open Storyline Category", {{"storyline_category", storyType->name}});
  Find(selectedStoryType).SetSelected(false);
  selectedStoryType = storyType;
  Find(storyType).SetSelected(true);
  onCategoryClicked(storyType);
  Hide();
}

void StorylineCategoryView::AddToCategory(const StoryType* storyType) {
  auto& item = Find(storyType);
  item.SetNowCount(item.NowCount() + 1);
  item.SetActive(true);
  allCategoryView->SetNowCount(allCategoryView->NowCount() + 1);
  buttonCategory->SetNowCount(buttonCategory->NowCount() + 1);
}

engine::Task<void> StorylineCategoryView::ShowTask() {
  panel->Switch(true);
  blockTouch->Switch(true);
  animator->SetTrigger("show");
  co_await engine::Delay(.25);
  blockTouch->Switch(false);
}

engine::Task<void> StorylineCategoryView::HideTask() {
  blockTouch->Switch(true);
  animator->SetTrigger("hide");
  co_await engine::Delay(.15);
  blockTouch->Switch(false);
  panel->Switch(false);
}

}  // namespace menus::storyline
