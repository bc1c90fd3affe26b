#include "accounts/profiles/synchronization_triggers.h"

#include "accounts/profiles/newer_progress.h"
#include "app/look/modal.h"

namespace accounts::profiles {
using engine::Task;

void SynchronizeOnResumeTrigger::OnApplicationResume(engine::TimeSpan inactivity) {
  const double seconds = inactivity.TotalSeconds();
  if (Synchronizer()->IsSynchronizing() || seconds <= intervalThreshold) return;
  engine::Log(engine::Format("{0} sync {1} after sleep time {2}s > {3}s",
                             "SynchronizeOnResumeTrigger", Synchronizer()->ToString(), seconds,
                             intervalThreshold));
  SynchronizeInSession();
}

Task<void> SynchronizeOnResumeTrigger::SynchronizeInSession() {
  const auto renewal =
      engine::Until([this] { return !login || !login->LoggedIn() || !login->SessionExpired(); });
  co_await engine::FirstOf(renewal, engine::DelayUnscaled(10));
  if (Synchronizer() && !Synchronizer()->IsSynchronizing()) Synchronize(*Synchronizer());
}

void ProfileSyncStorageOnStateChanged::Dispose() {
  storageChangeSubscription = {};
  disposed.Cancel();
}

void ProfileSyncStorageOnStateChanged::OnNext(const app::CommitPtr&) {
  if (!IsPlaying() || isWaiting) return;
  if (Synchronizer()->IsSynchronizing())
    SynchronizeAgain();
  else
    Synchronize(*Synchronizer());
}

/// The request that is on its way may have left without what was saved now, also where the child
/// stops playing meanwhile.
Task<void> ProfileSyncStorageOnStateChanged::SynchronizeAgain() {
  isWaiting = true;
  co_await engine::Until([this] { return !Synchronizer() || !Synchronizer()->IsSynchronizing(); },
                         disposed);
  isWaiting = false;
  if (Synchronizer()) Synchronize(*Synchronizer());
}

// ---------------------------------------------------------------- what other devices have done

void ProfileSyncStorageOnResume::Dispose() {
  limit.Cancel();
  ResumeTrigger::Dispose();
}

void ProfileSyncStorageOnResume::OnApplicationResume(engine::TimeSpan inactivity) {
  if (!isChecking && profileSession->IsPlaying(*Synchronizer()->Entity()) &&
      inactivity.TotalSeconds() > inactivityTimeBeforeTrigger)
    CheckConflicts();
}

Task<void> ProfileSyncStorageOnResume::CheckConflicts() {
  isChecking = true;
  spinnerView->SetVisible(true, this);
  const engine::Finally ended([this] {
    spinnerView->SetVisible(false, this);
    isChecking = false;
  });
  const auto check = co_await engine::Outcome(Solve());
  if (check.WasCancelled()) engine::Log("ProfileSyncStorageOnResume CheckConflicts cancelled");
  if (spinnerView->Visible()) co_await engine::DelayUnscaled(1);  // or it would only flash
}

Task<void> ProfileSyncStorageOnResume::Solve() {
  limit = engine::CancellationSource();
  const auto comparison = Compare(limit);
  co_await app::AwaitServer(comparison, HasAnswered(*Synchronizer()), patience);
  limit.Cancel();
  co_await comparison;
  co_await AwaitAnswer();
  if (!Synchronizer()) co_return;
  const auto session = profileSession->Get(*Synchronizer()->Entity());
  auto* const waiting = FindWaitingForPause(*Synchronizer());
  if (!waiting || !session || !session->IsPlaying()) co_return;
  spinnerView->SetVisible(true, this);
  if (!co_await TakeOverNewerProgress(*this, *session, *waiting, patience)) co_return;
  spinnerView->SetVisible(false, this);
  co_await session->Reload();
}

/// Whoever comes back may be somebody else, and is just being asked.
Task<void> ProfileSyncStorageOnResume::AwaitAnswer() {
  const auto isAsked = [] { return !app::look::Modal::AllOn().empty(); };
  if (!isAsked() || !FindWaitingForPause(*Synchronizer())) co_return;
  spinnerView->SetVisible(false, this);
  co_await engine::Until([=] { return !isAsked(); });
}

Task<void> ProfileSyncStorageOnResume::Compare(engine::Token cancellation) {
  co_await engine::Until([this] { return spinnerView->Sources().front() == this; }, cancellation);
  if (Synchronizer()->IsSynchronizing())
    co_await engine::Until([this] { return !Synchronizer()->IsSynchronizing(); }, cancellation);
  else if (!FindWaitingForPause(*Synchronizer()))
    co_await Synchronize(*Synchronizer(), cancellation);
}

}  // namespace accounts::profiles
