// A row of a list: who a profile is, whether it is saved online, and what can be done with it.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "app/look/widgets.h"
#include "cloudsync/synchronization/state_stream.h"

namespace accounts::profiles {

/// A cloud and a word: four states, which differ by shape, too. It turns while something is on its
/// way.
class SynchronizationStatusView : public engine::Picture {
 public:
  using State = cloudsync::synchronization::SynchronizationState;

  State state = State::None;
  bool isBusy = false;
  void Draw(app::look::Painter& paint) override;
};

class ProfileListItemView : public engine::Component, public IProfileView {
 public:
  static constexpr float height = 88;

  SynchronizationStatusView* status = nullptr;
  engine::Button *synchronize = nullptr, *edit = nullptr, *remove = nullptr;

  const ProfileViewData& GetProfile() const override { return profile; }
  void SetProfile(ProfileViewData to) override { profile = std::move(to); }

 private:
  ProfileViewData profile;
};
ProfileListItemView& AddProfileListItem(engine::Node& column, const std::string& id);

}  // namespace accounts::profiles
