#include "accounts/login/avatar_selection_menu_controller.h"

#include "accounts/profiles/profile_records.h"
#include "app/patience.h"

namespace accounts::login {
using engine::Task;

void AvatarSelectionMenuController::Start() {
  Screen()->onValidate.Add(this, &AvatarSelectionMenuController::OnAvatarSelectionValidate);
}

Task<void> AvatarSelectionMenuController::Play(engine::Token cancellation) {
  auto& profile = *profileManager->Current();
  profiles::SetAvatar(profile, profileAvatarBundle->GetRandomAvatar().name);
  Screen()->SetProfile(profiles::ToViewData(profile, *profileAvatarBundle, false));
  return ScreenController::Play(cancellation);
}

Task<void> AvatarSelectionMenuController::OnAvatarSelectionValidateAsync() {
  if (std::exchange(isSaving, true)) co_return;
  const engine::Finally saved([this] { isSaving = false; });
  const auto waiting = app::ShowWaiting(*spinnerView, this);
  const auto profile = profileManager->Current();
  const std::string chosen = Screen()->chooser->Chosen().name;
  profiles::SetAvatar(*profile, chosen);
  const auto update = profileManager->SynchronizedUpdate(profile, Gone());
  update.Ignore();
  co_await app::AwaitServer(update, HasAnswered(*synchronizerManager->GetOrCreate(profile)));
  // What can't be sent now is sent later. What comes back mustn't take the picture away.
  const auto avatar = profiles::GetAvatar(*profile).value_or("");
  if (!update.Succeeded() || !profileAvatarBundle->GetAvatar(avatar)) {
    engine::LogWarning("The avatar of " + ToText(*profile) + " is known here alone");
    profiles::SetAvatar(*profile, chosen);
    profileManager->Update(*profile);
  }
  Complete();
}

}  // namespace accounts::login
