// Another device has taken a child further while it plays here: its progress can't be replaced
// under its hands. At a good moment the play pauses, takes it over and begins anew with it.
#pragma once

#include "app/patience.h"
#include "app/profiles/profile_session.h"
#include "cloudsync/synchronization/synchronizer.h"

namespace accounts::profiles {

/// The synchroniser, or the one of its parts, that could not bring what is newer; none if there is
/// no such thing.
cloudsync::synchronization::ISynchronizer* FindWaitingForPause(
    cloudsync::synchronization::ISynchronizer& synchronizer);

/// After true, the session is to be reloaded at once. After false the child plays on as before: it
/// waits for so many seconds at most. It ends with whoever asks.
engine::Task<bool> TakeOverNewerProgress(const engine::Object& asker, app::IProfileSession& session,
                                         cloudsync::synchronization::ISynchronizer& synchronizer,
                                         double patience = app::longestSilence);

}  // namespace accounts::profiles
