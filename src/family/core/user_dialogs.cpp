#include "family/core/user_dialogs.h"

#include "app/look/dialogs.h"
#include "engine/scene.h"

namespace family::core {

engine::Task<void> UserChoiceDialogProvider::Request(DialogParameters parameters,
                                                     engine::CompletionSource<bool> answer) {
  using namespace app::look;
  const bool isCancellable = parameters.cancel.has_value();
  Question question{
      .title = parameters.title.value_or(""),
      .message = parameters.message,
      .answers = {{parameters.ok, parameters.isDestructive ? &dangerButton : &confirmButton}},
      .isClosable = isCancellable || parameters.closeButton,
      .isBusy = parameters.progress};
  if (isCancellable) question.answers.push_back({*parameters.cancel});
  const engine::Ref<Dialog> dialog = OpenDialog(*engine::Scene::Application(), question);
  if (!isCancellable) dialog->refusal = 0;
  const engine::Finally closed([dialog] {
    if (dialog) dialog->Give(Dialog::closed);
  });
  const auto given = dialog->answer;
  co_await engine::FirstOf(given, answer);
  answer.Complete(given.Get() == 0);
}

}  // namespace family::core
