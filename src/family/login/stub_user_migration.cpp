#include "family/login/stub_user_migration.h"

#include "app/profiles/profile_file.h"
#include "backend/publisher_oauth/oauth_exception.h"
#include "engine/cause.h"
#include "engine/preferences.h"
#include "engine/random.h"
#include "family/kids/characters.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_service.h"
#include "family/service/requests.h"
#include "family/service/wumba_family_service.h"

namespace family::login {
using app::ProfilePtr;
using core::WumbaFamilyManager;
using engine::Outcome;
using engine::Task;
using engine::Token;

namespace {

/// Whether it may work another time, for nobody has said no.
bool IsUnanswered(const std::exception_ptr& error) {
  if (error == engine::cancelled) return true;
  using backend::publisher_oauth::OAuthException;
  if (const auto* login = engine::FindCause<OAuthException>(error)) return !login->wasRefused;
  const auto* request = engine::FindCause<engine::WebRequestException>(error);
  const int status = request ? int(request->reply.status) : 400;
  return status < 400 || status == 408 || status == 429 || status >= 500;
}

/// Fails as the task did, but where the server said no.
template <class T>
void NeedAnswer(const Task<T>& task) {
  if (!task.Succeeded() && IsUnanswered(task.result->error)) task.Get();
}

/// Whom an account had before children of another one were made anew in it. Who tries it again
/// after a failure knows by it who was made already.
struct Others {
  std::string from, to;
  std::vector<std::string> ids;

  template <class V>
  void Describe(V&& field) {
    field("from", from);
    field("to", to);
    field("ids", ids);
  }
};

std::vector<std::string> NoteOthers(Others now) {
  constexpr char key[] = "WumbaFamilyMigration";
  if (const auto stored = engine::preferences.Get(key)) try {
      const auto known = engine::FromJson<Others>(*stored);
      if (known.from == now.from && known.to == now.to) return known.ids;
    } catch (const engine::ArgumentException&) {  // it is written anew
    }
  engine::preferences.Set(key, engine::ToJson(now));
  engine::preferences.Save();
  return now.ids;
}

std::vector<std::string> IdsOf(const std::vector<ProfilePtr>& profiles) {
  std::vector<std::string> ids;
  for (auto& profile : profiles) ids.push_back(profile->Id());
  return ids;
}

std::string Nameless() { return engine::TextOf("WumbaFamily", "default_child_profile_name"); }

bool HasProgress(const WumbaFamilyManager& manager, const ProfilePtr& kid) {
  const auto state = manager.ProfileStateManagerFactory->Create(kid);
  const engine::Finally disposed([&] { state->Dispose(); });
  bool hasProgress = true;  // also where it can't be read now
  engine::Guarded([&] { hasProgress = state->HasProgress(); });
  return hasProgress;
}

/// Has no name of its own, and nothing would be lost with it.
bool IsNobody(const WumbaFamilyManager& manager, const ProfilePtr& kid) {
  return kid->Nickname() == Nameless() && !HasProgress(manager, kid);
}

bool IsAsFar(const WumbaFamilyManager& manager, const ProfilePtr& kid, const ProfilePtr& other) {
  auto& states = *manager.ProfileStateManagerFactory;
  const auto own = states.Create(kid), others = states.Create(other);
  const engine::Finally disposed([&] {
    for (auto& each : {own, others}) each->Dispose();
  });
  bool isAsFar = false;
  engine::Guarded([&] { isAsFar = own->GetState()->CompareTo(*others->GetState()) == 0; });
  return isAsFar;
}

/// By its name, and where several are called so, by what it has reached.
ProfilePtr FindAgain(const WumbaFamilyManager& manager, const ProfilePtr& kid,
                     const std::vector<ProfilePtr>& among) {
  ProfilePtr found;
  for (auto& each : among) {
    if (each->Nickname() != kid->Nickname()) continue;
    if (IsAsFar(manager, each, kid)) return each;
    // Whoever has no name either, but has reached something, is somebody else.
    if (!found && (kid->Nickname() != Nameless() || IsNobody(manager, each))) found = each;
  }
  return found;
}

/// Of an account that nobody has registered. An earlier attempt may have made it.
Task<ProfilePtr> GetOrCreateKid(WumbaFamilyManager& manager, Token cancellation) {
  auto& profiles = *manager.ProfileManager;
  if (profiles.Count()) co_return profiles.Profiles().front();
  if (!manager.LoginAccessController->LoggedIn())
    co_await manager.LoginService->CreateStubUser(cancellation, false,
                                                  LoginService::Failures::Quiet);
  co_await profiles.Synchronize(cancellation);
  for (auto& kid : profiles.Profiles())
    if (IsNobody(manager, kid)) co_return kid;
  co_return co_await profiles.SynchronizedCreate(Nameless(), cancellation);
}

/// The new account knows it by another id, or has only heard its name.
Task<void> Equip(WumbaFamilyManager& manager, ProfilePtr kid, ProfilePtr from, Token cancellation) {
  if (*kid != *from) {
    auto& states = *manager.ProfileStateManagerFactory;
    const auto earlier = states.Create(from), own = states.Create(kid);
    const engine::Finally disposed([&] {
      for (auto& each : {earlier, own}) each->Dispose();
    });
    kids::HandOver(earlier->GetState(), *kid, *own);
  }
  if (kids::GetEmoteId(*kid).empty()) kids::SetAvatar(*kid, kids::GetEmoteId(*from));
  if (kids::GetBirthday(*kid).empty()) kids::SetBirthday(*kid, kids::GetBirthday(*from));
  manager.ProfileManager->Update(*kid);
  NeedAnswer(co_await Outcome(manager.ProfileManager->Synchronize(kid, cancellation)));
}

}  // namespace

StubUser::StubUser(const WumbaFamilyManager& manager)
    : id(manager.Session->Data.userId().value_or("")),
      accessToken(
          manager.Session->AuthorizationToken().value_or(AuthorizationToken()).access_token),
      kids(manager.ProfileManager->Profiles()),
      current(manager.ProfileManager->Current()) {
  std::ranges::stable_sort(kids, std::greater(), [](auto& kid) { return app::LastPlayed(*kid); });
}

Task<void> MakeKidOfGuest(WumbaFamilyManager& manager, Token cancellation) {
  auto& profiles = *manager.ProfileManager;
  const auto& access = *manager.LoginAccessController;
  const bool isRegistered = access.LoggedIn() && !access.CurrentUserIsStubUser();
  // The only child may have been made for it, just before the program ended.
  if (isRegistered || profiles.Count() > 1 ||
      !HasProgress(manager, std::make_shared<app::Profile>()))
    co_return;
  const auto made = co_await Outcome(GetOrCreateKid(manager, cancellation));
  NeedAnswer(made);
  if (!made.Succeeded()) co_return;
  const ProfilePtr kid = made.Get();
  kids::ProfileAutoStateTransferor transferor(*manager.ProfileStateManagerFactory, profiles);
  engine::Guarded([&] { transferor.Transfer(kid); });
  const auto characters = kids::Characters();
  if (kids::GetEmoteId(*kid).empty())
    kids::SetAvatar(*kid, engine::random.Element(characters).name);
  profiles.Update(*kid);
  profiles.SetCurrent(*kid);  // it goes on after the login
}

Task<void> SendProgress(WumbaFamilyManager& manager, Token cancellation) {
  const auto renewal = service::RenewExpiredSession(manager.LoginAccessController, cancellation);
  NeedAnswer(co_await Outcome(renewal));
  std::vector<Task<ProfilePtr>> requests;
  for (auto& kid : manager.ProfileManager->Profiles())
    requests.push_back(manager.ProfileManager->Synchronize(kid, cancellation));
  for (auto& request : co_await engine::OutcomesOf(requests)) NeedAnswer(request);
}

Task<bool> MigrateStubUser(WumbaFamilyManager& manager, StubUser from, Token cancellation) {
  if (std::ranges::all_of(from.kids, [&](auto& kid) { return IsNobody(manager, kid); }))
    co_return false;
  const auto answer = co_await Outcome(manager.Service->MigrateStubUser(
      from.id, from.accessToken, *manager.Session->Data.userId(), cancellation));
  NeedAnswer(answer);
  co_return answer.Succeeded();
}

Task<void> MakeMissingKids(WumbaFamilyManager& manager, StubUser from, bool wereMoved,
                           Token cancellation) {
  auto& profiles = *manager.ProfileManager;
  std::vector<ProfilePtr> made;
  if (!std::ranges::all_of(from.kids, [&](auto& kid) { return profiles.Contains(*kid); })) {
    made = profiles.Profiles();
    auto before = made;
    if (wereMoved)  // they may have other ids now
      for (auto& kid : from.kids) std::erase(before, FindAgain(manager, kid, before));
    const auto others = NoteOthers({from.id, *manager.Session->Data.userId(), IdsOf(before)});
    std::erase_if(made, [&](auto& kid) {
      return std::ranges::count(others, kid->Id()) ||
             std::ranges::count(IdsOf(from.kids), kid->Id());
    });
    if (!others.empty())
      std::erase_if(from.kids,
                    [&](auto& kid) { return !profiles.Contains(*kid) && IsNobody(manager, kid); });
  }
  for (auto& kid : from.kids) {
    ProfilePtr same = profiles.Get(kid->Id());
    const auto earlier = std::ranges::find(made, kid->Nickname(), &app::IProfile::Nickname);
    if (!same && earlier != made.end()) {
      same = *earlier;
      made.erase(earlier);
    }
    if (!same && profiles.Count() < profiles.Capacity())
      same = co_await profiles.SynchronizedCreate(kid->Nickname(), cancellation);
    if (!same || same == kid) continue;
    co_await Equip(manager, same, kid, cancellation);
    if (kid == from.current) profiles.SetCurrent(*same);
  }
}

}  // namespace family::login
