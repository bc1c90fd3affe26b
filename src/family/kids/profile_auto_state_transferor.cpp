#include "family/kids/profile_auto_state_transferor.h"

#include "app/profiles/profile_file.h"
#include "engine/files.h"
#include "engine/preferences.h"

namespace family::kids {
using app::CommitPtr;
using app::Profile;
using app::ProfilePtr;

namespace {

constexpr char earlierDefaultId[] = "default_w_family_user";

bool IsAhead(const CommitPtr& state, const CommitPtr& other) {
  return state && (!other || other->CompareTo(*state) == 1);
}

}  // namespace

bool IsDefaultProfile(const app::IProfile& profile) {
  return profile.Id() == Profile::DefaultId || profile.Id() == earlierDefaultId;
}

bool HandOver(const CommitPtr& progress, const app::IProfile& to,
              app::IProfileStateManager& target) {
  if (!IsAhead(progress, target.GetState())) return false;
  const auto own = app::ProfileFile(to.Id());
  if (exists(own)) engine::KeepBroken(own);  // what comes may be another child's
  target.SetState(progress);
  return true;
}

void ProfileAutoStateTransferor::TryAutoStateTransfer(const ProfilePtr& profile) {
  engine::Log("TryAutoStateTransfer: " + profile->Id());
  // Where there are several children, nobody knows whose it is.
  if (IsDefaultProfile(*profile) || profileManager.Count() != 1 ||
      !profileManager.Contains(*profile))
    return;
  engine::Guarded([&] { Transfer(profile); });
}

void ProfileAutoStateTransferor::Transfer(const ProfilePtr& profile) {
  auto& factory = profileStateManagerFactory;
  const auto automatic = factory.Create(std::make_shared<Profile>()),
             earlier = factory.Create(std::make_shared<Profile>(earlierDefaultId)),
             target = factory.Create(profile);
  const engine::Finally disposed([&] {
    for (auto& each : {automatic, earlier, target}) each->Dispose();
  });
  const bool isEarlier = IsAhead(earlier->GetState(), automatic->GetState());
  const CommitPtr source = (isEarlier ? earlier : automatic)->GetState();
  if (!source) return;
  if (HandOver(source, *profile, *target)) {
    engine::Log(engine::Format("Progression from auto/default profile transferred to profile {0}",
                               *profile));
  } else if (target->GetState()->Data() != source->Data()) {
    return;  // somebody else's, who may come back
  }
  engine::preferences.Save();  // or the child that has it now could be missing at the next start
  automatic->SetState(nullptr);
  earlier->SetState(nullptr);
}

}  // namespace family::kids
