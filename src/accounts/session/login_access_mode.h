// How people come into the studio's frame. The build says it: "BUILD_LOGIN_MODE" in BuildEnv.json.
//
//   null           another frame is around the game; this one stands by, as "Offline"
//   "Offline"      who plays on this device; doubles stand in for the server
//   "FullLogin"    students, teachers and parents log in
//   "TeacherOnly"  only teachers do
#pragma once

#include <optional>

#include "app/entity.h"
#include "engine/container.h"

namespace accounts::session {

/// Bound for the whole program.
struct LoginAccessMode : app::Asset {
  std::string defaultStartScene;
  bool opensFirst = true;  // the program begins with its scene

  bool IsOffline() const { return name == "Offline"; }
};

/// An ArgumentException tells of a name that isn't in the table.
std::shared_ptr<LoginAccessMode> FindLoginAccessMode(const std::optional<std::string>& name);
/// That of this build.
std::shared_ptr<LoginAccessMode> PresentLoginAccessMode();

/// Screens of the frame, which hang under the program itself and not under a profile.
bool IsFrameScene(const std::string& scene);

}  // namespace accounts::session
