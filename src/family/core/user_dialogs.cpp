#include "family/core/user_dialogs.h"

#include "app/look/choice_dialog.h"

namespace family::core {

engine::Task<void> UserChoiceDialogProvider::Request(DialogParameters parameters,
                                                     engine::CompletionSource<bool> answer) {
  return app::look::AskChoice({.title = parameters.title.value_or(""),
                               .message = parameters.message,
                               .ok = parameters.ok,
                               .cancel = parameters.cancel.value_or(""),
                               .isBusy = parameters.progress,
                               .isFinal = parameters.isDestructive,
                               .isClosable = parameters.closeButton},
                              answer);
}

}  // namespace family::core
