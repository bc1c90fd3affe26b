// Another device has taken a child further while it plays here: its progress can't be replaced
// under its hands. At a good moment the play pauses, takes it over and begins anew with it.
#pragma once

#include "app/profiles/profile_session.h"
#include "cloudsync/synchronization/synchronizer.h"

namespace accounts::profiles {

/// The synchroniser, or the one of its parts, that could not bring what is newer; none if there is
/// no such thing.
cloudsync::synchronization::ISynchronizer* FindWaitingForPause(
    cloudsync::synchronization::ISynchronizer& synchronizer);

using cloudsync::synchronization::longestSilence;

/// After true, the session is to be reloaded at once. After false the child plays on as before. It
/// takes as long as `CancelWhenTired` allows, and ends with whoever asks.
engine::Task<bool> TakeOverNewerProgress(const engine::Object& asker, app::IProfileSession& session,
                                         cloudsync::synchronization::ISynchronizer& synchronizer,
                                         double patience = longestSilence);

/// Breaks off what a child waits for: after so many seconds, or earlier if the cloud is silent.
engine::Task<void> CancelWhenTired(
    const engine::Object& asker,
    engine::Ref<cloudsync::synchronization::ISynchronizer> synchronizer, double patience,
    engine::CancellationSource source);
engine::Task<void> CancelAfter(const engine::Object& asker, double seconds,
                               engine::CancellationSource source);

}  // namespace accounts::profiles
