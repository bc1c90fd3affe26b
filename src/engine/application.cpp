#include "engine/application.h"

#include "engine/input.h"
#include "engine/preferences.h"
#include "engine/scene.h"
#include "engine/sound.h"
#include "engine/web_request.h"

namespace engine {

void Application::Pause(bool away) {
  if (std::exchange(isAway, away) == away) return;
  if (away) input.CancelAll();
  soundDevice.Pause(away);
  loop.Call([&] { onPause(away); });
  if (away) loop.Call([] { preferences.Save(); });
}

void Application::Focus(bool has) {
  if (std::exchange(hasFocus, has) == has) return;
  if (!has) input.CancelAll();  // whatever is in front now may get their release
  loop.Call([&] { onFocus(has); });
}

void Application::Close() {
  loop.Call([&] { onQuit(); });
  Scene::CloseAll();
  CloseConnections();
  loop.Call([] { preferences.Save(); });
  isQuitting = false;
}

}  // namespace engine
