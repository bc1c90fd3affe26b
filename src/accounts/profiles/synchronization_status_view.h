// How far a profile is saved online: a cloud and a word.
#pragma once

#include "accounts/profiles/profile_list_item_view.h"
#include "accounts/session/login_access_mode.h"
#include "app/look/notes.h"
#include "app/profiles/profile_manager.h"
#include "cloudsync/synchronization/synchronizer_manager.h"

namespace accounts::profiles {

/// Four states, which differ by shape, too. The cloud turns while something is on its way.
class SynchronizationStatusView : public engine::Picture {
 public:
  using SynchronizationState = cloudsync::synchronization::SynchronizationState;

  app::look::Note* text = nullptr;
  bool isBusy = false;

  SynchronizationState State() const { return state; }
  void SetState(SynchronizationState to);
  void Awake() override { Refresh(); }
  void Draw(app::look::Painter& paint) override;

 private:
  void Refresh();
  SynchronizationState state = SynchronizationState::Synchronized;
};

/// Keeps it in step with the synchroniser of the item's profile. What is known on this device alone
/// can't be synchronised.
class SynchronizationStatusViewController : public engine::Component {
 public:
  ProfileListItemView* item = nullptr;

  void Update() override;

 private:
  engine::Inject<app::IProfileManager> profileManager;
  engine::Inject<cloudsync::synchronization::ISynchronizerManager> synchronizerManager;
  engine::Inject<session::LoginAccessMode> loginAccessMode;
};

/// Fills the widget.
void AddSynchronizationStatus(engine::Node& place, ProfileListItemView& item);

}  // namespace accounts::profiles
