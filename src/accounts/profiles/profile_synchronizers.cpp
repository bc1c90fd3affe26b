#include "accounts/profiles/profile_synchronizers.h"

#include "accounts/profiles/profile_records.h"
#include "backend/userbackend/backend_exceptions.h"
#include "cloudsync/profiles/sync_profile_manager.h"

namespace accounts::profiles {
using backend::userbackend::GroupInfo;
using backend::userbackend::UserStudentInfo;
using cloudsync::profiles::ProfileSynchronizationException;
using cloudsync::synchronization::SynchronizationException;
using cloudsync::synchronization::SynchronizationState;
using engine::Task;
using engine::Token;
using session::UserType;

void ProfileMetadataCloudSynchronizer::SetLocal(app::CommitPtr commit) {
  Base::SetLocal(std::move(commit));
  UpdateProfile();
}

Task<void> ProfileMetadataCloudSynchronizer::UpdateProfile() {
  co_await engine::NextFrame();
  if (profileManager->Contains(*Entity())) profileManager->Update(*Entity());
}

// ---------------------------------------------------------------- the server of users

Task<SynchronizationState> ProfileUserBackendSynchronizer::SynchronizeState(State from, int,
                                                                            Token cancellation) {
  if (from == State::Faulted && Fault()) from = Fault()->State;
  try {
    if (Entity()->Nickname() != knownNickname) co_await Push(cancellation);
    co_await Pull(cancellation);
  } catch (const backend::userbackend::BackendExceptionBase&) {
    throw ProfileSynchronizationException(Entity(),
                                          SynchronizationException(from, std::current_exception()));
  }
  co_return State::Synchronized;
}

/// What didn't arrive is sent again the next time. Students may not rename themselves, so nothing
/// is sent when only their picture changes.
Task<void> ProfileUserBackendSynchronizer::Push(Token cancellation) {
  const std::string sent = Entity()->Nickname();
  co_await studentService->UpdateStudent({Entity()->Id(), sent}, cancellation);
  knownNickname = sent;
}

Task<void> ProfileUserBackendSynchronizer::Pull(Token cancellation) {
  app::IProfile& profile = *Entity();
  const std::string before = profile.Nickname();
  const auto groups = groupService->GetGroupsInfo(cancellation);
  const auto student = FindStudent(cancellation);
  co_await engine::AllOf(groups, student);
  if (cancellation.Requested()) std::rethrow_exception(engine::cancelled);

  auto own = groups.Get();
  if (userTypeManager->GetUserType() != UserType::Student)
    std::erase_if(own, [&](const GroupInfo& group) {
      return std::ranges::count(group.profiles, profile.Id(), &UserStudentInfo::id) == 0;
    });
  SetGroups(profile, std::move(own));
  // A name that was changed while the server answered stays, and is sent the next time.
  if (!student.Get() || profile.Nickname() != before) co_return;
  knownNickname = student.Get()->UserName();
  profile.SetNickname(knownNickname);
  if (profile.Nickname() != before && profileManager->Contains(profile))
    profileManager->Update(profile);
}

/// Students may ask nothing about students, but have told who they are when they came in.
Task<std::shared_ptr<UserStudentInfo>> ProfileUserBackendSynchronizer::FindStudent(
    Token cancellation) {
  if (userTypeManager->GetUserType() != UserType::Student)
    co_return co_await studentService->GetStudent(Entity()->Id(), cancellation);
  if (!loginAccessController) co_return nullptr;
  const auto student =
      std::dynamic_pointer_cast<UserStudentInfo>(loginAccessController->CurrentUser());
  co_return student && student->id == Entity()->Id() ? student : nullptr;
}

}  // namespace accounts::profiles
