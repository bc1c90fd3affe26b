// What testers do to a family's frame. It speaks English alone.
#include "app/analytics/app_info_utility.h"
#include "app/look/page.h"
#include "app/views/spinner.h"
#include "engine/application.h"
#include "engine/layout.h"
#include "engine/preferences.h"
#include "engine/scene.h"
#include "engine/upright.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/settings/debug_opener.h"
#include "family/settings/pages.h"

namespace family::settings {
using namespace app::look;

void AddDebugOpener(engine::Node& rows) {
  engine::Node& group = AddWidget(rows, "Debug", {columnWidth, 0}).node;
  group.Add<engine::Column>();
  auto& opener = group.Add<DebugOpener>();
  auto& button = AddTextButton(group, "OpenDebugMenu", {}, quietButton);
  button.node.Need<TextButton>().plain = "Debug menu";
  button.onClick.Add(&opener, [] { core::WumbaFamilyManager::Need().GoToDebug(); });
  opener.button = &button.node;
  button.node.Switch(false);
}

namespace {

/// What children have reached stays in their files. The program ends: what stands in for servers
/// still knows everybody.
engine::Task<void> ClearLocalData(core::WumbaFamilyManager& manager) {
  const auto waiting = app::ShowWaiting(*manager.Spinner, &manager.Session);
  co_await Outcome(manager.LoginAccessController->Logout({}, false, true));
  manager.ProfileManager->Clear();
  manager.Session->Storage->DeleteAll();
  engine::Guarded([] { engine::preferences.Save(); });
  engine::application.Quit();
}

class DebugPageViewController : public engine::Component {
 public:
  WayBack* back = nullptr;
  void Start() override {
    SetWayBack(*back, [this] { CloseDebug(); });
  }
  void CloseDebug() { manager.GoToLaunchpadMenu(false); }
  void Clear() { ClearLocalData(manager); }

 private:
  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
};

}  // namespace

void BuildWumbaFamilyDebugMenu(engine::Scene& scene) {
  engine::FitUpright(scene);
  Page page(scene, {});
  page.title.text = core::WumbaFamilyManager::Need().Settings->wumbaAppName + " " +
                    app::AppInfoUtility::GetVersion();
  auto& controller = page.canvas.Add<DebugPageViewController>();
  controller.back = &page.back;
  engine::Node& rows = AddRows(page.body);
  auto& clear = AddTextButton(rows, "ClearLocalData", {}, dangerButton);
  clear.node.Need<TextButton>().plain = "Clear local data and quit";
  clear.onClick.Add(&controller, &DebugPageViewController::Clear);
}

}  // namespace family::settings
