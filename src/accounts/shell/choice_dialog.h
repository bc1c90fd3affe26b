// Questions with one answer or two, asked by any service of the accounts:
//
//   if (co_await dialogs->RequestChoice({.title = "Delete Mia?", .ok = "Delete", .cancel = "No"}))
#pragma once

#include "app/look/choice_dialog.h"
#include "app/user_dialogs.h"

namespace accounts::shell {

using app::look::Choice;

class UserDialogManager : public app::UserDialogManager<Choice> {
 public:
  engine::Task<bool> RequestChoice(Choice choice) { return Request<bool>(std::move(choice)); }
};

class UserChoiceDialogProvider : public app::UserDialogProvider<Choice, bool>,
                                 public engine::IInitialize {
 public:
  void Initialize() override { manager->AddProvider(*this); }
  engine::Task<void> Request(Choice choice, engine::CompletionSource<bool> answer) override {
    return app::look::AskChoice(std::move(choice), answer);
  }

 private:
  engine::Inject<UserDialogManager> manager;
};

}  // namespace accounts::shell
