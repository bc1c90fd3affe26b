#include "accounts/profiles/player_window.h"

#include "accounts/profiles/profile_view_data.h"
#include "engine/scene.h"

namespace accounts::profiles {

void PlayerWindow::Awake() {
  node.Need<engine::Button>().onClick.Add(this, &PlayerWindow::OnClick);
}

engine::Task<void> PlayerWindow::Leave() {
  if (std::exchange(isLeaving, true)) co_return;
  const engine::Finally back([this] { isLeaving = false; });  // where it can't leave, it may again
  if (!session->PlaySession()) session->Setup();
  co_await engine::Outcome(session->Quit());  // which logs its errors
}

void BuildPlayerWindow(engine::Node& corner) {
  const auto& player = corner.Home().container.Need<ProfileViewData>();
  app::look::AddAvatarButton(
      corner, "Player", 88, [&player]() -> auto& { return player.Picture(); })
      .node.Add<PlayerWindow>();
}

}  // namespace accounts::profiles
