#include "family/frame/onboarding_profile_controller.h"

#include "engine/open_page.h"
#include "engine/scene.h"
#include "family/kids/profile_create_scene_view.h"

namespace family::frame {
using engine::Task;
using kids::ProfileCreateSceneView;

void OnboardingProfileController::Awake() { ScreenOrientationUtility::ForcePortrait(); }

void OnboardingProfileController::OnNextClicked() {
  if (!std::exchange(isCreating, true)) Continue();
}

Task<void> OnboardingProfileController::Continue() {
  const engine::Finally done([this] { isCreating = false; });
  const auto& profiles = *manager.ProfileManager;
  if (!profiles.Count() && !co_await ProfileCreateSceneView::CreateDefaultProfile(manager))
    engine::LogWarning("OnboardingProfileController.OnNextClicked: profile is null");
  if (profiles.Count())
    OnOnboardingEnd();
  else if (manager.IsInternetReachable())
    co_await StartProfileCreation();
  else
    manager.GoToGameWithoutKid().Ignore();
}

Task<void> OnboardingProfileController::StartProfileCreation() {
  const auto scene =
      co_await engine::Scene::Load("CreateProfileScene", engine::LoadMode::Additive)->opened;
  auto& view = *scene->root.FindBelow<ProfileCreateSceneView>();
  view.EnableSkipOption(true);
  view.OnProfileCreated.Add(this, &OnboardingProfileController::OnProfileCreated);
}

void OnboardingProfileController::OnProfileCreated(app::ProfilePtr profile) {
  ScreenOrientationUtility::RestoreProductOrientation();
  // The server doesn't want to. Nobody has to wait for it.
  if (!profile) return manager.GoToGameWithoutKid().Ignore();
  manager.Analytics->LogEvent("Add Child Profile", {{"app_name", manager.Settings->wumbaAppName},
                                                    {"position", "Onboarding next clicked"}});
  OnOnboardingEnd();
}

void OnboardingProfileController::OnLoginClicked() {
  ScreenOrientationUtility::RestoreProductOrientation();
  auto& family = manager;  // this screen is gone by then
  manager
      .GoToWumbaFamilyLoginMenu(
          core::WumbaFamilyManager::Actions::Login, false, false,
          [&family] { family.GoToIslandsOverview(); },
          [&family] {
            engine::Log("Login failed");
            family.GoToOnboarding();
          })
      .Ignore();
}

void OnboardingProfileController::OpenForParents(const std::string& page) {
  const std::string address =
      manager.BackendSettings().publicWebSite + page + engine::GetTexts().Selected();
  manager.GoTroughParentGate([address] { engine::OpenPage(address); });
}

}  // namespace family::frame
