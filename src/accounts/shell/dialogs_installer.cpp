#include "accounts/borrow.h"
#include "accounts/shell/choice_dialog.h"
#include "app/installer.h"
#include "app/look/waiting.h"
#include "engine/scene.h"

namespace accounts::shell {
namespace {

/// Waits for the first who shows it, in the scene of the program itself: it outlives all others.
std::shared_ptr<app::SpinnerView> MakeSpinner(engine::Container&) {
  auto& spinner = engine::Instantiate(app::look::BuildWaiting, engine::Scene::Application()->root);
  spinner.node.Need<engine::Group>().order = 800;  // behind dialogs
  return Borrow(spinner);
}

}  // namespace

app::Installer DescribeDialogs() {
  return {.after = {"Accounts"}, .application = [](engine::Container& container) {
            container.BindNew<UserChoiceDialogProvider, app::IUserDialogProvider<Choice>>();
            container.BindNew<UserDialogManager, engine::IInitialize>();
            container.BindMade<app::SpinnerView>(MakeSpinner);
          }};
}

}  // namespace accounts::shell
