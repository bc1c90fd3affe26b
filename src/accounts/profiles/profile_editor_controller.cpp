#include "accounts/profiles/profile_editor_controller.h"

#include "accounts/profiles/profile_records.h"

namespace accounts::profiles {

/// Someone else may have removed it meanwhile.
void ProfileEditorController::OnValidate(IProfileView& editor) {
  const auto& changed = editor.GetProfile();
  const auto profile = profileManager->Get(changed.id);
  if (!profile) return;
  profile->SetNickname(changed.name);
  if (changed.avatar) SetAvatar(*profile, changed.avatar->name);
  profileManager->SynchronizedUpdate(profile);
  profileManager->Update(*profile);  // it is kept here, also if it can't be sent now
}

}  // namespace accounts::profiles
