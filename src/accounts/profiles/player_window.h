// Whoever plays looks out of a window in the hub. A touch leads back to all who play here.
#pragma once

#include "app/profiles/profile_session.h"
#include "engine/container.h"
#include "engine/node.h"

namespace accounts::profiles {

class PlayerWindow : public engine::Component {
 public:
  void Awake() override;

 private:
  void OnClick() { Leave(); }
  engine::Task<void> Leave();

  engine::Inject<app::IProfileSession> session;
  bool isLeaving = false;
};
void BuildPlayerWindow(engine::Node& corner);

}  // namespace accounts::profiles
