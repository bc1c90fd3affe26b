#include "accounts/shell/status_menu_dialogs.h"

#include "accounts/profiles/save_all.h"
#include "backend/browser/browser.h"
#include "engine/application.h"
#include "engine/input.h"
#include "engine/texts.h"

namespace accounts::shell {
using engine::Task;
using engine::TextOf;

Task<void> StatusMenuDialogs::OpenPage(std::string name, std::string event, std::string address) {
  if (!co_await userDialog->RequestChoice({.title = TextOf("Accounts", name),
                                           .message = TextOf("StatusMenu", "OpenPage"),
                                           .ok = TextOf("StatusMenu", "Open"),
                                           .cancel = TextOf("StatusMenu", "Cancel")}))
    co_return;
  Log(event);
  try {
    backend::browser::BrowserUtils::PlatformBrowser->OpenURL(address, false, false);
    co_return;
  } catch (const engine::Exception&) {
    engine::LogException(std::current_exception());
  }
  co_await userDialog->RequestChoice({.title = TextOf("Accounts", "FailedTitle"),
                                      .message = TextOf("Accounts", "Failed"),
                                      .ok = TextOf("Accounts", "Close")});
}

Task<void> StatusMenuDialogs::AskToQuit() {
  const std::string message = profiles::SaveAll(*dataStorageManager)
                                  ? TextOf("StatusMenu", "QuitMessage")
                                  : TextOf("Storage", "Full") + " " + TextOf("Storage", "FullText");
  if (!co_await userDialog->RequestChoice({.title = TextOf("StatusMenu", "QuitTitle"),
                                           .message = message,
                                           .ok = TextOf("StatusMenu", "Quit"),
                                           .cancel = TextOf("StatusMenu", "Cancel")}))
    co_return;
  Log("Quit Application");
  engine::application.Quit();
}

void QuitKey::Update() {
  if (engine::input.Released(engine::Key::Back) && !(cover && cover->IsCovering()))
    node.Need<StatusMenuDialogs>().Quit();
}

app::look::WayBack& AddQuitKey(engine::Scene& scene) {
  engine::Node& node = scene.AddChild("Quit");
  node.Add<StatusMenuDialogs>();
  node.Add<QuitKey>();
  return node.Add<app::look::WayBack>();
}

}  // namespace accounts::shell
