// The list of mini-games, a room each.
#pragma once

#include "menus/activities/activity_view.h"
#include "menus/activities/activity_view_data.h"

namespace menus::activities {

class ActivityViewer : public app::View {
 public:
  using ActivityDelegate = engine::Event<std::shared_ptr<core::Activity>>;

  // ---- set by the scene
  std::function<ActivityView&(engine::Node& parent)> activityViewPrefab;
  engine::Node* activityViewContainer = nullptr;
  engine::InjectOr<ActivityViewDatas> activities;

  ActivityDelegate onActivityActioned;
  engine::Event<ActivityView&> onActivityViewActioned;

  const std::vector<ActivityView*>& ActivityViews() const { return views; }
  const std::shared_ptr<core::Activity>& GetActivity(const ActivityView& view) const {
    return viewActivityMap.at(&view);
  }
  /// None if it isn't in the list.
  ActivityView* GetView(const core::Activity& activity) const;

  void Start() override;

 private:
  void OnActivityViewActioned(ActivityView& view);

  std::vector<ActivityView*> views;  // in their order
  std::map<const ActivityView*, std::shared_ptr<core::Activity>> viewActivityMap;
};

}  // namespace menus::activities
