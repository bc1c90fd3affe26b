#include "menus/activities/activity_stage_launcher.h"

#include "modes/play_stage.h"

namespace menus::activities {

void ActivityStageLauncher::OnEnable() {
  launch->node.Switch(true);
  launch->onClick.Add(this, &ActivityStageLauncher::OnLaunch);
  activityViewer->onActivityViewActioned.Add(this, &ActivityStageLauncher::OnActivityActioned);
}

void ActivityStageLauncher::OnDisable() {
  activityViewer->onActivityViewActioned.Remove(this, &ActivityStageLauncher::OnActivityActioned);
  launch->onClick.Remove(this, &ActivityStageLauncher::OnLaunch);
  launch->node.Switch(false);
  for (auto* order : Orders()) engine::Destroy(order->node);
}

void ActivityStageLauncher::OnActivityActioned(ActivityView& view) {
  if (view.node.FindBelow<ActivityStageOrderView>()) return;
  auto& badge = engine::Instantiate(activityOrderPrefab, view.node);
  badge.SetOrder(int(Orders().size()));
}

/// A step for each, with any fact that it may ask.
void ActivityStageLauncher::OnLaunch() {
  auto orders = Orders();
  std::ranges::stable_sort(orders, {}, &ActivityStageOrderView::Order);
  if (orders.empty()) return;
  auto stage = engine::Object::Make<core::Stage>();
  for (auto* order : orders) {
    const auto& activity = activityViewer->GetActivity(*order->node.FindAbove<ActivityView>());
    auto& step = stage->AddComponent<core::ManualSubStage>();
    step.activities = {activity};
    step.multiplications = {activityTable->GetRandomMultiplication(*activity)};
  }
  modes::PlayStageFrom(*sceneLoader, comebackScene, std::move(stage));
}

void ActivityLaunchModeSwitcher::Start() {
  modeToggle->onValueChanged.Add(this, &ActivityLaunchModeSwitcher::OnToggleChange);
  Refresh(mode);
}

void ActivityLaunchModeSwitcher::Refresh(Mode to) {
  mode = to;
  multiplicationActivityLauncher->SetEnabled(mode == Mode::Activity);
  activityStageLauncher->SetEnabled(mode == Mode::ActivityStage);
}

void ActivityLaunchModeSwitcher::OnToggleChange(bool) {
  Refresh(mode == Mode::Activity ? Mode::ActivityStage : Mode::Activity);
}

}  // namespace menus::activities
