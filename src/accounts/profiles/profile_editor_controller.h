// Keeps what people change in an editor of profiles, on whatever screen one is.
#pragma once

#include "accounts/profiles/profile_editor_view.h"
#include "cloudsync/profiles/sync_profile_manager.h"

namespace accounts::profiles {

class ProfileEditorController : public engine::Component {
 public:
  ProfileEditorView* view = nullptr;

  void Start() override { view->onValidate.Add(this, &ProfileEditorController::OnValidate); }

 private:
  void OnValidate(IProfileView& editor);

  engine::Inject<cloudsync::profiles::ISyncProfileManager> profileManager;
};

}  // namespace accounts::profiles
