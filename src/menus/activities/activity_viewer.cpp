#include "menus/activities/activity_viewer.h"

namespace menus::activities {

std::vector<ActivityView*> ActivityViewer::ActivityViews() const { return views; }

void ActivityViewer::Start() {
  View::Start();
  for (auto& [activity, disabled] : *activities) {
    ActivityView& view = engine::Instantiate(activityViewTemplate, *activityViewContainer);
    view.node.name = activity->name;
    view.name->text = activity->name;
    const auto& icon = *activity->GetComponent<core::ActivityIcon>();
    view.icon->SetSprite(icon.icon);
    view.SetColor(icon.color);
    view.SetDisabled(disabled);
    view.onActioned.Add(this, &ActivityViewer::OnActivityViewActioned);
    views.push_back(&view);
    viewActivityMap[&view] = activity;
  }
}

void ActivityViewer::OnActivityViewActioned(ActivityView& view) {
  if (view.Disabled()) return;
  onActivityActioned(GetActivity(view));
  onActivityViewActioned(view);
}

}  // namespace menus::activities
