#include "accounts/shell/join_class_dialog_controller.h"

#include "accounts/login/code_row.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/look/dialogs.h"
#include "engine/texts.h"

namespace accounts::shell {
using engine::Task;
using engine::TextOf;

namespace {

/// Nothing is sent before the code is complete. While somebody types on a tablet, its keys cover
/// the lower half of the screen: then all goes up.
struct CodeEntry : engine::Component {
  app::look::Dialog* dialog = nullptr;
  login::CodeRow* row = nullptr;
  engine::Button* send = nullptr;

  void Start() override {
    row->field->onEntered.Add(this, &CodeEntry::Send);
    row->field->Focus();
  }
  void Update() override {
    send->isInteractable = row->IsComplete();
    const bool isTyping = engine::input.isMobile && row->field->HasFocus();
    auto& panel = dialog->panel->Need<engine::Widget>();
    const float top = (engine::Canvas::GetSize().height - panel.GetSize().height) / 2;
    panel.SetAnchoredPosition({0, isTyping ? top : 0});
  }
  void Send() {
    if (row->IsComplete()) dialog->Give(0);
  }
};

}  // namespace

Task<std::string> JoinClassDialogController::AskForCode() {
  auto& dialog = app::look::OpenDialog(
      node.Home(),
      {.title = LegacyLocalizationManager::Get("Pexaro.ClassCodeMenu.ClassCodeMessage", {}),
       .answers = {{TextOf("Accounts", "Save"), &app::look::confirmButton}},
       .isClosable = true,
       .room = {720, 330}});
  auto& entry = engine::Instantiate(
      [&](engine::Node& parent) -> CodeEntry& {
        auto& row = login::AddCodeRow(parent, true);
        row.node.scale = {.96f, .96f, 1};
        auto& entry = row.node.Add<CodeEntry>();
        entry.dialog = &dialog;
        entry.row = &row;
        entry.send = dialog.panel->FindChild("Answers")->FindBelow<engine::Button>();
        return entry;
      },
      *dialog.content);
  const bool isTyped = co_await dialog.answer != app::look::Dialog::closed;
  co_return isTyped ? entry.row->code : "";
}

Task<void> JoinClassDialogController::JoinClass() {
  if (std::exchange(isJoining, true)) co_return;
  const engine::Finally joined([this] { isJoining = false; });
  std::string code;
  do {
    code = co_await AskForCode();
    if (code.empty()) co_return;
  } while (!co_await node.Need<login::ClassEntry>().Enter(code, false));
  const auto& groups = profiles::GetGroups(*profileManager->Current());
  const auto own = std::ranges::find(groups, code, &backend::userbackend::GroupInfo::code);
  if (own != groups.end())
    co_await userDialog->RequestChoice({.title = TextOf("StatusMenu", "YourClass", {own->name}),
                                        .ok = TextOf("Accounts", "Close")});
}

}  // namespace accounts::shell
