#include "accounts/session/user_play_session.h"

#include "app/commands/command.h"
#include "engine/loop.h"

namespace accounts::session {
using engine::Task;

Task<void> UserTeacherPlaySessionManager::Quit() {
  // Whoever is just on the way into the game would come there after the login has opened.
  const auto isStill = [this] {
    return transitionerManager->State() == app::ITransitionerManager::TransitionState::NONE;
  };
  if (!isStill()) co_await engine::Until(isStill);
  for (auto& session : std::vector(profileSessionManager->Sessions())) co_await session->TearDown();
  co_await Open("ScLoginAccess");
}

Task<void> UserTeacherPlaySessionManager::Open(std::string scene) {
  const auto open = engine::Object::Make<app::LoadSceneCommand>();
  open->scene = std::move(scene);
  co_await transitionerManager->Transition([open](engine::Token) { return open->Execute({}, {}); });
}

Task<void> UserStudentPlaySessionManager::Start() {
  const auto profile = profileManager->Current();
  if (!profile) throw engine::InvalidOperationException("No profile is chosen");
  co_await profileSessionManager->Start(profile);
}

IUserPlaySessionManager& UserPlaySessionManager::Select() const {
  if (userTypeManager->GetUserType() == UserType::Student) return *studentSessionManager;
  return *teacherSessionManager;
}

}  // namespace accounts::session
