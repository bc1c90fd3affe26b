#include "family/gate/parents_gate_dialog.h"

#include "app/look/answer_of.h"
#include "engine/scene.h"
#include "family/gate/birth_year.h"

namespace family::gate {
using Result = ParentsGateDialogResult;

engine::Task<Result> RequestParentsGateDialog(core::UserDialogManager& manager) {
  return manager.Request<Result>({});
}

engine::Task<Result> RequestCancellableParentsGateDialog(core::UserDialogManager& manager) {
  return manager.Request<Result>({.closeButton = true});
}

engine::Task<void> ParentsGateDialogProvider::Request(core::DialogParameters parameters,
                                                      engine::CompletionSource<Result> answer) {
  auto& lock = OpenBirthYear(*engine::Scene::Application(), parameters.closeButton);
  co_await app::look::AnswerOf(lock, answer);
  if (lock.IsRight()) {
    manager.Analytics->LogEvent("Parent Gate Passed Age Validation");
    answer.Complete(Result::AgeVerified);
    co_return;
  }
  if (lock.IsFull()) manager.Analytics->LogEvent("Parent Gate Failed Age Validation");
  manager.Analytics->LogEvent("Parent Gate Closed Without Verifying Age");
  answer.Complete(Result::CloseWithoutVerifyingAge);
}

}  // namespace family::gate
