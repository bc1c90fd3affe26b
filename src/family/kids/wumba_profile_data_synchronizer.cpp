#include "family/kids/wumba_profile_data_synchronizer.h"

namespace family::kids {
using cloudsync::synchronization::SynchronizationException;
using cloudsync::synchronization::SynchronizationState;
using engine::Task;
using engine::Token;

Task<SynchronizationState> WumbaProfileDataSynchronizer::SynchronizeState(State from, int,
                                                                          Token cancellation) {
  if (from == State::Faulted && Fault()) from = Fault()->State;
  const auto work = co_await Outcome(Known() == cached ? Pull(cancellation) : Push(cancellation));
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
  if (!work.Succeeded()) {
    engine::LogException(work.result->error);
    throw SynchronizationException(from, work.result->error);
  }
  co_return State::Synchronized;
}

Task<void> WumbaProfileDataSynchronizer::Push(Token cancellation) {
  const Data sent = Known();
  co_await profileService->Update(Entity(), cancellation);
  cached = sent;
  Announce();
}

/// What was changed while the server answered stays, and is sent the next time.
Task<void> WumbaProfileDataSynchronizer::Pull(Token cancellation) {
  const auto remote = co_await profileService->Get(Entity()->Id(), cancellation);
  const Data told{GetEmoteId(*remote), GetBirthday(*remote)};
  if (Known() != cached || told == cached) co_return;
  // What the server never heard of was changed here before the program ended.
  const Data all{told.first.empty() ? cached.first : told.first,
                 told.second.empty() ? cached.second : told.second};
  cached = all;
  SetAvatar(*Entity(), all.first);
  SetBirthday(*Entity(), all.second);
  if (all == told)
    Announce();
  else
    co_await Push(cancellation);
}

void WumbaProfileDataSynchronizer::Announce() {
  if (profileManager->Contains(*Entity())) profileManager->Update(*Entity());
}

}  // namespace family::kids
