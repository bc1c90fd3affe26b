#include "accounts/login/class_entry.h"

#include "accounts/profiles/profile_records.h"
#include "accounts/shell/legacy_localization_manager.h"
#include "app/views/spinner.h"
#include "backend/userbackend/backend_exceptions.h"
#include "engine/texts.h"

namespace accounts::login {
using namespace backend::userbackend;
using engine::Task;
using profiles::ProfileViewData;
using session::UserType;

namespace {

/// No class has that code, which is its message.
using InvalidClassCodeException = engine::Kind<"InvalidClassCodeException">;

enum class Failure { WrongCode, NoConnection, Other };

Failure FailureOf(const std::exception_ptr& error) try {
  std::rethrow_exception(error);
} catch (const InvalidClassCodeException&) {
  return Failure::WrongCode;
} catch (const BackendException& answer) {
  return answer.StatusCode == 404 ? Failure::WrongCode : Failure::Other;
} catch (const BackendNetworkException&) {
  return Failure::NoConnection;
} catch (...) {
  return Failure::Other;
}

}  // namespace

Task<bool> ClassEntry::Enter(std::string classCode, bool mayGoOn) {
  const auto joined = co_await engine::Outcome(Join(classCode));
  if (!joined.Succeeded()) co_return co_await Explain(classCode, joined.result->error, mayGoOn);
  AddClass(joined.Get());
  co_return true;
}

Task<GroupInfo> ClassEntry::Join(std::string classCode) {
  const auto waiting = app::ShowWaiting(*spinnerView, this);
  if (userTypeManager->GetUserType() == UserType::Student) {
    const auto joined = co_await groupService->JoinGroup(classCode, Gone());
    if (joined.id.empty()) throw InvalidClassCodeException(classCode);
    co_return joined;
  }
  // Grown-ups put a child into one of their own.
  const auto groups = co_await groupService->GetGroupsInfo(Gone());
  const auto own = std::ranges::find(groups, classCode, &Group::code);
  if (own == groups.end()) throw InvalidClassCodeException(classCode);
  const auto joined =
      co_await groupService->AddStudentToGroup(profileManager->Current()->Id(), own->id, Gone());
  if (joined.id.empty()) throw engine::InvalidOperationException("The server tells of no class");
  co_return joined;
}

void ClassEntry::AddClass(const Group& joined) {
  auto& profile = *profileManager->Current();
  const ProfileViewData::Group shown(joined);
  if (std::ranges::count(profiles::GetGroupViewDatas(profile), shown))
    return engine::Log("Is already a member of this group");
  profiles::AddGroup(profile, {.id = shown.id, .name = shown.name, .code = shown.code});
  profileManager->Update(profile);
}

Task<bool> ClassEntry::Explain(std::string classCode, std::exception_ptr error, bool mayGoOn) {
  const auto text = [](const char* key) { return shell::LegacyLocalizationManager::Get(key, {}); };
  const Failure failure = FailureOf(error);
  if (failure == Failure::Other)
    engine::LogError("Unexpected exception. " + engine::ErrorText(error));
  shell::Choice choice{
      .title = text("Pexaro.ClassCodeMenu.ClassCodeMessage"),
      .message = failure == Failure::WrongCode
                     ? text("Pexaro.ErrorMessage.InvalidClassCode") + " : " + classCode
                 : failure == Failure::NoConnection ? text("Pexaro.Dialog.NoConnexion.Message")
                                                    : text("Pexaro.Dialog.SomethingWrong.Message"),
      .ok = text(failure == Failure::NoConnection ? "Pexaro.Ok" : "Pexaro.TryAgain")};
  mayGoOn = mayGoOn && failure != Failure::WrongCode;
  if (mayGoOn) {
    choice.ok = engine::TextOf("Accounts", "Play");
    choice.cancel = text("Pexaro.TryAgain");
  }
  const auto answer = co_await engine::Outcome(userDialog->RequestChoice(choice));
  co_return answer.Succeeded() && answer.Get() && mayGoOn;
}

}  // namespace accounts::login
