#include "menus/hub/hub_launcher.h"

#include "app/debugger/debugger_look.h"

namespace menus::hub {

void HubLauncher::Start() {
  View::Start();
  launchButton->onClick.Add(this, &HubLauncher::LaunchChapterMode);
}

void HubLauncher::LaunchChapterMode() {
  if (resetToggle && resetToggle->Value()) command->ClearAll();
  sceneContextLoader->LoadSceneAsync(chapterScene, engine::LoadMode::Single,
                                     app::LoadSceneRelationship::Sibling);
}

app::DebuggerView& BuildHubLauncher(engine::Node& parent) {
  engine::Node& row = app::AddDebuggerRow(parent, "HubLauncher");
  auto& view = row.Add<HubLauncher>();
  view.chapterScene = {"ScTrainingMode"};
  view.resetToggle = &app::AddDebuggerToggle(row, "Begin anew");
  view.launchButton = &app::AddDebuggerButton(row, "Train");
  return view;
}

void HubFeedbackTest::Start() {
  View::Start();
  levelUpButton->onClick.Add(this, [this] { feedback->LevelUpTest(); });
  starsButton->onClick.Add(this, [this] { feedback->hubStarSpawner->Test(); });
}

app::DebuggerView& BuildHubFeedbackTest(engine::Node& parent) {
  engine::Node& row = app::AddDebuggerRow(parent, "HubFeedbackTest");
  auto& view = row.Add<HubFeedbackTest>();
  view.levelUpButton = &app::AddDebuggerButton(row, "Level up");
  view.starsButton = &app::AddDebuggerButton(row, "Stars");
  return view;
}

}  // namespace menus::hub
