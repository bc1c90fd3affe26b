#include "accounts/shell/choice_dialog.h"
#include "app/installer.h"
#include "app/look/waiting.h"
#include "app/program_services.h"

namespace accounts::shell {
namespace {

/// Waits for the first who shows it, in the scene of the program itself: it outlives all others.
std::shared_ptr<app::SpinnerView> MakeSpinner(engine::Container& container) {
  const auto spinner = BuildService(container, app::look::BuildWaiting);
  spinner->node.Need<engine::Group>().order = 800;  // behind dialogs
  return spinner;
}

void Bind(engine::Container& container) {
  container.BindNew<UserDialogManager>();
  container.BindNew<UserChoiceDialogProvider, engine::IInitialize>();
  container.BindMade<app::SpinnerView>(MakeSpinner);
}

}  // namespace

app::Installer DescribeDialogs() { return {.after = {"Accounts"}, .application = Bind}; }

}  // namespace accounts::shell
