// What the debug panel holds while the hub or a mini-game is open, and buttons over a game for
// those who test it.
#pragma once

#include "app/application_settings.h"
#include "app/debugger/debugger.h"
#include "app/scene_context_loader.h"
#include "core/activities/activity_controller.h"
#include "engine/widgets.h"

namespace minigames::framework {

/// Whatever the toggle shows, a change of it inverts the flag, once.
void ShowFlag(engine::Toggle& toggle, bool& flag, std::function<void()> onChange);

/// Switches training mode on and off, and opens the hub anew.
class HubDebugger : public app::DebuggerView {
 public:
  engine::Toggle* activateTrainingModeToggle = nullptr;
  void Start() override;

 private:
  void OnChange();

  engine::InjectOptional<app::ApplicationSettings> applicationSettings;
  engine::InjectOptional<app::ISceneContextLoader> sceneContextLoader;
};
app::DebuggerView& BuildHubDebugger(engine::Node& parent);

/// Wins, loses or opens anew the mini-game that runs.
class MultGameDebugger : public app::DebuggerView {
 public:
  engine::Button *reloadSceneButton = nullptr, *winButton = nullptr, *loseButton = nullptr;
  void Start() override;
  /// Of these two, the first one counts.
  void WinActivity() { activityController->OverrideActivityCompletion().Complete(true); }
  void LoseActivity() { activityController->OverrideActivityCompletion().Complete(false); }
  void ReloadCurrentScene();

 private:
  engine::InjectOptional<core::IActivityController> activityController;
  engine::InjectOptional<app::ISceneContextLoader> sceneLoader;
  std::string currentScene;
};
app::DebuggerView& BuildMultGameDebugger(engine::Node& parent);

/// Options over a game, in the upper right corner of a development build. Games derive their own.
class TestAssistant : public engine::Component {
 public:
  bool useDebug = false;
  void Start() override;

 protected:
  /// In pixels, from the upper left corner of the screen.
  struct Rect {
    int left, top, width, height;
  };
  static Rect CreateScreenPercentageRect(int x, int y, int width, int height);
  static int GetSizeOfScreenWidthPercentage(int percent);
  static int GetSizeOfScreenHeightPercentage(int percent);
  static engine::Button& AddOption(engine::Node& options, std::string text, Rect place);
  /// "Win" and "Lose".
  void AddVerdicts(engine::Node& options, std::function<void(bool isRight)> decide);

  /// Adds the options, which are seen while somebody displays them.
  virtual void DisplayGUI(engine::Node& options);

 private:
  engine::Node& BuildCanvas(engine::Node& parent);
};

}  // namespace minigames::framework
