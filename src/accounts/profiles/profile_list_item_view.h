// An item of a list: who a profile is, and what can be done with it.
#pragma once

#include "accounts/profiles/profile_views.h"

namespace accounts::profiles {

/// Beside a button, which can't be pressed while this is off.
class ProfileListItemActionView : public engine::Component {
 public:
  engine::Event<ProfileListItemActionView&> onProfileListItemAction;
  std::string action;

  void Start() override {
    node.Need<engine::Button>().onClick.Add(this, &ProfileListItemActionView::OnClick);
  }
  void OnEnable() override { node.Need<engine::Button>().isInteractable = true; }
  void OnDisable() override { node.Need<engine::Button>().isInteractable = false; }

 private:
  void OnClick() { onProfileListItemAction(*this); }
};

/// Where its profile isn't interactable, nothing of it is.
class ProfileListItemView : public engine::Component, public IProfileView {
 public:
  engine::Event<ProfileListItemView&, const std::string&> onProfileAction;
  engine::Event<ProfileListItemView&> onProfileSelectionChanged;  // by whoever ticks it
  // ---- set by its template, which may do without
  engine::Toggle* selection = nullptr;
  ProfileNameView* profileName = nullptr;

  const ProfileViewData& GetProfile() const override { return profile; }
  void SetProfile(ProfileViewData to) override;
  ProfileListItemActionView& AddAction(engine::Button& button, std::string action);
  /// None for one that it doesn't have.
  ProfileListItemActionView* GetAction(std::string_view name) const;
  void Start() override;

 private:
  void OnAction(ProfileListItemActionView& view) { onProfileAction(*this, view.action); }
  void OnSelected(bool to) {
    if (std::exchange(profile.selected, to) != to) onProfileSelectionChanged(*this);
  }

  ProfileViewData profile;
  std::vector<ProfileListItemActionView*> actions;
};

/// For profiles of this device: with their classes, how far they are saved, and all that can be
/// done.
ProfileListItemView& AddProfileListItem(engine::Node& column, const std::string& id);

}  // namespace accounts::profiles
