#include "cloudsync/synchronization/synchronizer_base.h"

namespace cloudsync::synchronization {
using engine::Format;

engine::Task<SynchronizationState> SynchronizerBase::Synchronize(SynchronizationState fromState,
                                                                 engine::Token cancellation) {
  using enum SynchronizationState;
  if (isDisposed) throw engine::InvalidOperationException("Synchronizing after dispose");
  if (request) {
    DebugMessage("Synchronize", "Cancelling previous synchronize request", requestTokenCounter + 1);
    request->Cancel();
  }
  const auto mine = std::make_shared<engine::CancellationSource>(std::vector{cancellation});
  request = mine;
  hasAnswer = false;
  engine::Finally ended([&] {
    if (request == mine) request = nullptr;
  });
  const int token = requestTokenCounter++;
  const auto say = [&](const std::string& message) { DebugMessage("Synchronize", message, token); };

  say(Format("Start Synchronization From State: {0}", fromState));
  if (fromState == Faulted && fault) fault->RecoverAttempts++;
  try {
    state = co_await SynchronizeState(fromState, token, *mine);
    if (state == Synchronized) fault = nullptr;
    say(Format("Completed with state: {0}", state));
  } catch (SynchronizationException& error) {
    if (fromState == Faulted && fault) error.RecoverAttempts = fault->RecoverAttempts;
    // The very exception, as its class tells what to do.
    fault = {std::make_shared<std::exception_ptr>(std::current_exception()), &error};
    state = Faulted;
    say(Format("Faulted From State: {0}, Type: {1}, Inner: {2}", error.State, error.TypeName(),
               MessageOf(error.Inner())));
  } catch (const engine::Cancelled&) {
    say("Cancelled");
    throw;
  } catch (...) {
    say("Unexpected exception: " + MessageOf(std::current_exception()));
    throw;
  }
  co_return state;
}

void SynchronizerBase::Initialize() {
  for (auto& trigger : triggers) trigger->Initialize(*this);
  DebugMessage("Initialize", "Synchronizer Initialized.");
}

void SynchronizerBase::Dispose() {
  isDisposed = true;
  if (request) request->Cancel();
  for (auto& trigger : triggers) trigger->Dispose();
}

void SynchronizerBase::DebugMessage(std::string_view method, std::string_view message,
                                    std::optional<int> requestToken) const {
  if (debugSettings.enabled)
    synchronization::DebugMessage(*this, method, message, debugSettings.color, requestToken);
}

std::string SynchronizerBase::MessageOf(const std::exception_ptr& error) {
  if (!error) return "";
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& exception) {
    return exception.what();
  } catch (...) {
    return "";
  }
}

}  // namespace cloudsync::synchronization
