// Lets a child who plays into one more class, for whose code it asks.
#pragma once

#include "accounts/login/class_entry.h"

namespace accounts::shell {

/// Beside a `ClassEntry`.
class JoinClassDialogController : public engine::Component {
 public:
  void OnClick() { JoinClass(); }

 private:
  engine::Task<void> JoinClass();
  /// Empty where nobody types one.
  engine::Task<std::string> AskForCode();

  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<UserDialogManager> userDialog;
  bool isJoining = false;
};

}  // namespace accounts::shell
