// The ways between the family's screens, and into the game.
#include "app/analytics/app_info_utility.h"
#include "engine/scene.h"
#include "family/core/wumba_family_manager.h"
#include "family/frame/cover.h"
#include "family/gate/parents_gate_dialog.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/profile_create_scene_view.h"
#include "family/login/first_account.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/wumba_family_login_menu_controller.h"

namespace family::core {
using app::AppInfoUtility;
using app::ProfilePtr;
using engine::LoadMode;
using engine::Scene;
using engine::Task;
using engine::TextOf;
using Utility = frame::ScreenOrientationUtility;

namespace {

using LoginMenu = login::WumbaFamilyLoginMenuController;

constexpr char createProfile[] = "CreateProfileScene", quickMenu[] = "WumbaFamilyQuickGameMenu";

/// The game closes with it, and whoever played takes over again what is newer elsewhere.
Task<void> Open(std::string scene) {
  co_await Scene::Load(scene)->opened;
  if (const auto played = WumbaFamilyManager::Need().ProfileSessionManager->GetCurrent())
    co_await played->TearDown();
}

Task<void> Synchronize(WumbaFamilyManager& manager, ProfilePtr profile, engine::Token token) {
  const auto ended = co_await Outcome(manager.ProfileManager->Synchronize(profile, token));
  if (!ended.Succeeded() && !ended.WasCancelled())
    engine::LogWarning(
        engine::Format("Impossible to synchronize, start anyways {0}. Exception: {1}", *profile,
                       engine::ErrorText(ended.result->error)));
}

/// What the kid has reached on other devices. It can wait: play goes on without it.
Task<void> SynchronizeProfileIfNecessary(WumbaFamilyManager& manager, double patience) {
  const auto profile = manager.ProfileManager->Current();
  if (!profile || patience <= 0 || !manager.LoginAccessController->LoggedIn()) co_return;
  const auto synchronizer = manager.ProfileSynchronizerManager->GetOrCreate(profile);
  engine::CancellationSource tired;
  const auto wait =
      app::AwaitServer(Synchronize(manager, profile, tired), HasAnswered(*synchronizer), patience);
  co_await FirstOf(wait, engine::DelayUnscaled(.5));
  const engine::Finally over([&] { manager.Spinner->SetVisible(false, &manager); });
  if (!wait.Ended() && !frame::Cover().IsCovering()) manager.Spinner->SetVisible(true, &manager);
  co_await wait;
  tired.Cancel();
}

Task<void> OpenLoginMenu(std::function<void(LoginMenu&)> prepare) {
  co_await Utility::ForcePortrait();
  co_await Open("WumbaFamilyLoginMenu");
  prepare(*Scene::Find("WumbaFamilyLoginMenu")->root.FindBelow<LoginMenu>());
}

Task<void> AskForAge(WumbaFamilyManager& manager, WumbaFamilyManager::Action onAgeVerified,
                     WumbaFamilyManager::Action onClose) {
  const auto result =
      co_await gate::RequestCancellableParentsGateDialog(*manager.UserDialogManager);
  const auto& next = result == gate::ParentsGateDialogResult::AgeVerified ? onAgeVerified : onClose;
  if (next) next();
}

/// For who plays here.
Task<void> OpenUpright(WumbaFamilyManager& manager, std::string scene) {
  co_await SynchronizeProfileIfNecessary(manager, app::longestWait);
  co_await Utility::ForcePortrait();
  co_await Open(scene);
}

Task<void> OpenSettings(WumbaFamilyManager& manager) {
  co_await login::EnsureAccount(manager);
  co_await Open("WumbaSettingsPage");
}

Task<void> LeaveGame(WumbaFamilyManager& manager) {
  co_await Utility::RestoreProductOrientation();
  if (const auto playing = manager.ProfileSessionManager->GetCurrent())
    co_await playing->Quit();
  else
    co_await Open("WumbaFamilyGameMenu");
}

Task<void> Play(WumbaFamilyManager& manager, double patience,
                WumbaFamilyManager::Action onOpened = {}) {
  co_await Utility::RestoreProductOrientation();
  co_await SynchronizeProfileIfNecessary(manager, patience);
  const auto current = manager.ProfileManager->Current();
  const auto profile = current ? current : std::make_shared<app::Profile>();
  kids::ProfileAutoStateTransferor(*manager.ProfileStateManagerFactory, *manager.ProfileManager)
      .TryAutoStateTransfer(profile);
  engine::Ref<engine::Node> sky;
  const engine::Finally gone([&] {
    if (sky) engine::Destroy(*sky);
  });
  if (!frame::Cover().IsCovering())
    sky = engine::Instantiate(frame::BuildSky, Scene::Application()->root);
  co_await manager.ProfileSessionManager->Start(profile);
  if (onOpened) onOpened();
}

/// No cover catches the second of two quick touches, which would lead on from there.
Task<void> GoUncovered(WumbaFamilyManager&, std::function<Task<void>()> way) {
  co_await way();
  co_await engine::DelayUnscaled(.3);
}

Task<void> CloseProfileCreate(WumbaFamilyManager&, engine::Ref<Scene> scene,
                              WumbaFamilyManager::Action then) {
  if (scene) co_await scene->Close();
  then();
}

}  // namespace

// ---------------------------------------------------------------- one way at a time

Task<void> WumbaFamilyManager::Travel(bool useGenericAnimation, Way way) {
  if (std::exchange(isOnTheWay, true)) co_return;
  const auto covered = [=, this](const engine::Token&) { return Arrive(way); };
  const auto uncovered = [=, this] { return GoUncovered(*this, way); };
  const auto travelled = co_await Outcome(
      useGenericAnimation ? app::Transition(frame::Cover(), covered) : Arrive(uncovered));
  if (travelled.Succeeded() || travelled.WasCancelled()) co_return;
  engine::LogException(travelled.result->error);
  OfferAgain(useGenericAnimation, way);
  travelled.Get();
}

/// Who has arrived may leave at once, although the cover still opens.
Task<void> WumbaFamilyManager::Arrive(Way way) {
  const engine::Finally arrived([this] { isOnTheWay = false; });
  co_await way();
}

Task<void> WumbaFamilyManager::OfferAgain(bool useGenericAnimation, Way way) {
  const bool isAgain = co_await UserDialogManager->RequestChoice(
      {.title = TextOf("WumbaFamily", "generic_error_unexpected_title"),
       .message = TextOf("WumbaFamily", "generic_error_unexpected_message"),
       .ok = TextOf("WumbaFamily", "retry"),
       .closeButton = !Scene::Find("WumbaFamilyIntro")});  // where there is nothing else to do
  if (isAgain) Travel(useGenericAnimation, way).Ignore();
}

// ---------------------------------------------------------------- into the game and out of it

void WumbaFamilyManager::GoToGameOrAppsHub(double patience) {
  const bool isReferred =
      !ReferrerApp.value_or("").empty() || AppInfoUtility::IsLaunchParameterPresent("referrerApp");
  if (!isReferred && Settings->showAppsHubAtStart)
    GoToIslandsOverview();
  else
    GoToGame(false, patience, [this] { onGameBegun(); }).Ignore();
}

Task<void> WumbaFamilyManager::GoToGame(bool useGenericAnimation, double patience,
                                        Action onOpened) {
  if (isOnTheWay) co_return;
  engine::Log("GoToGame accessType: userId:" + Session->Data.userId().value_or(""));
  Analytics->SetUserProperty("is_stub_user", Session->Data.IsStubUser());
  onGoToGame();
  const auto current = ProfileManager->Current();
  if (!current || kids::IsDefaultProfile(*current)) {
    const auto& kids = ProfileManager->Profiles();
    const bool canMakeOne =
        LoginAccessController->LoggedIn() && !Session->Data.IsStubUser() && IsInternetReachable();
    if (!kids.empty()) {
      ProfileManager->SetCurrent(*kids.front());
    } else if (canMakeOne) {
      const auto play = [=, this](const ProfilePtr& kid) {
        (kid ? GoToGame(useGenericAnimation) : GoToGameWithoutKid()).Ignore();
      };
      co_return co_await OpenProfileCreate(play, [play] { play(nullptr); });
    }
  }
  const auto playing = ProfileManager->Current();
  engine::Log("GoToGameStartProfile profile.Id:" +
              (playing ? playing->Id() : app::Profile::DefaultId));
  co_await Travel(useGenericAnimation, [=, this] { return Play(*this, patience, onOpened); });
}

Task<void> WumbaFamilyManager::GoToGameWithoutKid() {
  return Travel(true, [this] { return Play(*this, app::longestWait); });
}

void WumbaFamilyManager::GoToProfileMenu() {
  engine::Log("GoToProfileMenu");
  Travel(true, [this] { return LeaveGame(*this); }).Ignore();
}

Task<void> WumbaFamilyManager::OpenProfileCreate(std::function<void(ProfilePtr)> onComplete,
                                                 Action onError) {
  if (Scene::IsLoaded(createProfile)) co_return;
  const auto scene = co_await Scene::Load(createProfile, LoadMode::Additive)->opened;
  auto* view = scene->root.FindBelow<kids::ProfileCreateSceneView>();
  if (!view) {
    engine::LogError("Expected to find a Profile Create Scene view, fall back ");
    co_return onError();
  }
  view->OnProfileCreated.Add(this, [=, this](const ProfilePtr& kid) {
    CloseProfileCreate(*this, scene, [=] { onComplete(kid); });
  });
}

// ---------------------------------------------------------------- other screens

void WumbaFamilyManager::GoToWumbaFamilyIntro() {
  engine::Log("GoToWumbaFamilyIntro");
  Travel(true, [] { return Open("WumbaFamilyIntro"); }).Ignore();
}

void WumbaFamilyManager::GoToIslandsOverview() {
  engine::Log("GoToIslandsOverview");
  Travel(false, [this] { return OpenUpright(*this, "WumbaFamilyIslandsOverview"); }).Ignore();
}

void WumbaFamilyManager::GoToLaunchpadMenu(bool useGenericAnimation) {
  engine::Log("GoToLaunchpadMenu");
  Travel(useGenericAnimation, [this] {
    return OpenUpright(*this, "WumbaFamilyLaunchpad");
  }).Ignore();
}

void WumbaFamilyManager::GoToSettingMenu() {
  engine::Log("GoToSettingMenu");
  Travel(true, [this] { return OpenSettings(*this); }).Ignore();
}

void WumbaFamilyManager::GoToSettings(settings::Origin origin) {
  if (isOnTheWay) return;  // another finger was faster
  const auto open = [=, this] {
    Analytics->LogEvent("Open Settings");
    settings::settingsOrigin = origin;
    GoToSettingMenu();
  };
  GoTroughParentGate(open, [] { engine::Log("Setting parent gate closed"); });
}

void WumbaFamilyManager::GoTroughParentGate(Action actionOnAgeVerified, Action actionOnClose) {
  Analytics->LogEvent("Reach Parent Gate Screen");
  AskForAge(*this, std::move(actionOnAgeVerified), std::move(actionOnClose));
}

Task<void> WumbaFamilyManager::GoToWumbaFamilyLoginMenu(Actions destination, bool skipSharedLogin,
                                                        bool skipWebLogin, Action onLoginSuccess,
                                                        Action onLoginFailed) {
  engine::Log("GoToWumbaFamilyLoginMenu");
  const auto prepare = [=](LoginMenu& menu) {
    menu.Destination = destination;
    menu.SkipSharedLogin = skipSharedLogin;
    menu.SkipWebLogin = skipWebLogin;
    menu.OnLoginSuccessCallback = onLoginSuccess;
    menu.OnLoginFailedCallback = onLoginFailed;
    menu.Initialize();
  };
  return Travel(true, [prepare] { return OpenLoginMenu(prepare); });
}

void WumbaFamilyManager::GoToQuickGameMenu() {
  engine::Log("GoToQuickGameMenu");
  if (!Scene::IsLoaded(quickMenu)) Scene::Load(quickMenu, LoadMode::Additive);
}

std::shared_ptr<engine::SceneLoad> WumbaFamilyManager::GoToOnboarding() {
  return Scene::Load("OnboardingProfile");
}

void WumbaFamilyManager::GoToDebug() { Scene::Load("WumbaFamilyDebugMenu"); }

}  // namespace family::core
