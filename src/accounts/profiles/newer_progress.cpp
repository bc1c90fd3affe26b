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
  engine::CancellationSource tired;
  const auto pull = cloudsync::synchronization::Synchronize(synchronizer, tired);
  co_await app::AwaitServer(pull, HasAnswered(synchronizer), patience);
  tired.Cancel();
  co_await engine::Outcome(pull);
  isTaken = pull.Succeeded() &&
            pull.Get() == cloudsync::synchronization::SynchronizationState::Synchronized;
  if (isTaken)
    engine::Log("===> " + engine::ShortName(typeid(asker)) + " for " + synchronizer.ToString() +
                ": restoring a newer version, reload session");
  co_return isTaken;
}

}  // namespace accounts::profiles
