#include "family/kids/change_profile.h"

namespace family::kids {

engine::Task<void> ChangeProfile(core::WumbaFamilyManager& manager, app::ProfilePtr profile,
                                 std::function<void(app::IProfile&)> change) {
  const auto synchronizer = manager.ProfileSynchronizerManager->GetOrCreate(profile);
  change(*profile);
  if (synchronizer->Entity() != profile) change(*synchronizer->Entity());
  manager.ProfileManager->Update(*profile);
  co_await cloudsync::synchronization::Synchronize(*synchronizer);
}

}  // namespace family::kids
