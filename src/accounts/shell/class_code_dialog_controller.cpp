#include "accounts/shell/class_code_dialog_controller.h"

#include "accounts/login/code_row.h"
#include "accounts/login/session_check.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/look/dialogs.h"
#include "app/views/spinner.h"

namespace accounts::shell {
using engine::Task;

namespace {

/// Large enough to be read from the last row of a class.
app::look::Dialog& OpenClassCode(engine::Scene& scene,
                                 const ClassCodeDialogController::Group& group) {
  auto& dialog = app::look::OpenDialog(
      scene, {.title = LegacyLocalizationManager::Get("Pexaro.StatusMenu.ClassCodeDisplayMessage",
                                                      {group.name}),
              .answers = {{engine::TextOf("Accounts", "Close"), &app::look::confirmButton}},
              .room = {720, 330}});
  engine::Instantiate(
      [&](engine::Node& parent) -> engine::Node& {
        auto& row = login::AddCodeRow(parent, false);
        const bool isBlank = std::ranges::all_of(group.code, isspace);
        row.code = isBlank ? "NULL" : group.code;
        row.node.scale = {.96f, .96f, 1};
        dialog.node.FindChild("Dim")->Add<engine::Button>().onClick.Add(
            &dialog, [&dialog] { dialog.Give(app::look::Dialog::closed); });
        return row.node;
      },
      *dialog.content);
  return dialog;
}

}  // namespace

Task<void> ClassCodeDialogController::Show() {
  if (std::exchange(isShowing, true)) co_return;
  const engine::Finally shown([this] { isShowing = false; });
  const auto classes = menu->account.classes;  // while people choose, the server may tell of others
  const int chosen = classes.size() == 1 ? 0 : co_await ChooseClass(classes);
  if (chosen == app::look::Dialog::closed) co_return;
  const Group group = co_await Refresh(classes[chosen]);
  if (!menu->IsOpen()) co_return;  // nobody waits for it any more
  if (co_await OpenClassCode(node.Home(), group).answer != app::look::Dialog::closed) menu->Close();
}

Task<int> ClassCodeDialogController::ChooseClass(std::vector<Group> classes) {
  app::look::Question question{.title = engine::TextOf("Accounts", "WhichClass"),
                               .isClosable = true};
  for (const auto& group : classes) question.answers.push_back({group.name});
  co_return co_await app::look::OpenDialog(node.Home(), question).answer;
}

/// The session may have expired since the last screen looked.
Task<backend::userbackend::GroupInfo> ClassCodeDialogController::Ask(std::string id,
                                                                     engine::Token cancellation) {
  co_await login::CheckSession(*loginAccess, cancellation);
  co_return co_await groupService->GetGroupInfo(id, cancellation);
}

/// Where the server doesn't tell in time, what the device knows must do.
Task<ClassCodeDialogController::Group> ClassCodeDialogController::Refresh(Group group) {
  const auto waiting = app::ShowWaiting(*spinner, this);
  engine::CancellationSource late({Gone()});
  const engine::Finally ended([&late] { late.Cancel(); });
  const auto answer = Ask(group.id, late);
  const auto patience = engine::Delay(3);
  answer.Ignore();
  co_await engine::Until([=] { return answer.Ended() || patience.Ended(); });
  if (answer.Succeeded()) co_return Group(answer.Get());
  engine::Log(std::string(answer.Ended() ? "Backend error" : "Timeout") +
              " -> using local groupViewData");
  co_await engine::Delay(.25);
  co_return group;
}

}  // namespace accounts::shell
