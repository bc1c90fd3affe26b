// Questions that the family's frame asks, in front of whatever is open:
//
//   if (co_await dialogs.RequestChoice({.title = name, .ok = "Delete", .cancel = "Keep"})) ...
//
// Texts are given as people read them.
#pragma once

#include "app/user_dialogs.h"

namespace family::core {

/// What dialogs of every kind are told; each takes what it has a place for.
struct DialogParameters {
  std::optional<std::string> title = {};
  std::string message = "", ok = "";
  std::optional<std::string> cancel = {};  // without it there is nothing to refuse
  bool isDestructive = false;              // what is done then can't be undone
  bool closeButton = false;                // may be closed without an answer
  bool progress = false;                   // something takes its time
  std::string url = "";
};

/// The back key refuses what can be refused, and confirms anything else.
class UserDialogManager : public app::UserDialogManager<DialogParameters> {
 public:
  using Answer = engine::Task<bool>;

  Answer RequestAlert(std::string message, std::string ok) {
    return Request<bool>({.message = std::move(message), .ok = std::move(ok)});
  }
  Answer RequestAlert(std::string title, std::string message, std::string ok) {
    return Request<bool>(
        {.title = std::move(title), .message = std::move(message), .ok = std::move(ok)});
  }
  Answer RequestCancellableAlert(std::string message, std::string ok) {
    return Request<bool>({.message = std::move(message), .ok = std::move(ok), .closeButton = true});
  }
  Answer RequestChoice(DialogParameters parameters) { return Request<bool>(std::move(parameters)); }
};

class UserChoiceDialogProvider : public app::UserDialogProvider<DialogParameters, bool> {
 public:
  engine::Task<void> Request(DialogParameters parameters,
                             engine::CompletionSource<bool> answer) override;
};

}  // namespace family::core
