// A category in the panel, or all of them.
#pragma once

#include "app/audio/audio_event_player.h"
#include "core/stories/story_item.h"
#include "engine/widgets.h"

namespace menus::storyline {

class StorylineCategoryItemView : public engine::Component {
 public:
  // ---- set by the template
  engine::SpriteRenderer* icon = nullptr;
  engine::Node *informationObject = nullptr, *disableView = nullptr;
  engine::Label *textCount = nullptr, *textCategory = nullptr;
  engine::Toggle* toggle = nullptr;  // alone at its node: what can't be chosen has none
  app::AudioEventPlayer* audioEventPlayer = nullptr;

  engine::Event<const core::StoryType*> onClick;

  const core::StoryType* StoryType() const { return storyType; }
  void SetStoryType(const core::StoryType* to);
  void SetTotalCount(int to) { totalCount = to; }
  int NowCount() const { return nowCount; }
  void SetNowCount(int to);
  /// The child has stories of it.
  bool Active() const { return active; }
  void SetActive(bool to);
  bool Selected() const { return selected; }
  void SetSelected(bool to);

  void Start() override { toggle->onValueChanged.Add(this, &StorylineCategoryItemView::OnToggle); }

 private:
  void OnToggle(bool value);

  const core::StoryType* storyType = nullptr;
  int totalCount = 0, nowCount = 0;
  bool active = false, selected = false;
};

}  // namespace menus::storyline
