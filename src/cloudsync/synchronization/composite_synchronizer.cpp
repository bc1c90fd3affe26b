#include "cloudsync/synchronization/composite_synchronizer.h"

namespace cloudsync::synchronization {
using engine::Format;

bool CompositeSynchronizer::IsSynchronizing() const {
  return std::ranges::any_of(synchronizers, [](auto& each) { return each->IsSynchronizing(); });
}

/// Each may have a server of its own, and nobody waits longer for a silent one because another has
/// answered.
bool CompositeSynchronizer::HasAnswer() const {
  return std::ranges::all_of(synchronizers, [](auto& each) { return each->HasAnswer(); });
}

SynchronizationState CompositeSynchronizer::State() const {
  if (synchronizers.empty())
    throw engine::InvalidOperationException("Without synchronizers there is no state");
  return std::ranges::min(synchronizers |
                          std::views::transform([](auto& each) { return each->State(); }));
}

FaultPtr CompositeSynchronizer::Fault() const {
  for (auto& synchronizer : synchronizers)
    if (auto fault = synchronizer->Fault()) return fault;
  return nullptr;
}

engine::Task<SynchronizationState> CompositeSynchronizer::Synchronize(
    SynchronizationState fromState, engine::Token cancellation) {
  const auto say = [&](const std::string& message) {
    DebugMessage(*this, "CompositeSynchronizer", message);
  };
  say(Format("Start Synchronization (With: {0} child-synchronizers) From State: {1}",
             synchronizers.size(), fromState));
  std::vector<engine::Task<SynchronizationState>> requests;
  for (auto& synchronizer : synchronizers)
    requests.push_back(synchronization::Synchronize(*synchronizer, cancellation));
  co_await engine::AllOf(requests);
  say(Format("Completed with state: {0}", State()));
  co_return State();
}

std::exception_ptr CompositeSynchronizer::UnexpectedError() const {
  for (auto* safeguard : All<ISafeguard>())
    if (auto error = safeguard->UnexpectedError()) return error;
  return nullptr;
}

void CompositeSynchronizer::EndPause() {
  for (auto* safeguard : All<ISafeguard>()) safeguard->EndPause();
}

void CompositeSynchronizer::AllowLoss() {
  for (auto* safeguard : All<ISafeguard>()) safeguard->AllowLoss();
}

void CompositeSynchronizer::Initialize() {
  for (auto* synchronizer : All<engine::IInitialize>()) synchronizer->Initialize();
  for (auto& trigger : triggers) trigger->Initialize(*this);
}

void CompositeSynchronizer::Dispose() {
  for (auto* synchronizer : All<engine::IDispose>()) synchronizer->Dispose();
  for (auto& trigger : triggers) trigger->Dispose();
}

}  // namespace cloudsync::synchronization
