// What the debug panel of development builds holds while the hub is open.
#pragma once

#include "app/debugger/debugger.h"
#include "engine/widgets.h"
#include "menus/commands/progression_commands.h"
#include "menus/hub/hub_feedback_controller.h"

namespace menus::hub {

/// Opens a screen straight away, whatever the child has reached; if asked, it begins anew first.
class HubLauncher : public app::DebuggerView {
 public:
  // ---- set by its template
  app::SceneField chapterScene;
  engine::Toggle* resetToggle = nullptr;  // may be missing
  engine::Button* launchButton = nullptr;

  void Start() override;
  void LaunchChapterMode();

 private:
  engine::InjectOptional<commands::ResetProgressionCommand> command;
  engine::InjectOptional<app::ISceneContextLoader> sceneContextLoader;
};
app::DebuggerView& BuildHubLauncher(engine::Node& parent);

/// Replays what the hub shows after play, without play.
class HubFeedbackTest : public app::DebuggerView {
 public:
  engine::Button *levelUpButton = nullptr, *starsButton = nullptr;  // set by its template

  void Start() override;

 private:
  engine::InjectOptional<HubFeedbackController> feedback;
};
app::DebuggerView& BuildHubFeedbackTest(engine::Node& parent);

}  // namespace menus::hub
