#include "family/who_plays/game_profile_management_view_controller.h"

#include "app/views/spinner.h"
#include "engine/scene.h"
#include "family/service/requests.h"

namespace family::who_plays {
using app::ProfilePtr;
using engine::Task;

namespace {

constexpr char createProfile[] = "CreateProfileScene";

}  // namespace

Task<void> GameProfileManagementViewController::Refresh() {
  engine::Log("GameProfileManagementViewController.Refresh");
  if (!isOverGame) {
    const auto answer = AskServer();
    if (profileManager->Count() < 2) {
      const auto waiting = app::ShowWaiting(*manager.Spinner, this);
      co_await app::AwaitServer(answer, service::HasAnswered());
      isTired = !answer.Ended();
    }
  }
  isInitialized = true;
  subscription = profileManager->Subscribe(*this);
  if (kids.empty() && !isOverGame) Create();
}

/// What it doesn't say this device knows well enough.
Task<void> GameProfileManagementViewController::AskServer() {
  const auto answer = co_await engine::Outcome(profileManager->Synchronize(Gone()));
  if (!answer.Succeeded() && !answer.WasCancelled())
    engine::LogWarning(engine::ErrorText(answer.result->error));
}

void GameProfileManagementViewController::OnNext(const app::ProfileManagerStatePtr& state) {
  kids.clear();
  for (auto& profile : state->profiles) kids.push_back(kids::ToKid(*profile));
  if (kids.size() == 1) Launch(kids.front().id);
}

void GameProfileManagementViewController::Launch(const std::string& id) {
  const ProfilePtr profile = profileManager->Get(id);
  if (!profile || isAsking || std::exchange(isLaunched, true)) return;
  profileManager->SetCurrent(*profile);
  OnProfileLaunched(profile);
}

Task<bool> GameProfileManagementViewController::PassGate() {
  if (isLaunched || std::exchange(isAsking, true)) co_return false;
  const engine::Finally answered([this] { isAsking = false; });
  manager.Analytics->LogEvent("Reach In-game Parent Gate Screen");
  const engine::CompletionSource<bool> isGrownUp;
  manager.GoTroughParentGate([isGrownUp] { isGrownUp.Complete(true); },
                             [isGrownUp] { isGrownUp.Complete(false); });
  co_return co_await isGrownUp;
}

Task<void> GameProfileManagementViewController::WaitFor(Task<void> grownUp) {
  isAsking = true;
  const engine::Finally ended([this] { isAsking = false; });
  co_await grownUp;
}

void GameProfileManagementViewController::Create() {
  if (!isLaunched && !isAsking && CanCreate()) AskForNewChild();
}

Task<void> GameProfileManagementViewController::AskForNewChild() {
  if (!co_await PassGate()) co_return;
  isAsking = true;
  const engine::Finally answered([this] { isAsking = false; });
  const auto welcome = [here = engine::Ref(*this)](const ProfilePtr& profile) {
    if (here && profile) here->Welcome(profile);
  };
  co_await manager.OpenProfileCreate(welcome, [] {});
  co_await engine::Until([] { return !engine::Scene::IsLoaded(createProfile); });
  using Screen = frame::ScreenOrientationUtility;  // that scene has turned it
  co_await (isOverGame ? Screen::RestoreProductOrientation() : Screen::AllowAny());
}

void GameProfileManagementViewController::Welcome(const ProfilePtr& profile) {
  isAsking = false;
  OnProfileCreated();
  Launch(profile->Id());
}

}  // namespace family::who_plays
