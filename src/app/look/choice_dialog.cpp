#include "app/look/choice_dialog.h"

#include "app/look/answer_of.h"
#include "app/look/dialogs.h"
#include "engine/scene.h"

namespace app::look {
namespace {

engine::Task<void> HandOn(Dialog& dialog, engine::CompletionSource<bool> answer) {
  co_await AnswerOf(dialog, answer);
  answer.Complete(dialog.answer.Get() == 0);
}

}  // namespace

engine::Task<void> AskChoice(Choice choice, engine::CompletionSource<bool> answer) {
  Question question{.title = choice.title,
                    .message = choice.message,
                    .answers = {{choice.ok, choice.isFinal ? &dangerButton : &confirmButton}},
                    .isClosable = choice.isClosable || !choice.cancel.empty(),
                    .isBusy = choice.isBusy};
  if (!choice.cancel.empty()) question.answers.push_back({choice.cancel});
  Dialog& dialog = OpenDialog(*engine::Scene::Application(), question);
  if (choice.cancel.empty()) dialog.refusal = 0;
  return HandOn(dialog, answer);
}

}  // namespace app::look
