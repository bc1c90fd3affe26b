#include "menus/activities/activity_viewer.h"

namespace menus::activities {

ActivityView* ActivityViewer::GetView(const core::Activity& activity) const {
  const auto view =
      std::ranges::find(views, &activity, [&](auto* each) { return GetActivity(*each).get(); });
  return view == views.end() ? nullptr : *view;
}

void ActivityViewer::Start() {
  View::Start();
  for (auto& [activity, disabled] : *activities) {
    ActivityView& view = engine::Instantiate(activityViewPrefab, *activityViewContainer);
    view.node.name = activity->name;
    view.name->Say(engine::There(activity->GetComponent<core::ActivityDescriptor>()).localizedName);
    view.room->MoveIn(*activity);
    view.SetColor(view.room->World().color);
    view.SetDisabled(disabled);
    view.onActioned.Add(this, &ActivityViewer::OnActivityViewActioned);
    views.push_back(&view);
    viewActivityMap[&view] = activity;
  }
}

void ActivityViewer::OnActivityViewActioned(ActivityView& view) {
  if (view.Disabled()) return;
  for (auto* each : views) each->SetSelected(each == &view);
  onActivityActioned(GetActivity(view));
  onActivityViewActioned(view);
}

}  // namespace menus::activities
