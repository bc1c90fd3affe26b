// Finds out who plays, while people see the splash, and leads on to the game. Nobody waits long for
// a server, or loses a login to a bad connection: whoever was logged in plays on.
#pragma once

#include "family/core/wumba_family_manager.h"
#include "family/frame/rainbow.h"
#include "family/login/shared_login_users.h"

namespace family::frame {

/// Beside the manager: it goes on when the splash is gone.
class WumbaFamilyLaunchController : public engine::Component {
 public:
  enum class State {
    Initialize,
    ApplyPatchesAndFixes,
    VerifyLogin,
    VerifySession,
    ReadyToLaunchApp
  };

  /// Begins anew, behind this splash.
  void Launch(Rainbow& splash);
  void Awake() override { manager = &node.Need<core::WumbaFamilyManager>(); }

 private:
  using Request = std::function<engine::Task<void>()>;

  engine::Task<void> LaunchFromState(State state);
  engine::Task<void> Initialize();
  // These tell whether the launch goes on: otherwise another screen has taken over.
  engine::Task<bool> VerifyLogin();
  engine::Task<bool> VerifySession();
  engine::Task<void> ReadyToLaunchApp();

  engine::Task<bool> FollowDeepLink(login::SharedLoginUsersList known, std::string uuid);
  /// Gives the error of the server, if any.
  engine::Task<std::exception_ptr> LoginWithDeeplinkUser(login::SharedLoginUsersList known,
                                                         std::string uuid, std::string profileId);
  engine::Task<void> LoginWithStubUserFromSharedLogin(login::SharedLoginUser user);
  engine::Task<void> LoadOrCreateStubUser();
  engine::Task<void> BeginWithStubUser();
  engine::Task<void> GoToLogin(std::function<void()> onLoginFailedOrSkipped);
  /// By the keys of the texts.
  engine::Task<bool> Tell(std::string message, std::string button);
  engine::Task<void> WaitSplashscreenCompleted();

  /// Waits for a server while there is time, as `app::AwaitServer` does. Gives its error, if any:
  /// unless that is a refusal, this launch asks no more.
  engine::Task<std::exception_ptr> Ask(Request request);
  void BeginAsking();
  double TimeLeft() const { return end - engine::loop.unscaledTime; }

  core::WumbaFamilyManager* manager = nullptr;
  engine::Ref<Rainbow> splash;
  double end = 0;  // of all waits for servers
  engine::CancellationSource waits;
};

}  // namespace family::frame
