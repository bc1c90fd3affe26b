#include "accounts/profiles/profile_view_refreshers.h"

#include "accounts/profiles/profile_records.h"

namespace accounts::profiles {

// ---------------------------------------------------------------- one profile

void ProfileViewRefresher::Initialize() {
  for (auto* view : bound) views.emplace_back(*view);
  profileManager->onUpdated.Add(this, &ProfileViewRefresher::OnProfileRefreshed);
  for (const auto& each : std::vector(profileManager->Profiles())) OnProfileRefreshed(*each);
}

void ProfileViewRefresher::OnProfileRefreshed(app::IProfile& updated) {
  if (updated != *profile) return;
  const auto data = ToViewData(updated, *profileAvatarBundle, false);
  for (const auto& view : std::vector(views))
    if (view) view->SetProfile(data);
}

void ProfileViewRefresher::Add(IProfileView& view) {
  std::erase_if(views, [](auto& other) { return !other; });  // their scenes have closed
  views.emplace_back(view);
  view.SetProfile(ToViewData(*profile, *profileAvatarBundle, false));
}

void ProfileViewRefresher::Remove(IProfileView& view) {
  std::erase_if(views, [&](auto& other) { return other.Get() == &view; });
}

// ---------------------------------------------------------------- whichever is current

void CurrentProfileViewRefresher::Follow(engine::Event<app::IProfile&>& event) {
  event.Add(this, &CurrentProfileViewRefresher::Show);
  if (const auto current = profileManager->Current()) Show(*current);
}

void CurrentProfileViewRefresher::Show(app::IProfile& profile) {
  for (auto* view : views) view->SetProfile(ToViewData(profile, *profileAvatarBundle, false));
}

// ---------------------------------------------------------------- who is logged in

void ProfileUserViewRefresher::Initialize() {
  loginAccess->OnCurrentUserChanged().Add(this, &ProfileUserViewRefresher::OnUserChanged);
  OnUserChanged(loginAccess->CurrentUser());
}

void ProfileUserViewRefresher::OnUserChanged(backend::loginaccess::UserPtr user) {
  ProfileViewData data;
  if (user) data = {.id = user->Id(), .name = user->UserName()};
  for (auto* view : views) view->SetProfile(data);
}

}  // namespace accounts::profiles
