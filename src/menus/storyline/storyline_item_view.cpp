#include "menus/storyline/storyline_item_view.h"

#include "engine/random.h"

namespace menus::storyline {
using engine::Color;
using engine::Tween;

constexpr Color white{1, 1, 1};

void StorylineItemView::Awake() {
  iconDefaultPosition = icon->node.position;
  root->rotation = engine::Quaternion::Euler(0, 0, engine::random.Float(minAngle, maxAngle));
}

void StorylineItemView::SetData(const StorylineItemViewData& to) {
  if (data) return;
  data = &to;
  node.name = data->id;
  backgroundDefault = data->storyType->background;
  categoryIcon->SetSprite(data->storyType->icon);
  textCount->text = data->textCount;
  description = data->description.IsEmpty() ? "TODO" : data->description.Text();
  icon->SetSprite(data->icon);
  SetDisabled(data->status != StorylineItemViewData::Status::Seen);
}

void StorylineItemView::SetDisabled(bool to) {
  disabled = to;
  icon->tint = disabled ? Color{0, 0, 0, .7f} : white;
  imageBackground->SetSprite(disabled ? backgroundDisable : backgroundDefault);
  categoryView->Switch(!disabled);
  text->text = disabled ? "" : description;
}

void StorylineItemView::SetFocused(bool to) {
  focused = to;
  Tween::KillAll(&node);
  Tween::KillAll(imageBackground);
  const float scale = focused ? focusScale : unFocusScale;
  const Color tint = focused ? white : unFocusColor;
  Tween::Scale(node, {scale, scale, 1}, .3f);
  Tween::Value(*imageBackground, imageBackground->tint, tint, .2f);
  if (focused) {
    Tween::KillAll(&icon->node);
    icon->node.position = iconDefaultPosition;
    Tween::PunchPosition(icon->node, {0, 40, 0}, .3f, {.vibrato = 1, .elasticity = 1});
  }
  if (disabled) return;
  Tween::KillAll(&text->node);
  Tween::KillAll(categoryView);
  Tween::KillAll(icon);
  Tween::Value(text->node, text->node.scale.x, focused, .3f).Eases(engine::Ease::OutBounce);
  Tween::Scale(*categoryView, focused, .2f);
  Tween::Value(*icon, icon->tint, tint, .2f);
  focused ? vfxFocus->Play() : vfxFocus->Stop();
}

engine::Task<void> StorylineItemView::ActiveAnimation() {
  Tween::PunchScale(*root, {.2f, .2f, 0}, .2f, {.vibrato = 1, .elasticity = 1});
  vfxActive->Play();
  SetDisabled(false);
  vfxFocus->Play();
  co_await engine::Delay(.4);
}

}  // namespace menus::storyline
