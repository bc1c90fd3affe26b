#include "accounts/shell/full_screen_toggle.h"

#include "engine/input.h"
#include "engine/window_mode.h"

namespace accounts::shell {

bool FullScreenToggle::IsSupported() { return !engine::input.isMobile; }

void FullScreenToggle::Start() {
  if (!IsSupported()) return node.Switch(false);
  button->onClick.Add(this, &FullScreenToggle::OnButtonClick);
  RefreshDisplay();
}

void FullScreenToggle::OnButtonClick() {
  engine::FillDisplay(!engine::FillsDisplay());
  RefreshDisplay();
}

engine::Task<void> FullScreenToggle::RefreshDisplay() {
  for (int frame = 0; frame < 2; frame++) co_await engine::EndOfFrame();
  const float way = engine::FillsDisplay() ? -1 : 1;
  for (auto* corner : corners) corner->scale = {way, way, way};
}

}  // namespace accounts::shell
