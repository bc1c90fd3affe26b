#include "accounts/login/login_access_controllers.h"

#include "accounts/profiles/profile_records.h"
#include "accounts/profiles/save_all.h"
#include "app/sync/profile_state_manager.h"
#include "backend/http/http_status_code.h"
#include "backend/userbackend/backend_exceptions.h"
#include "engine/cause.h"

namespace accounts::login {
using app::ProfilePtr;
using backend::loginaccess::LoginAccessException;
using engine::Task;
using engine::Token;

// ---------------------------------------------------------------- profiles

static const std::string ownerKey = "LoginAccess.Owner";

std::vector<ProfilePtr> OnlineProfiles(const app::IProfileManager& profileManager) {
  auto profiles = profileManager.Profiles();
  std::erase_if(profiles, [](auto& profile) { return !profiles::IsOnline(*profile); });
  return profiles;
}

std::string UserLoginAccessController::Owner() const {
  const auto user = CurrentUser();
  return user ? user->Id() : storage->GetString(ownerKey).value_or("");
}

void UserLoginAccessController::RemoveUnwantedProfiles(const std::string& owner,
                                                       const UserPtr& user) {
  if (!user) return;
  storage->DeleteKey(ownerKey);
  if (owner == user->Id()) return;
  auto unwanted = OnlineProfiles(*profileManager);
  std::erase_if(unwanted, [&](auto& profile) { return profile->Id() == user->Id(); });
  if (unwanted.empty()) return;
  engine::LogWarning("Cleaning unwanted profiles before logging in");
  for (auto& profile : unwanted) profileManager->Remove(*profile);
}

/// The cloud has something newer, which can't come onto the device while its child plays.
static bool IsBehind(const std::exception_ptr& error) {
  return engine::FindCause<app::ProfileStateSynchronizationException>(error);
}

// ---------------------------------------------------------------- students

Task<UserPtr> StudentLoginAccessController::Login(Token cancellation) {
  engine::Log("===> Start login for student");
  teacherMode->SetActive(false);
  const std::string owner = Owner();
  const auto user = co_await loginAccessController->Login(cancellation);
  RemoveUnwantedProfiles(owner, user);
  co_return user;
}

Task<UserPtr> StudentLoginAccessController::Logout(Token cancellation, bool forceLogout) {
  engine::Log("===> Logging out student");
  profiles::SaveAll(*dataStorageManager);
  if (!forceLogout) co_await SynchronizeBeforeLogout(cancellation);
  userPlaySessionManager->Quit();
  teacherMode->SetActive(false);
  co_return co_await loginAccessController->Logout(cancellation, false);
}

Task<void> StudentLoginAccessController::SynchronizeBeforeLogout(Token cancellation) {
  const auto current = profileManager->Current();
  if (!current || !profiles::IsOnline(*current)) co_return;
  const auto removal =
      co_await engine::Outcome(profileManager->SynchronizedRemove(current, cancellation));
  if (removal.Succeeded()) co_return;
  const auto error = removal.result->error;
  if (IsBehind(error)) co_return profileManager->Remove(*current);
  if (removal.WasCancelled()) removal.Get();
  throw LoginAccessException("Impossible to synchronize: " + engine::ErrorText(error), error);
}

// ---------------------------------------------------------------- teachers and parents

Task<UserPtr> TeacherLoginAccessController::Login(Token cancellation) {
  engine::Log("===> Logging in teacher");
  const std::string owner = Owner();
  const auto user = co_await loginAccessController->Login(cancellation);
  RemoveUnwantedProfiles(owner, user);
  teacherMode->SetActive(true);
  co_return user;
}

Task<UserPtr> TeacherLoginAccessController::Logout(Token cancellation, bool forceLogout) {
  engine::Log("===> Logging out teacher");
  profiles::SaveAll(*dataStorageManager);
  if (forceLogout) {
    storage->SetString(ownerKey, Owner());
  } else {
    const auto profiles = OnlineProfiles(*profileManager);
    co_await SynchronizeBeforeLogout(profiles, cancellation);
    for (auto& profile : profiles) engine::Guarded([&] { profileManager->Remove(*profile); });
  }
  teacherMode->SetActive(false);
  const auto user = co_await loginAccessController->Logout(cancellation, false);
  co_await userPlaySessionManager->Quit();
  co_return user;
}

/// The child is in no class of this account any more: nothing of it can be sent from here. What
/// isn't in the cloud yet waits on the device.
static bool HasLeftAccount(const std::exception_ptr& error) {
  using backend::http::HttpStatusCode;
  const auto* answer = engine::FindCause<backend::userbackend::BackendException>(error);
  if (!answer) return false;
  const auto status = HttpStatusCode(answer->StatusCode);
  return status == HttpStatusCode::Forbidden || status == HttpStatusCode::NotFound;
}

Task<void> TeacherLoginAccessController::SynchronizeBeforeLogout(std::vector<ProfilePtr> profiles,
                                                                 Token cancellation) {
  std::vector<Task<ProfilePtr>> tasks;
  for (auto& profile : profiles)
    tasks.push_back(profileManager->Synchronize(profile, cancellation));
  co_await engine::OutcomesOf(tasks);
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);
  for (auto& task : tasks)
    if (const auto error = task.result->error; error && !HasLeftAccount(error) && !IsBehind(error))
      throw LoginAccessException("Some profile could not be synchronized", error);
}

}  // namespace accounts::login
