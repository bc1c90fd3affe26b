// Lets a child choose its picture: one stands on a stage, and all can be seen.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "app/audio/audio_event_manager.h"
#include "app/look/widgets.h"

namespace accounts::profiles {

/// The stage. A finger may also pull whoever is there aside.
class ProfileAvatarEditorView : public engine::Picture,
                                public engine::IPointerDrag,
                                public IProfileView {
 public:
  ProfileViewEvent onAvatarChange;  // by whoever touches it
  ProfileAvatarEditorView() { isTouchable = true; }
  const ProfileViewData& GetProfile() const override { return profile; }
  void SetProfile(ProfileViewData to) override;
  int Index() const { return index; }
  const app::look::Avatar& Chosen() const { return Avatars()[index]; }
  /// `way` tells from which side it comes.
  void Show(int to, int way = 0);
  void Step(int by);

  void OnDragBegin(const engine::PointerEvent&) override {}
  void OnDrag(const engine::PointerEvent&) override {}
  void OnDragEnd(const engine::PointerEvent& event) override;
  void Draw(app::look::Painter& paint) override;

 private:
  engine::InjectOptional<app::IAudioEventManager> audio;
  ProfileViewData profile;
  int index = 0, before = 0, side = 1;
  double changed = -9;
};

/// At the left of a panel, between two arrows.
ProfileAvatarEditorView& AddAvatarStage(engine::Node& panel, float height);
/// A touch brings one onto that stage.
void AddAllAvatars(engine::Node& place, ProfileAvatarEditorView& chooser, app::look::Size cell);

}  // namespace accounts::profiles
