// The list of mini-games, each as a button.
#pragma once

#include "core/activities/activity.h"
#include "menus/activities/activity_view.h"

namespace menus::activities {

struct ActivityViewData {
  std::shared_ptr<core::Activity> activity;
  bool disabled = false;  // the child doesn't own it
};
using ActivityViewDatas = std::vector<ActivityViewData>;

class ActivityViewer : public app::View {
 public:
  // ---- set by the scene
  std::function<ActivityView&(engine::Node& parent)> activityViewTemplate;
  engine::Node* activityViewContainer = nullptr;
  engine::InjectOr<ActivityViewDatas> activities;

  engine::Event<core::Activity&> onActivityActioned;
  engine::Event<ActivityView&> onActivityViewActioned;

  std::vector<ActivityView*> ActivityViews() const;
  core::Activity& GetActivity(const ActivityView& view) const { return *viewActivityMap.at(&view); }

  void Start() override;

 private:
  void OnActivityViewActioned(ActivityView& view);

  std::vector<ActivityView*> views;
  std::map<const ActivityView*, std::shared_ptr<core::Activity>> viewActivityMap;
};

}  // namespace menus::activities
