#include "main/play.h"

#include <chrono>
#include <thread>

#include "accounts/login/login_access_mode.h"
#include "accounts/server/backend_settings.h"
#include "app/context/application_context.h"
#include "app/context/cant_play.h"
#include "app/context/data_storages.h"
#include "app/context/profile_context.h"
#include "app/context/start_locale.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/sound.h"
#include "engine/window.h"
#include "main/folder_lock.h"
#include "main/rounds.h"
#include "minigames/framework/mini_game.h"

void RunLoop(engine::Window& window, const std::function<bool()>& hasSeenEnough) {
  using Clock = std::chrono::steady_clock;
  constexpr std::chrono::microseconds frame(16'667), patience(300'000);
  constexpr double pause = .04;  // between two frames on a screen on which nothing moves
  auto changed = Clock::now();
  for (auto last = changed; !engine::application.IsQuitting(); window.ReadEvents()) {
    if (engine::application.IsAway()) {
      window.Wait(1);
      last = Clock::now();
      continue;
    }
    const auto now = Clock::now();
    engine::loop.Frame(std::chrono::duration<double>(now - std::exchange(last, now)).count());
    if (engine::screen.HasChanged()) {  // another one would look the same
      window.Show();
      changed = now;
    }
    if (hasSeenEnough()) break;
    std::this_thread::sleep_until(now + frame);
    if (now - changed > patience) window.Wait(pause);  // a touch ends it
  }
}

namespace {

/// For so long, or until a touch.
void SayWhyNot(engine::Window& window, const std::string& why, double seconds) {
  app::context::OverrideLocale();
  engine::Scene::Load("CantPlay", engine::LoadMode::Single, {.bindings = [&](auto& container) {
                        container.Bind(std::make_shared<app::context::CantPlay>(why));
                      }});
  const double end = engine::loop.realTime + seconds;
  RunLoop(window, [=] { return engine::loop.realTime > end; });
  engine::application.Close();
}

/// False if it could not begin, or go on, without what it has stored.
bool PlayGame(engine::Window& window, const std::string& scene, bool onlyFirstPicture) {
  engine::soundDevice.Open(engine::SoundDevice::Kind::Speakers);
  engine::SceneSetup application = app::context::ApplicationSetup();
  application.isApplication = true;
  engine::Scene::Open(application);
  engine::loop.Frame(0);
  const bool hasBegun = engine::Scene::Application() != nullptr;
  if (!hasBegun)
    engine::application.Quit();
  else if (const auto* game = minigames::framework::MiniGameCatalog::Find(scene))
    engine::Scene::Application()->container.New<Rounds>()->Play({game});
  else if (accounts::login::IsFrameScene(scene))
    engine::Scene::Load(scene);
  else
    engine::Scene::Load("ScProfile", engine::LoadMode::Single, {.bindings = [&](auto& container) {
                          if (!scene.empty())
                            container.Bind(std::make_shared<app::context::FirstScreen>(scene));
                        }});
  RunLoop(window, [=] { return onlyFirstPicture && !engine::screen.Sights().empty(); });
  engine::application.Close();
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
  return hasBegun && !app::context::endsWithoutStore;
}

}  // namespace

void Play(const std::string& chosen, bool onlyFirstPicture) {
  const auto mode = accounts::login::PresentLoginAccessMode();
  if (!mode->IsOffline()) accounts::server::ReadBackendSettings();  // fails where it has none
  const std::string scene = chosen.empty() && mode->opensFirst ? mode->defaultStartScene : chosen;
  std::optional<FolderLock> lock;
  if (!onlyFirstPicture) lock.emplace(engine::PersistentDataPath());
  engine::Window window("Multiplication", {1280, 720}, true);
  engine::Painter painter;
  engine::screen.painter = &painter;
  const engine::Finally done([] { engine::screen.painter = nullptr; });
  if (lock && lock->IsElsewhere()) {
    engine::LogWarning("The game is already open");
    return SayWhyNot(window, "Open", 10);
  }
  if (PlayGame(window, scene, onlyFirstPicture)) return;
  if (!onlyFirstPicture) SayWhyNot(window, "Unreadable", 600);
  throw engine::InvalidOperationException("The game can't start without what it has stored");
}
