#include "accounts/profiles/newer_progress.h"

#include "app/sync/profile_state_manager.h"
#include "cloudsync/synchronization/composite_synchronizer.h"
#include "engine/cause.h"
#include "engine/log.h"

namespace accounts::profiles {
using cloudsync::synchronization::ISynchronizer;
using engine::Task;

namespace {

bool WaitsForPause(const ISynchronizer& synchronizer) {
  const auto fault = synchronizer.Fault();
  return fault && engine::FindCause<app::ProfileStateSynchronizationException>(fault->Inner());
}

}  // namespace

ISynchronizer* FindWaitingForPause(ISynchronizer& synchronizer) {
  const auto* all = dynamic_cast<cloudsync::synchronization::CompositeSynchronizer*>(&synchronizer);
  if (!all) return WaitsForPause(synchronizer) ? &synchronizer : nullptr;
  for (auto& part : all->Synchronizers())
    if (WaitsForPause(*part)) return part.get();
  return nullptr;
}

Task<bool> TakeOverNewerProgress(const engine::Object& asker, app::IProfileSession& session,
                                 ISynchronizer& synchronizer, double patience) {
  const auto play = session.PlaySession();
  play->Pause();
  bool isTaken = false;
  const engine::Finally playsOn([&] {
    if (!isTaken && session.PlaySession() == play) play->Resume();
  });
  engine::CancellationSource limit;
  CancelWhenTired(asker, synchronizer, patience, limit);
  const auto pull =
      co_await engine::Outcome(cloudsync::synchronization::Synchronize(synchronizer, limit));
  limit.Cancel();
  isTaken = pull.Succeeded() &&
            pull.Get() == cloudsync::synchronization::SynchronizationState::Synchronized;
  if (isTaken)
    engine::Log("===> " + engine::ShortName(typeid(asker)) + " for " + synchronizer.ToString() +
                ": restoring a newer version, reload session");
  co_return isTaken;
}

Task<void> CancelWhenTired(const engine::Object& asker, engine::Ref<ISynchronizer> synchronizer,
                           double patience, engine::CancellationSource source) {
  co_await engine::DelayUnscaled(longestSilence, source);
  const bool isTold = synchronizer && synchronizer->IsSynchronizing() && synchronizer->HasAnswer();
  co_await CancelAfter(asker, isTold ? patience - longestSilence : 0, source);
}

Task<void> CancelAfter(const engine::Object&, double seconds, engine::CancellationSource source) {
  co_await engine::DelayUnscaled(seconds, source);
  source.Cancel();
}

}  // namespace accounts::profiles
