#include "family/core/browser_dialog.h"

#include "app/look/answer_of.h"
#include "app/look/dialogs.h"
#include "backend/browser/browser.h"
#include "engine/scene.h"

namespace family::core {

engine::Task<BrowserDialogResult> RequestBrowserDialog(UserDialogManager& manager,
                                                       std::string url) {
  return manager.Request<BrowserDialogResult>({.url = std::move(url)});
}

engine::Task<void> BrowserDialogProvider::Request(
    DialogParameters parameters, engine::CompletionSource<BrowserDialogResult> answer) {
  const auto browser = backend::browser::BrowserUtils::PlatformBrowser;
  manager.Analytics->LogEvent("Browser Dialog Shown");
  browser->OpenURL(parameters.url, false, manager.BackendSettings().UseFullScreenBrowser());
  const engine::Finally dismissed([browser] { browser->Dismiss(); });
  auto& dialog = app::look::OpenDialog(*engine::Scene::Application(),
                                       {.title = engine::TextOf("Parents", "BrowserTitle"),
                                        .answers = {{engine::TextOf("WumbaFamily", "ok")}}});
  co_await app::look::AnswerOf(dialog, answer);
  manager.Analytics->LogEvent("Browser Dialog Closed");
  answer.Complete(BrowserDialogResult::ClosedByUser);
}

}  // namespace family::core
