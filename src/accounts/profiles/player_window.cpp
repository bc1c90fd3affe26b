#include "accounts/profiles/player_window.h"

#include "accounts/profiles/profile_views.h"

namespace accounts::profiles {

void PlayerWindow::Awake() {
  auto& player = node.Need<ProfileAvatarView>();
  player.onLaunched.Add(this, &PlayerWindow::OnLaunched);
  refresher->Add(player);
}

engine::Task<void> PlayerWindow::Leave() {
  if (std::exchange(isLeaving, true)) co_return;
  const engine::Finally back([this] { isLeaving = false; });  // where it can't leave, it may again
  if (!session->PlaySession()) session->Setup();
  co_await engine::Outcome(session->Quit());  // which logs its errors
}

void BuildPlayerWindow(engine::Node& corner) {
  AddProfileAvatar(corner, "Player", 88).node.Add<PlayerWindow>();
}

}  // namespace accounts::profiles
