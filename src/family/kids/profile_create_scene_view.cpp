#include "family/kids/profile_create_scene_view.h"

#include "app/audio/sounds.h"
#include "app/look/text_line.h"
#include "app/views/spinner.h"
#include "engine/blanks.h"
#include "engine/random.h"
#include "engine/tween.h"
#include "family/core/failure.h"
#include "family/kids/avatar_store.h"
#include "family/kids/change_profile.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/login/first_account.h"
#include "family/service/requests.h"

namespace family::kids {
using app::ProfilePtr;
using app::ShowWaiting;
using core::WumbaFamilyManager;
using engine::Task;
using engine::TextOf;

namespace {

Task<void> Alert(WumbaFamilyManager& manager, std::string title, std::string message) {
  co_await manager.UserDialogManager->RequestAlert(std::move(title), std::move(message),
                                                   TextOf("WumbaFamily", "ok"));
}

Task<void> TellOfFailure(WumbaFamilyManager& manager, std::exception_ptr error) {
  engine::LogException(error);
  if (!manager.IsInternetReachable())
    co_await Alert(manager, TextOf("WumbaFamily", "not_connected_to_internet"),
                   TextOf("WumbaFamily", "verify_internet_connection"));
  else
    co_await core::TellOfFailure(manager);
}

Task<void> KnowProfiles(WumbaFamilyManager& manager) {
  const auto waiting = ShowWaiting(*manager.Spinner, &manager);
  engine::CancellationSource tired;
  const auto known = manager.ProfileManager->Synchronize(tired);
  co_await app::AwaitServer(known, service::HasAnswered());
  if (known.Ended()) co_return void(known.Get());
  tired.Cancel();
  throw engine::InvalidOperationException("No server answers in time");
}

Task<ProfilePtr> MakeProfile(WumbaFamilyManager& manager, std::string profileName,
                             std::optional<int> age, std::string avatarId) {
  const auto waiting = ShowWaiting(*manager.Spinner, &profileName);
  co_await login::EnsureAccount(manager);
  const auto profile = co_await manager.ProfileManager->SynchronizedCreate(profileName);
  const auto equip = [&](app::IProfile& child) {
    SetAvatar(child, avatarId);
    if (age) kids::SetAge(child, *age);
  };
  const auto sent = co_await Outcome(ChangeProfile(manager, profile, equip));
  if (!sent.Succeeded())
    engine::LogException(sent.result->error);  // the child is there all the same
  co_return profile;
}

}  // namespace

// ---------------------------------------------------------------- new children

bool ProfileCreateSceneView::IsNameTaken(const std::string& name) {
  auto& manager = WumbaFamilyManager::Need();
  const auto isCalledSo = [&](auto& profile) {
    return engine::Trimmed(profile->Nickname()) == name;
  };
  const bool isTaken = std::ranges::any_of(manager.ProfileManager->Profiles(), isCalledSo);
  if (isTaken)
    Alert(manager, TextOf("WumbaFamily", "profile-already-exists", {name}),
          TextOf("WumbaFamily", "choose-a-uniques-name-to-continue-with-this-profile"));
  return isTaken;
}

bool ProfileCreateSceneView::IsNameInvalid(const std::string& name) {
  if (IsNameTaken(name)) return true;
  const bool isForbidden =
      name.find_first_of("\\|!#$%&/()=?@{}.;<>_,") != std::string::npos ||
      std::ranges::any_of(std::array{"»", "«", "£", "§", "€"},
                          [&](auto* sign) { return name.find(sign) != std::string::npos; });
  if (isForbidden)
    Alert(WumbaFamilyManager::Need(), TextOf("WumbaFamily", "invalid-name"),
          TextOf("WumbaFamily", "please-use-only-letters-and-numbers"));
  return isForbidden;
}

Task<ProfilePtr> ProfileCreateSceneView::CreateProfile(WumbaFamilyManager& manager,
                                                       std::string profileName,
                                                       std::optional<int> age,
                                                       std::string avatarId) {
  const auto made = co_await Outcome(MakeProfile(manager, profileName, age, avatarId));
  if (made.Succeeded()) co_return made.Get();
  co_await TellOfFailure(manager, made.result->error);
  co_return nullptr;
}

Task<ProfilePtr> ProfileCreateSceneView::CreateDefaultProfile(WumbaFamilyManager& manager) {
  co_await engine::Until([&] { return !manager.Spinner->Visible(); });
  auto& profiles = *manager.ProfileManager;
  const auto known = co_await Outcome(KnowProfiles(manager));
  if (profiles.Count()) {
    engine::LogWarning(
        "CreateProfile could not execute since current account already has a profile, returning it "
        "instead.");
    co_return profiles.Profiles().front();
  }
  if (!known.Succeeded()) {  // there may be some
    co_await TellOfFailure(manager, known.result->error);
    co_return nullptr;
  }
  const auto avatars = manager.AvatarContentBundle->Avatars();
  co_return co_await CreateProfile(manager, TextOf("WumbaFamily", "default_child_profile_name"), {},
                                   engine::random.Element(avatars).name);
}

// ---------------------------------------------------------------- steps

void ProfileCreateSceneView::Start() {
  typed = engine::loop.unscaledTime;
  name->onEntered.Add(this, &ProfileCreateSceneView::SetName);
  age->onEntered.Add(this, &ProfileCreateSceneView::SetAge);
  frame::ScreenOrientationUtility::ForcePortrait();
}

bool ProfileCreateSceneView::IsRight(int step) const {
  if (step == Name) return !engine::IsBlank(name->text);
  return step != Age || YearsOld();
}

void ProfileCreateSceneView::GoTo(int step) {
  const int way = step < currentStep ? -1 : 1;
  steps[currentStep]->Switch(false);
  currentStep = step;
  bar->GoTo(step);
  engine::Node& now = *steps[step];
  now.Switch(true);
  now.position.x = way * 130.f;
  auto& alpha = now.Need<engine::Group>().alpha;
  alpha = 0;
  engine::Tween::Value(*this, now.position.x, 0, .3f).Eases(engine::Ease::OutCubic).Unscaled();
  engine::Tween::Value(*this, alpha, 1, .15f).Unscaled();
  if (auto* field = step == Name ? name : step == Age ? age : nullptr)
    field->Focus();
  else
    engine::TextField::LeaveAll();
  if (audio) audio->Play(*app::GetSounds().whoosh);
}

void ProfileCreateSceneView::SetName() {
  if (currentStep != Name) return;
  if (!IsRight(Name)) return engine::Log("attempted to submit empty nickname");
  if (!IsNameInvalid(std::string(engine::Trimmed(name->text)))) return GoTo(Age);
  engine::TextField::LeaveAll();  // what is typed now is for whoever tells why
}

void ProfileCreateSceneView::SetAge() {
  if (currentStep != Age) return;
  if (age->text.empty()) return engine::Log("Attempted to submit empty age");
  if (IsRight(Age)) GoTo(Character);
}

void ProfileCreateSceneView::SetAvatar(const std::string& avatarId) {
  if (std::exchange(isMaking, true)) return;
  character = &FindCharacter(avatarId);
  Make();
}

void ProfileCreateSceneView::Back() {
  if (isMaking) return;
  if (currentStep) return GoTo(currentStep - 1);
  engine::TextField::LeaveAll();
  node.Home().Close();
}

void ProfileCreateSceneView::UseDefaultProfile() {
  if (!std::exchange(isMaking, true)) Skip();
}

Task<void> ProfileCreateSceneView::Make() {
  co_await engine::DelayUnscaled(.25);  // who was chosen is seen to be
  const auto profile =
      co_await CreateProfile(WumbaFamilyManager::Need(), name->text, YearsOld(), character->name);
  isMaking = profile != nullptr;
  if (profile) {
    steps[currentStep]->Switch(false);
    top->Switch(false);
    welcome->Switch(true);
    made = engine::loop.unscaledTime;
    if (audio) audio->Play(*app::GetCalls(character->voice).yay);
    co_await engine::DelayUnscaled(1.9);
  }
  OnProfileCreated(profile);
}

Task<void> ProfileCreateSceneView::Skip() {
  auto& manager = WumbaFamilyManager::Need();
  const auto profile = co_await CreateDefaultProfile(manager);
  isMaking = profile != nullptr;
  if (profile)
    manager.Analytics->LogEvent("Click Onboarding Skip Button",
                                {{"app_name", manager.Settings->wumbaAppName}});
  OnProfileCreated(profile);
}

void ProfileCreateSceneView::Update() {
  // An age is a number of two digits, or of three for those who are very old.
  std::erase_if(age->text, [](char letter) { return letter < '0' || letter > '9'; });
  if (age->text.size() > 3) age->text.resize(3);
  if (std::exchange(lastName, name->text) != name->text ||
      std::exchange(lastAge, age->text) != age->text)
    typed = engine::loop.unscaledTime;
  age->node.Need<app::look::TextLineFace>().isWrong = !age->text.empty() && !IsRight(Age);
  if (IsEscaped()) Back();
}

}  // namespace family::kids
