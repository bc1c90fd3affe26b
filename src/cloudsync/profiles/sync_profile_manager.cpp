#include "cloudsync/profiles/sync_profile_manager.h"

#include "engine/blanks.h"

namespace cloudsync::profiles {
using app::IProfile;
using app::ProfilePtr;
using engine::Task;
using engine::Token;
using synchronization::ISafeguard;
using synchronization::SynchronizationException;
using synchronization::SynchronizationState;

namespace {

bool IsIn(const std::vector<ProfilePtr>& profiles, const IProfile& profile) {
  return std::ranges::any_of(profiles, [&](auto& each) { return *each == profile; });
}

[[noreturn]] void Throw(const ProfilePtr& profile, const std::exception_ptr& error) {
  try {
    std::rethrow_exception(error);
  } catch (const ProfileSynchronizationException&) {
    throw;
  } catch (const SynchronizationException& failure) {
    throw ProfileSynchronizationException(profile, failure);
  } catch (...) {
    throw ProfileSynchronizationException(
        profile, SynchronizationException(SynchronizationState::Faulted, error));
  }
}

}  // namespace

// ---------------------------------------------------------------- changes in step

Task<ProfilePtr> ISyncProfileManager::SynchronizedAdd(ProfilePtr profile, Token cancellation) {
  co_await Synchronize(profile, cancellation);
  Add(profile);
  co_return profile;
}

Task<ProfilePtr> ISyncProfileManager::SynchronizedAddAndSelect(ProfilePtr profile,
                                                               Token cancellation) {
  co_await Synchronize(profile, cancellation);
  AddAndSelect(profile);
  co_return profile;
}

Task<ProfilePtr> ISyncProfileManager::SynchronizedRemove(ProfilePtr profile, Token cancellation) {
  co_await Synchronize(profile, cancellation);
  Remove(*profile);
  co_return profile;
}

Task<ProfilePtr> ISyncProfileManager::SynchronizedUpdate(ProfilePtr profile, Token cancellation) {
  profile->InternalUpdate();
  co_await Synchronize(profile, cancellation);
  Update(*profile);
  co_return profile;
}

// ---------------------------------------------------------------- the profiles

void SyncProfileManager::Initialize() {
  for (auto event : {&IProfileManager::onAdded, &IProfileManager::onRemoved,
                     &IProfileManager::onUpdated, &IProfileManager::onSelected})
    ((*manager).*event).Add(this, [this, event](IProfile& profile) { (this->*event)(profile); });
}

void SyncProfileManager::Add(ProfilePtr profile) {
  manager->Add(profile);
  synchronizerManager->GetOrCreate(profile);
}

void SyncProfileManager::SetState(app::ProfileManagerStatePtr state) {
  manager->SetState(std::move(state));
  for (auto& profile : Profiles()) synchronizerManager->GetOrCreate(profile);
}

void SyncProfileManager::Remove(IProfile& profile) {
  synchronizerManager->Remove(profile);
  manager->Remove(profile);
}

void SyncProfileManager::Clear() {
  for (auto& profile : std::vector(Profiles())) synchronizerManager->Remove(*profile);
  manager->Clear();
}

Task<ProfilePtr> SyncProfileManager::SynchronizedCreate(std::string nickname, Token cancellation) {
  ProfilePtr profile;
  const std::string name(engine::Trimmed(nickname));  // who types it again may leave out a blank
  if (!attempts.insert(name).second)                  // its answer may have been lost
    for (auto& each : co_await service->GetProfiles(cancellation))
      if (engine::Trimmed(each->Nickname()) == name && !Contains(*each)) profile = each;
  if (!profile) profile = co_await service->Create(nickname, cancellation);
  Add(profile);
  attempts.erase(name);
  co_return profile;
}

Task<ProfilePtr> SyncProfileManager::SynchronizedDelete(ProfilePtr profile, Token cancellation) {
  if (!Contains(*profile))
    throw engine::ArgumentException(engine::Format("Profile {0} is unknown", *profile));
  co_await service->Delete(profile, cancellation);
  const auto synchronizer = synchronizerManager->TryGet(*profile);
  if (auto* safeguard = dynamic_cast<ISafeguard*>(synchronizer.get())) safeguard->AllowLoss();
  Remove(*profile);
  co_return profile;
}

Task<ProfilePtr> SyncProfileManager::Synchronize(ProfilePtr profile, Token cancellation) {
  const auto synchronizer = synchronizerManager->GetOrCreate(profile);
  auto* const safeguard = dynamic_cast<ISafeguard*>(synchronizer.get());
  if (safeguard) safeguard->EndPause();
  const auto request =
      co_await engine::Outcome(synchronization::Synchronize(*synchronizer, cancellation));
  // Another request took its place. A logout that waits for this one would wait for ever.
  if (request.WasCancelled() && !cancellation.Requested()) Throw(profile, engine::cancelled);
  try {
    if (request.Get() == SynchronizationState::Faulted)
      throw ProfileSynchronizationException(profile, *synchronizer->Fault());
    if (const auto error = safeguard ? safeguard->UnexpectedError() : nullptr)
      Throw(profile, error);
  } catch (...) {
    // It was to be added. The next attempt has an object of its own, which this one never fills.
    if (!Contains(*profile) && synchronizerManager->TryGet(*profile) == synchronizer)
      synchronizerManager->Remove(*profile);
    throw;
  }
  co_return profile;
}

// ---------------------------------------------------------------- all of them

Task<void> SyncProfileManager::ForEach(std::vector<ProfilePtr> profiles, Call call,
                                       Token cancellation, CatchException catchException) {
  std::vector<ProfileTask> tasks;
  for (auto& profile : profiles) tasks.push_back((this->*call)(profile, cancellation));
  co_await engine::OutcomesOf(tasks);
  for (size_t i = 0; i < tasks.size(); i++) {
    const auto& error = tasks[i].result->error;
    if (!error || !Contains(*profiles[i])) continue;  // done, or gone meanwhile
    if (catchException && catchException(profiles[i], error)) continue;
    if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
    Throw(profiles[i], error);
  }
}

Task<std::vector<ProfilePtr>> SyncProfileManager::Synchronize(Token cancellation,
                                                              CatchException catchException) {
  // Who comes or goes while the service answers isn't judged by its answer.
  const auto asked = Profiles();
  const auto remote = co_await service->GetProfiles(cancellation);
  std::vector<ProfilePtr> localOnly;
  for (auto& profile : Profiles())
    if (IsListWhole() && IsIn(asked, *profile) && !IsIn(remote, *profile))
      localOnly.push_back(profile);
  // Nothing of them can be sent any more. They would stay for ever, and keep out who is new.
  const auto letGo = [&](const ProfilePtr& profile, const std::exception_ptr& error) {
    if (!IsGone(error)) return catchException && catchException(profile, error);
    Remove(*profile);
    return true;
  };
  co_await ForEach(localOnly, &ISyncProfileManager::SynchronizedRemove, cancellation, letGo);
  for (auto& profile : remote)
    if (!Contains(*profile) && !IsIn(asked, *profile) && Count() < Capacity()) Add(profile);
  co_await ForEach(Profiles(), &ISyncProfileManager::Synchronize, cancellation, catchException);
  co_return remote;
}

}  // namespace cloudsync::profiles
