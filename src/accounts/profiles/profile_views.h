// Parts of a screen that show one profile: the one that is bound, until they are told another one.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "app/look/notes.h"
#include "engine/container.h"

namespace accounts::profiles {

class ProfileView : public engine::Component, public IProfileView {
 public:
  const ProfileViewData& GetProfile() const override { return profile; }
  void SetProfile(ProfileViewData to) override;
  void Awake() override;

 private:
  /// For what doesn't ask for the profile whenever it draws.
  virtual void Refresh() {}

  engine::InjectOptional<ProfileViewData> bound;
  ProfileViewData profile;
};

/// Looks out of a round window, and tells who it is when it is touched.
class ProfileAvatarView : public ProfileView {
 public:
  engine::Event<const ProfileViewData&> onLaunched;
  engine::Button* launch = nullptr;

  void Start() override { launch->onClick.Add(this, &ProfileAvatarView::OnLaunch); }

 private:
  void OnLaunch();
};
/// Its button gets the name.
ProfileAvatarView& AddProfileAvatar(engine::Node& parent, std::string name, float diameter);

/// As large as there is room for it.
class ProfileNameView : public ProfileView {
 public:
  app::look::Note* text = nullptr;

 private:
  void Refresh() override { text->text = GetProfile().name; }
};
/// At the left of its widget.
ProfileNameView& AddProfileName(engine::Widget& place, float height);

/// The classes, below each other. A finger pulls along those for which there is no room.
class ProfileClassesView : public ProfileView {
 public:
  engine::Node* content = nullptr;

 private:
  void Refresh() override;
};
ProfileClassesView& AddProfileClasses(engine::Widget& window);

}  // namespace accounts::profiles
