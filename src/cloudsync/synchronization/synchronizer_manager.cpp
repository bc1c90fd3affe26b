#include "cloudsync/synchronization/synchronizer_manager.h"

#include "engine/container.h"

namespace cloudsync::synchronization {
using app::IProfile;
using app::ProfilePtr;

SynchronizerPtr ISynchronizerManager::TryGet(const IProfile& profile) const {
  for (auto& synchronizer : Synchronizers())
    if (*synchronizer->Entity() == profile) return synchronizer;
  return nullptr;
}

SynchronizerPtr ISynchronizerManager::Get(const IProfile& profile) const {
  if (auto found = TryGet(profile)) return found;
  throw engine::KeyNotFoundException(ToText(profile) + " has no synchronizer");
}

SynchronizerPtr ISynchronizerManager::GetOrCreate(const ProfilePtr& profile) {
  const auto found = TryGet(*profile);
  return found ? found : Create(profile);
}

SynchronizationState ISynchronizerManager::GetState() const {
  auto lowest = SynchronizationState::Synchronized;
  for (auto& synchronizer : Synchronizers()) lowest = std::min(lowest, synchronizer->State());
  return lowest;
}

StateStream GetStateStream(ISynchronizerManager& manager) {
  return StateStream([last = manager.GetState(), held = engine::Ref(manager)]() mutable {
    if (held) last = held->GetState();
    return last;
  });
}

SynchronizerPtr ProfileSynchronizerManager::Create(ProfilePtr profile) {
  if (Contains(*profile)) throw app::ProfileException("{0} synchronizer already created", *profile);
  return synchronizers.emplace_back(factory->Create(profile));
}

bool ProfileSynchronizerManager::Remove(const IProfile& profile) {
  const auto found = TryGet(profile);
  if (!found) return false;
  std::erase(synchronizers, found);
  if (auto* disposable = dynamic_cast<engine::IDispose*>(found.get())) disposable->Dispose();
  return true;
}

}  // namespace cloudsync::synchronization
