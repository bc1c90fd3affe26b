// Questions with one answer or two, asked by any service of the accounts:
//
//   if (co_await dialogs->RequestChoice({.title = "Delete Mia?", .ok = "Delete", .cancel = "No"}))
#pragma once

#include "app/user_dialogs.h"

namespace accounts::shell {

struct Choice {
  std::string title, message = "", ok;
  std::string cancel = "";  // without it there is only one answer
  bool isBusy = false;      // something takes its time
  bool isFinal = false;     // what is done then can't be undone
};

/// In front of whatever is open. The back key says no, and where there is no such answer, yes.
class UserDialogManager : public app::UserDialogManager<Choice> {
 public:
  engine::Task<bool> RequestChoice(Choice choice) { return Request<bool>(std::move(choice)); }
};

class UserChoiceDialogProvider : public app::UserDialogProvider<Choice, bool>,
                                 public engine::IInitialize {
 public:
  void Initialize() override { manager->AddProvider(*this); }
  engine::Task<void> Request(Choice choice, engine::CompletionSource<bool> answer) override;

 private:
  engine::Inject<UserDialogManager> manager;
};

}  // namespace accounts::shell
