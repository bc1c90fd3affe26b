#include "accounts/profiles/profile_session_commands.h"

namespace accounts::profiles {
using app::PlaySessionPtr;
using engine::Task;

class ProfileSessionCommandManager::Session : public app::ProfileSession {
 public:
  Session(app::ProfilePtr profile, ProfileSessionCommandManager& manager)
      : ProfileSession(std::move(profile)),
        manager(manager),
        settings(*manager.settings),
        transitionerManager(*manager.transitionerManager) {}

  Task<PlaySessionPtr> Start() override {
    manager.teacherMode->SetActive(false);  // a child holds the device now
    co_await Cover(settings.start, true);
    co_return playSession;
  }
  Task<PlaySessionPtr> Reload() override {
    ThrowIfNobodyPlays();
    co_await Cover(settings.reload, true);
    co_return playSession;
  }
  Task<PlaySessionPtr> Quit() override {
    ThrowIfNobodyPlays();
    const auto ended = std::exchange(playSession, nullptr);
    ended->Pause();
    co_await Cover(settings.quit, false);
    co_return ended;
  }
  Task<PlaySessionPtr> TearDown() override {
    if (settings.tearDown) co_await settings.tearDown->Execute();
    co_return co_await ProfileSession::TearDown();
  }

 private:
  void ThrowIfNobodyPlays() const {
    if (!playSession)
      throw engine::InvalidOperationException(
          engine::Format("no play session for profile {0}", *profile));
  }
  Task<void> Cover(ProfileSessionSettings::CommandPtr command, bool plays) {
    const bool isCovered = settings.transitionEnabled;
    try {
      co_await transitionerManager.Transition(
          [=, this](engine::Token) { return Run(command, plays); }, {}, isCovered, isCovered);
    } catch (const std::exception&) {
      engine::LogException(std::current_exception());
      throw;
    }
  }
  Task<void> Run(ProfileSessionSettings::CommandPtr command, bool plays) {
    if (plays) {
      // Two children may have been started at once: only one of them plays.
      while (const auto other = manager.GetCurrent()) co_await other->TearDown();
      Setup();
    }
    co_await engine::There(command.get()).Execute();
  }

  ProfileSessionCommandManager& manager;
  const ProfileSessionSettings settings;
  app::ITransitionerManager& transitionerManager;
};

app::ProfileSessionPtr ProfileSessionCommandManager::CreateProfileContext(app::ProfilePtr profile) {
  return std::make_shared<Session>(std::move(profile), *this);
}

void ForgetAttempts(app::IProfile& profile,
                    cloudsync::synchronization::ISynchronizerManager& synchronizerManager,
                    ProfileSessionCommandManager& sessionManager) {
  synchronizerManager.Remove(profile);
  if (sessionManager.Get(profile)) sessionManager.Remove(profile);
}

Task<void> ProfileSessionQuitCommand::Execute(engine::Token, Progress) {
  const bool isTeacher = userTypeManager->GetUserType() == session::UserType::Teacher;
  co_await engine::Scene::Load(isTeacher ? "MainMenu" : "ScLoginAccess")->opened;
}

}  // namespace accounts::profiles
