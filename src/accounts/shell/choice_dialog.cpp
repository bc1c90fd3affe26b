#include "accounts/shell/choice_dialog.h"

#include "app/look/dialogs.h"
#include "engine/scene.h"

namespace accounts::shell {

engine::Task<void> UserChoiceDialogProvider::Request(Choice choice,
                                                     engine::CompletionSource<bool> answer) {
  using namespace app::look;
  Question question{.title = choice.title,
                    .message = choice.message,
                    .answers = {{choice.ok, choice.isFinal ? &dangerButton : &confirmButton}},
                    .isClosable = !choice.cancel.empty(),
                    .isBusy = choice.isBusy};
  if (question.isClosable) question.answers.push_back({choice.cancel});
  const engine::Ref<Dialog> dialog = OpenDialog(*engine::Scene::Application(), question);
  const engine::Finally closed([dialog] {
    if (dialog) dialog->Give(Dialog::closed);
  });
  const auto given = dialog->answer;
  co_await engine::FirstOf(given, answer);
  answer.Complete(given.Get() == 0);
}

}  // namespace accounts::shell
