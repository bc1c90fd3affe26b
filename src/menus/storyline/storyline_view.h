// All stories as a row of cards.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "app/look/bars.h"
#include "engine/scroll_area.h"
#include "menus/storyline/storyline_category_view.h"
#include "menus/storyline/storyline_item_view.h"

namespace menus::storyline {

/// While it is off, it reveals no further stories.
class StorylineView : public engine::Component {
 public:
  // ---- set by the scene
  StorylineCategoryView* categoryView = nullptr;
  std::function<StorylineItemView&(engine::Node& parent)> viewPrefab;
  engine::ScrollArea* scrollSnap = nullptr;
  engine::Node* content = nullptr;                     // of that
  engine::Animator* switchCategoryAnimator = nullptr;  // with the trigger "swtich"
  engine::Node* blockTouch = nullptr;                  // on until the last new story is revealed
  app::look::TitleBarView* titleBarView = nullptr;
  std::shared_ptr<app::AudioEvent> audioNewStory;

  engine::Event<StorylineItemView&> onNewStorySeen;
  engine::Event<> onNewStoryAnimationEnd;

  const std::vector<StorylineItemView*>& Views() const { return views; }
  /// Goes to the last story that the child knows, and lights up the new ones.
  engine::Task<void> Init();

  void Start() override;

 private:
  engine::Task<void> RevealNewStories();
  StorylineItemView& CreateNewView(const StorylineItemViewData& data);
  void OnCurrentItemChanged(int index);
  void OnCategoryClicked(const core::StoryType* storyType);
  engine::Task<void> SwitchCategory(const core::StoryType& storyType);

  engine::Inject<app::IAudioEventManager> audioManager;
  engine::Inject<StorylineViewData> viewData;
  const core::StoryType* selectedStoryType = nullptr;
  std::vector<StorylineItemView*> views;
  int focusedIndex = 0;
};

}  // namespace menus::storyline
