// A story's card.
#pragma once

#include "engine/particle_effect.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "menus/storyline/storyline_view_data.h"

namespace menus::storyline {

class StorylineItemView : public engine::Component {
 public:
  // ---- set by the template
  engine::Node* root = nullptr;
  engine::SpriteRenderer* imageBackground = nullptr;
  const engine::Sprite *backgroundDefault = nullptr, *backgroundDisable = nullptr;
  engine::Node* categoryView = nullptr;
  engine::SpriteRenderer *categoryIcon = nullptr, *icon = nullptr;
  engine::Label *text = nullptr, *textCount = nullptr;
  engine::Color unFocusColor;
  float focusScale = 1, unFocusScale = .7f;
  float minAngle = 0, maxAngle = 0;
  engine::ParticleEffect *vfxActive = nullptr, *vfxFocus = nullptr;

  const StorylineItemViewData& Data() const { return *data; }
  /// Only the first one counts.
  void SetData(const StorylineItemViewData& to);
  /// Dark, and without a text.
  bool Disabled() const { return disabled; }
  void SetDisabled(bool to);
  bool Focused() const { return focused; }
  void SetFocused(bool to);
  /// Lights it up.
  engine::Task<void> ActiveAnimation();

  void Awake() override;

 private:
  const StorylineItemViewData* data = nullptr;
  std::string description;
  engine::Vector3 iconDefaultPosition;
  bool disabled = false, focused = false;
};

}  // namespace menus::storyline
