// The panel that filters the stories, and the button that opens it.
#pragma once

#include "app/analytics/analytics.h"
#include "engine/animator.h"
#include "menus/storyline/storyline_category_item_view.h"
#include "menus/storyline/storyline_view_data.h"

namespace menus::storyline {

class StorylineCategoryView;

/// Shows how many stories the child has.
class StorylineCategoryButton : public engine::Component {
 public:
  // ---- set by the scene
  engine::Label* textCount = nullptr;
  StorylineCategoryView* categoryView = nullptr;
  app::AudioEventPlayer* audioPlayer = nullptr;

  void SetTotalCount(int to) { totalCount = to; }
  int NowCount() const { return nowCount; }
  void SetNowCount(int to);

  void Start() override;

 private:
  void OnClick();

  int totalCount = 0, nowCount = 0;
};

class StorylineCategoryView : public engine::Component {
 public:
  using ItemTemplate = std::function<StorylineCategoryItemView&(engine::Node& parent)>;

  // ---- set by the scene
  std::shared_ptr<core::StoryType> allStoryType;  // no story has it
  ItemTemplate viewPrefab;
  StorylineCategoryButton* buttonCategory = nullptr;
  engine::Node* content = nullptr;
  engine::Node* panel = nullptr;         // on while it shows
  engine::Animator* animator = nullptr;  // with the triggers "show" and "hide"
  engine::Node* blockTouch = nullptr;    // on while the panel comes or goes

  engine::Event<const core::StoryType*> onCategoryClicked;

  void Init();
  /// The child has seen one more of this type.
  void AddToCategory(const core::StoryType* storyType);
  void Show() { ShowTask(); }
  void Hide() { HideTask(); }

 private:
  StorylineCategoryItemView& CreateNewCategoryItem(const StoryLineCategoryViewData& data);
  StorylineCategoryItemView& Find(const core::StoryType* storyType) const;
  void CategoryOnClick(const core::StoryType* storyType);
  engine::Task<void> ShowTask();
  engine::Task<void> HideTask();

  engine::Inject<app::IAnalytics> analytics;
  engine::Inject<StorylineViewData> viewData;
  std::vector<StorylineCategoryItemView*> categoryItems;
  StorylineCategoryItemView* allCategoryView = nullptr;
  const core::StoryType* selectedStoryType = nullptr;
};

}  // namespace menus::storyline
