#include "family/gate/parents_gate_dialog.h"

#include "app/look/answer_of.h"
#include "app/look/lock.h"
#include "engine/date_time.h"
#include "engine/scene.h"

namespace family::gate {
using Result = ParentsGateDialogResult;

namespace {

constexpr size_t length = 4;  // of a year

/// A device whose battery was empty begins long ago: then it is the year of this build.
int ThisYear() {
  static const int built = std::stoi(std::string(__DATE__).substr(7));  // "Dec 24 2026"
  return std::max(built, engine::DateTime::Now().Parts().year);
}

/// By the years alone, whatever the day is.
bool IsYearOfGrownUp(const std::string& digits) {
  if (digits.size() != length) return false;
  const int age = ThisYear() - std::stoi(digits);
  return age >= 18 && age <= 149;
}

}  // namespace

engine::Task<Result> RequestParentsGateDialog(core::UserDialogManager& manager) {
  return manager.Request<Result>({});
}

engine::Task<Result> RequestCancellableParentsGateDialog(core::UserDialogManager& manager) {
  return manager.Request<Result>({.closeButton = true});
}

engine::Task<void> ParentsGateDialogProvider::Request(core::DialogParameters parameters,
                                                      engine::CompletionSource<Result> answer) {
  auto& lock = app::look::OpenLock(*engine::Scene::Application(),
                                   {.title = {"WumbaFamily", "parents_gate_parents_only"},
                                    .text = {"WumbaFamily", "parents_gate_year_born"},
                                    .longest = length,
                                    .accepts = IsYearOfGrownUp,
                                    .hasOneAttempt = true,
                                    .isClosable = parameters.closeButton});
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
