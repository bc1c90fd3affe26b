// Whoever plays looks out of a window in the hub. A touch leads back to all who play here.
#pragma once

#include "accounts/profiles/profile_view_refreshers.h"
#include "app/profiles/profile_session.h"

namespace accounts::profiles {

class PlayerWindow : public engine::Component {
 public:
  void Awake() override;

 private:
  void OnLaunched(const ProfileViewData&) { Leave(); }
  engine::Task<void> Leave();

  engine::Inject<app::IProfileSession> session;
  engine::Inject<ProfileViewRefresher> refresher;
  bool isLeaving = false;
};
void BuildPlayerWindow(engine::Node& corner);

}  // namespace accounts::profiles
