#include "accounts/versions/app_update_notifier.h"

#include "accounts/shell/button_punch_scale.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/look/icons.h"
#include "app/storage/recovery.h"

namespace accounts::versions {
using shell::LegacyLocalizationManager;

constexpr char upwards[] = "M50 14 L76 42 H59 V66 H41 V42 H24 Z M24 74 H76 V84 H24 Z";

void AppUpdateNotifierViewController::Start() {
  state = app::storage::GetOrCreateSafe<State>(*storage, storageKey);
  Refresh();
  versionManager->onNewRelease.Add(this, &AppUpdateNotifierViewController::OnNewRelease);
  versionManager->RefreshAsync();
  button->onClick.Add(this, &AppUpdateNotifierViewController::OnClick);
}

void AppUpdateNotifierViewController::SetEnabled(bool to) {
  enabled = to;
  const bool isShown = enabled && viewState != ViewState::UpToDate;
  button->node.Switch(isShown);
  node.Need<engine::Widget>().SetWidth(isShown ? 64 : 0);  // others in its row get the room
}

void AppUpdateNotifierViewController::Refresh() {
  const app::Version current = versionManager->CurrentVersion(),
                     latest = versionManager->LatestVersion();
  if (current == latest) {
    See(current);
    viewState = ViewState::UpToDate;
  } else if (current < latest) {
    const bool isSeen = latest == state->LatestSeenVersion();
    if (!isSeen) See(current);
    viewState = isSeen ? ViewState::AvailableUpdateSeen : ViewState::AvailableUpdate;
  }
  storage->Set(storageKey, state);
  SetEnabled(enabled);
}

engine::Task<void> AppUpdateNotifierViewController::Tell() {
  const app::Version latest = versionManager->LatestVersion();
  See(latest);
  Refresh();
  const std::string key = "Pexaro.AppUpdateNotifier.UpdateAvailable.";
  const auto answer = userDialog->RequestChoice(
      {.title = LegacyLocalizationManager::Get(key + "Title", {}),
       .message = LegacyLocalizationManager::Get(key + "Message", {latest.ToString()}),
       .ok = LegacyLocalizationManager::Get("Pexaro.Accept", {})});
  co_await engine::Outcome(answer);
  versionManager->RefreshAsync();
}

void AppUpdateNotifierTeacherMode::Start() {
  RefreshActivation(teacherMode->Active());
  teacherMode->onTeacherModeChanged.Add(this, &AppUpdateNotifierTeacherMode::RefreshActivation);
}

engine::Node& BuildUpdateNotifier(engine::Node& parent) {
  using namespace app::look;
  using namespace app::look::palette;
  engine::Node& node = engine::AddWidget(parent, "Update", {64, 64}).node;
  auto& controller = node.Add<AppUpdateNotifierViewController>();
  engine::Node& face = engine::AddFilling(node, "Tell").node;
  controller.button = &face.Add<engine::Button>();
  face.Add<shell::ButtonPunchScale>().scaleBump = .15f;
  face.Add<engine::TouchArea>();
  face.Add<engine::Drawing>([&controller](Painter& paint) {
    const float pressed = EaseOut(controller.button->Pressed());
    paint.RoundBox({0, 0}, {64, 60}, 24, {white, Mix(cream, 0xD3DAF2_rgb, pressed), creamLip, 4});
    Icon(paint, upwards, {0, 0}, 36 - 3 * pressed, softInk);
    if (controller.GetViewState() == AppUpdateNotifierViewState::AvailableUpdate)
      paint.Ellipse({26, -24}, {22, 22}, {coral, coral, white, 3});
  });
  return node;
}

engine::Node& BuildLockedUpdateNotifier(engine::Node& parent) {
  engine::Node& node = BuildUpdateNotifier(parent);
  node.Add<AppUpdateNotifierTeacherMode>();
  return node;
}

}  // namespace accounts::versions
