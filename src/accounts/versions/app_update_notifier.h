// A button that tells grown-ups of a newer version. A dot on it says that they haven't seen it yet;
// without a newer one there is no button.
#pragma once

#include "accounts/shell/choice_dialog.h"
#include "accounts/teacher/teacher_mode.h"
#include "accounts/versions/app_version_manager.h"
#include "engine/widgets.h"

namespace accounts::versions {

enum class AppUpdateNotifierViewState { UpToDate, AvailableUpdate, AvailableUpdateSeen };

struct AppUpdateNotifierState final : engine::Stored<AppUpdateNotifierState> {
  std::string latestSeen = app::AppInfoUtility::GetVersion();

  app::Version LatestSeenVersion() const { return ParseOr(latestSeen, {0, 0, 0}); }
  template <class V>
  void Describe(V&& field) {
    field("latestSeen", latestSeen);
  }
};

class AppUpdateNotifierViewController : public engine::Component {
 public:
  using State = AppUpdateNotifierState;
  using ViewState = AppUpdateNotifierViewState;
  static inline const std::string storageKey = "AppUpdateNotifierState";
  engine::Button* button = nullptr;  // below this node

  bool Enabled() const { return enabled; }
  void SetEnabled(bool to);
  ViewState GetViewState() const { return viewState; }
  void Refresh();
  void Start() override;

 private:
  void OnNewRelease(const app::Version&) { Refresh(); }
  void OnClick() {
    if (!telling || telling->Ended()) telling = Tell();
  }
  engine::Task<void> Tell();
  void See(app::Version version) { state->latestSeen = version.ToString(); }

  engine::Inject<app::storage::IFullDataStorage, "App"> storage;
  engine::Inject<AppVersionManager> versionManager;
  engine::Inject<shell::UserDialogManager> userDialog;
  std::shared_ptr<State> state;
  std::optional<engine::Task<void>> telling;
  ViewState viewState = ViewState::UpToDate;
  bool enabled = true;
};

/// Lets it show only while grown-ups have unlocked the device. It comes after the controller.
class AppUpdateNotifierTeacherMode : public engine::Component {
 public:
  void Start() override;

 private:
  void RefreshActivation(bool active) {
    node.Need<AppUpdateNotifierViewController>().SetEnabled(active);
  }
  engine::Inject<teacher::TeacherMode> teacherMode;
};

engine::Node& BuildUpdateNotifier(engine::Node& parent);
/// For screens that children see, too.
engine::Node& BuildLockedUpdateNotifier(engine::Node& parent);

}  // namespace accounts::versions
