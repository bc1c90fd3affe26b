#include "family/diagnostics/qa_gui.h"

#include "app/analytics/app_info_utility.h"
#include "engine/canvas.h"
#include "engine/in_front.h"
#include "engine/layout.h"
#include "family/core/wumba_family_manager.h"
#include "family/login/login_access_controller_proxy.h"

namespace family::diagnostics {
using app::AppInfoUtility;

void QAGUI::Update() {
  const auto& manager = core::WumbaFamilyManager::Need();
  const auto& session = manager.Session->Data;
  const auto& login = manager.LoginAccessController;
  const auto tell = [&](engine::DateTime time) {
    return session.token ? time.ToText("yyyy-MM-dd HH:mm:ss") : "";
  };
  const auto token = session.token.value_or(backend::publisher_oauth::AuthorizationToken());
  text->text = engine::Format(
      " uuid: {0}\n username: {1}\n Session Token:\n- Issued At: {2}\n- Expires At: {3}\n"
      " identifier: {4} version: {5}\n backend: {6}",
      login ? login->CurrentUserID().value_or("") : "", session.user().username,
      tell(token.IssuedAt()), tell(token.ExpiresAt()), AppInfoUtility::GetBundleId(),
      AppInfoUtility::GetFullVersion(), manager.BackendSettings().Environment());
}

QAGUI& BuildQAGUI(engine::Node& parent) {
  engine::Node& canvas = parent.AddChild("QAGUI");
  canvas.Add<engine::Canvas>();
  canvas.Add<engine::Group>().order = 999;
  canvas.Add<engine::InFront>();
  auto& gui = canvas.Add<QAGUI>();
  auto& box = engine::AddFilling(engine::AddSafeArea(canvas).node, "Box");
  box.anchorMin.y = box.pivot.y = 1;
  box.sizeDelta.height = 250;
  box.node.Add<engine::Drawing>([](engine::Painter& paint, engine::Size size) {
    paint.RoundBox({0, 0}, size, 0, app::look::palette::ink.Faded(.6f));
  });
  gui.text = &engine::AddFilling(box.node, "Text", {.left = 14, .right = 14})
                  .node.Add<app::look::Note>("", 22.f);
  gui.text->color = app::look::palette::white;
  gui.text->align = {0, 0};
  canvas.Switch(false);
  QAGUI::Instance = gui;
  return gui;
}

}  // namespace family::diagnostics
