// For those who set up a stage: each tap gives a mini-game the next place in an order.
#pragma once

#include "menus/activities/multiplication_activity_launcher.h"

namespace menus::activities {

/// The badge on a mini-game.
class ActivityStageOrderView : public app::View {
 public:
  engine::Label* order = nullptr;
  int Order() const { return order->text.empty() ? 0 : std::stoi(order->text); }
  void SetOrder(int to) { order->text = std::to_string(to); }
};

class ActivityStageLauncher : public engine::Component {
 public:
  // ---- set by the scene
  ActivityViewer* activityViewer = nullptr;
  std::function<ActivityStageOrderView&(engine::Node& parent)> activityOrderPrefab;
  engine::Button* launch = nullptr;
  app::SceneField comebackScene;

  /// Also while the list is hidden.
  std::vector<ActivityStageOrderView*> Orders() const {
    return activityViewer->node.FindAllBelow<ActivityStageOrderView>(true);
  }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnActivityActioned(ActivityView& view);
  void OnLaunch();

  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<core::IActivityMultiplicationTable> activityTable;
};

/// Exactly one of both launchers reacts to a tap.
class ActivityLaunchModeSwitcher : public engine::Component {
 public:
  enum class Mode { Activity = 0, ActivityStage = 1 };

  // ---- set by the scene
  Mode mode = Mode::Activity;
  engine::Toggle* modeToggle = nullptr;
  MultiplicationActivityLauncher* multiplicationActivityLauncher = nullptr;
  ActivityStageLauncher* activityStageLauncher = nullptr;

  void Start() override;

 private:
  void Refresh(Mode to);
  void OnToggleChange(bool);
};

}  // namespace menus::activities
