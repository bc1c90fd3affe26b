#include "menus/storyline/storyline_category_item_view.h"

#include "engine/tween.h"

namespace menus::storyline {
using engine::Color;
using engine::Tween;

void StorylineCategoryItemView::OnToggle(bool value) {
  if (!value) return;
  audioEventPlayer->Play();
  onClick(storyType);
}

void StorylineCategoryItemView::SetStoryType(const core::StoryType* to) {
  storyType = to;
  textCategory->text = to->category.IsEmpty() ? "TODO" : to->category.Text();
}

void StorylineCategoryItemView::SetNowCount(int to) {
  nowCount = to;
  textCount->text = engine::Format("{0}/{1}", nowCount, totalCount);
}

void StorylineCategoryItemView::SetActive(bool to) {
  active = to;
  toggle->node.Switch(active && !toggle->Value());
  disableView->Switch(!active);
  informationObject->Switch(active);
}

void StorylineCategoryItemView::SetSelected(bool to) {
  selected = to;
  if (!selected) toggle->SetValue(false);
  toggle->node.Switch(!selected);
  Tween::KillAll(&node);
  Tween::KillAll(icon);
  Tween::Scale(node, selected ? 1.2f : 1, .1f);
  Tween::Value(*icon, icon->tint, selected ? Color{1, 1, 1} : Color{.3f, .3f, .3f}, .1f);
}

}  // namespace menus::storyline
