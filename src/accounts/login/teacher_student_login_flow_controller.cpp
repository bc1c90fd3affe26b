#include "accounts/login/teacher_student_login_flow_controller.h"

#include "accounts/login/login_dialogs.h"
#include "accounts/profiles/profile_records.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/patience.h"
#include "app/profiles/profile_file.h"

namespace accounts::login {
using app::ProfilePtr;
using engine::Task;
using profiles::ProfileSettingsPatcher;

// ---------------------------------------------------------------- somebody is logged in

Task<void> TeacherStudentLoginFlowController::Play(engine::Token) {
  engine::Log("===> Play: flow start");
  if (co_await CheckOrRefreshSession()) {
    engine::Log("===> user is already logged in " + loginAccess->CurrentUser()->Id());
    const auto resumed = co_await engine::Outcome(Resume());
    if (resumed.Succeeded()) co_return;
    engine::LogError(
        "===> Play: Unexpected exception during already logged in user "
        "initialization. " +
        engine::ErrorText(resumed.result->error));
  }
  co_await HideSpinner();
  co_await PlayUserTypeSelection();
}

Task<void> TeacherStudentLoginFlowController::Resume() {
  if (userTypeManager->GetUserType() != UserType::Student) co_return co_await StartTeacherSession();
  const auto profile = profileManager->Get(loginAccess->CurrentUser()->Id());
  if (!profile)
    throw engine::InvalidOperationException("The current profile is null, forcing re-logging");
  profileManager->SetCurrent(*profile);
  co_await Synchronize(profile);
  profileSettingsPatcher->Patch(profile);
  co_await HideSpinner();
  co_await PlayWelcomeBack(profile);
}

Task<void> TeacherStudentLoginFlowController::Synchronize(ProfilePtr profile) {
  const auto synchronizer = synchronizerManager->GetOrCreate(profile);
  const auto end = SynchronizeInTheEnd(profile);
  // Who didn't renew the session a moment ago won't answer this either.
  if (!loginAccess->SessionExpired()) co_await app::AwaitServer(end, HasAnswered(*synchronizer));
}

Task<void> TeacherStudentLoginFlowController::SynchronizeInTheEnd(ProfilePtr profile) {
  const auto end = co_await engine::Outcome(profileManager->Synchronize(profile));
  if (end.Succeeded()) co_return profileManager->Update(*profile);
  engine::LogWarning("Cannot synchronize after checkOrRefresh session, launch anyways. " +
                     engine::ErrorText(end.result->error));
}

Task<void> TeacherStudentLoginFlowController::PlayWelcomeBack(ProfilePtr profile) {
  engine::Log("===> PlayWelcomeBack");
  welcomeBackController->Screen()->SetProfile(
      profiles::ToViewData(*profile, *profileAvatarBundle, true));
  const auto greeting = co_await engine::Outcome(welcomeBackController->Play({}));
  if (greeting.Succeeded()) {
    const auto start = co_await engine::Outcome(userPlaySessionManager->Start());
    if (start.Succeeded()) co_return;
    engine::LogException(start.result->error);
  }
  if (loginAccess->LoggedIn())
    co_await loginAccessForceLogout->ForceLogout();
  else
    co_await PlayUserTypeSelection();
}

// ---------------------------------------------------------------- somebody logs in

Task<void> TeacherStudentLoginFlowController::PlayUserTypeSelection() {
  while (true) {
    const auto login = co_await engine::Outcome(LogInAndStart());
    if (login.Succeeded()) co_return;
    engine::LogWarning("===> PlayUserTypeSelection: Unexpected error, restart login. " +
                       (login.WasCancelled() ? "" : engine::ErrorText(login.result->error)));
    co_await HideSpinner();
  }
}

Task<void> TeacherStudentLoginFlowController::LogInAndStart() {
  co_await engine::Delay(transitionDuration);
  userTypeSelectionController->Refresh();  // who touched it earlier would wait for ever
  const UserType before = userTypeManager->GetUserType();
  const UserType userType = co_await userTypeSelectionController->Flow({});
  const app::IAnalytics::Properties properties{{"user_type", userType}};
  if (analytics) analytics->LogEvent("Try Login", properties);
  const auto login = co_await engine::Outcome(Login());
  if (!login.Succeeded() && loginAccess->LoggedIn()) userTypeManager->SetUserType(before);
  const auto user = login.Get();
  if (!user) throw engine::NullReferenceException("Nobody has logged in");
  if (analytics) analytics->LogEvent("Finish Login", properties);
  userTypeSelectionController->SetVisible(false);
  const auto start = co_await engine::Outcome(StartFor(user, userType));
  spinnerView->SetVisible(false, this);
  if (!start.Succeeded() && !start.WasCancelled()) co_await ShowError(start.result->error);
  start.Get();
}

Task<void> TeacherStudentLoginFlowController::StartFor(UserPtr user, UserType userType) {
  if (userType == UserType::Student) {
    co_await PrepareStudent(user);
    co_await userPlaySessionManager->Start();
  } else {
    co_await PrepareGrownUp(user);
    co_await StartTeacherSession();
  }
}

Task<void> TeacherStudentLoginFlowController::PrepareStudent(UserPtr user) {
  if (const auto known = profileManager->Get(user->Id())) {
    spinnerView->SetVisible(true, this);
    profileManager->SetCurrent(*known);
    co_await Synchronize(known);
  } else {
    co_await AddStudent(user);
  }
  co_await HideSpinner();
  const auto profile = profileManager->Current();
  if (profiles::GetGroups(*profile).empty()) co_await PlayScreen(*joinClassMenuController);
  if (!ProfileSettingsPatcher::HasAvatar(*profile))
    co_await PlayScreen(*avatarSelectionMenuController);
}

Task<void> TeacherStudentLoginFlowController::AddStudent(UserPtr user) {
  const auto profile = std::make_shared<app::Profile>(user->Id(), user->UserName());
  profiles::ForgetAttempts(*profile, *synchronizerManager, *profileSessionManager);
  engine::CancellationSource over({Gone()});
  const engine::Finally ending([&over] { over.Cancel(); });
  const auto fetched = co_await engine::Outcome(
      WaitFor(*userDialog,
              {.title = engine::TextOf("Accounts", "Welcome", {user->UserName()}),
               .message = shell::LegacyLocalizationManager::Get("Pexaro.Login.Fetching", {}),
               .ok = shell::LegacyLocalizationManager::Get("Pexaro.Cancel", {})},
              profileManager->SynchronizedAddAndSelect(profile, over), 1));
  if (!fetched.Succeeded()) {
    if (fetched.WasCancelled() || !exists(app::ProfileFile(profile->Id()))) fetched.Get();
    engine::LogWarning("The child goes on with what this device knows. " +
                       engine::ErrorText(fetched.result->error));
    profileManager->AddAndSelect(profile);
  }
  profileManager->Update(*profile);
}

Task<void> TeacherStudentLoginFlowController::PrepareGrownUp(UserPtr user) {
  spinnerView->SetVisible(true, this);
  const auto groups = co_await engine::Outcome(groupService->GetGroupsInfo(Gone()));
  if (!groups.Succeeded())
    co_return engine::LogWarning("Nobody knows the classes. " +
                                 engine::ErrorText(groups.result->error));
  if (!groups.Get().empty()) co_return;
  co_await HideSpinner();
  unConventionalOnBoardingMenuController->Screen()->SetUserName(user->UserName());
  co_await PlayScreen(*unConventionalOnBoardingMenuController);
}

Task<void> TeacherStudentLoginFlowController::PlayScreen(ScreenController& screen) {
  co_await engine::Delay(transitionDuration);
  const auto played = co_await engine::Outcome(screen.Play({}));
  if (!played.Succeeded() && !played.WasCancelled()) engine::LogException(played.result->error);
}

Task<void> TeacherStudentLoginFlowController::StartTeacherSession() {
  engine::Log("===> StartTeacherSession");
  for (auto& profile : std::vector(profileManager->Profiles()))
    profileManager->Synchronize(profile).Ignore();
  co_await userPlaySessionManager->Start();
}

}  // namespace accounts::login
