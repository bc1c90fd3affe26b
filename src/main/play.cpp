#include "main/play.h"

#include <malloc.h>

#include <chrono>
#include <ctime>
#include <thread>

#include "accounts/accessibility/speech_dispatcher.h"
#include "accounts/server/backend_settings.h"
#include "accounts/session/login_access_mode.h"
#include "app/start_locale.h"
#include "context/application_context.h"
#include "context/cant_play.h"
#include "context/data_storages.h"
#include "context/profile_context.h"
#include "engine/application.h"
#include "engine/files.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/sound.h"
#include "engine/window.h"
#include "family/frame/scenes.h"
#include "family/frame/wumba_family_installer.h"
#include "main/folder_lock.h"
#include "main/rounds.h"
#include "minigames/framework/mini_game.h"

namespace {

/// Goes on while a laptop sleeps, where the library's steady clock stands still.
struct Clock {
  using duration = std::chrono::nanoseconds;
  using rep = duration::rep;
  using period = duration::period;
  using time_point = std::chrono::time_point<Clock>;
  static constexpr bool is_steady = true;

  static time_point now() {
    timespec time{};
    clock_gettime(CLOCK_BOOTTIME, &time);
    return time_point(std::chrono::seconds(time.tv_sec) + std::chrono::nanoseconds(time.tv_nsec));
  }
};

}  // namespace

void RunLoop(engine::Window& window, const std::function<bool()>& hasSeenEnough) {
  constexpr std::chrono::microseconds frame(16'667), patience(300'000);
  constexpr double pause = .04;  // between two frames on a screen on which nothing moves
  auto changed = Clock::now();
  for (auto last = changed; !engine::application.IsQuitting(); window.ReadEvents()) {
    const bool isAway = engine::application.IsAway();
    if (isAway) window.Wait(1);
    const auto now = Clock::now();
    const double seconds = std::chrono::duration<double>(now - std::exchange(last, now)).count();
    if (isAway) {  // the game stands still, but whoever comes back asks how long it was
      engine::loop.realTime += seconds;
      continue;
    }
    engine::loop.Frame(seconds);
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
  app::OverrideLocale();
  engine::Scene::Load("CantPlay", engine::LoadMode::Single, {.bindings = [&](auto& container) {
                        container.Bind(std::make_shared<context::CantPlay>(why));
                      }});
  const double end = engine::loop.unscaledTime + seconds;
  RunLoop(window, [=] { return engine::loop.unscaledTime > end; });
  engine::application.Close();
}

/// A screen of the family's frame, or any other as whoever played last.
void OpenInFamily(const std::string& scene) {
  using engine::Scene;
  const bool isFrame = family::frame::IsFrameScene(scene);
  const bool isAround = !accounts::session::PresentLoginAccessMode()->opensFirst;
  if (!family::frame::BeginsFrame(scene) && (isFrame || isAround)) family::frame::InstallFamily();
  if (isFrame) return void(Scene::Load(scene));
  Scene::Load("ScProfile", engine::LoadMode::Single, {.bindings = [&](auto& container) {
                container.Bind(std::make_shared<context::FirstScreen>(scene));
              }});
}

/// False if it could not begin, or go on, without what it has stored.
bool PlayGame(engine::Window& window, const std::string& scene,
              const std::function<bool()>& hasSeenEnough) {
  engine::soundDevice.Open(engine::SoundDevice::Kind::Speakers);
  engine::SceneSetup application = context::ApplicationSetup();
  application.isApplication = true;
  application.bindings = [bind = application.bindings](engine::Container& container) {
    container.Bind<accounts::accessibility::IVoice>(
        std::make_shared<accounts::accessibility::SpeechDispatcher>());
    bind(container);
  };
  engine::Scene::Open(application);
  engine::loop.Frame(0);
  const bool hasBegun = engine::Scene::Application() != nullptr;
  if (!hasBegun)
    engine::application.Quit();
  else if (const auto* game = minigames::framework::MiniGameCatalog::Find(scene))
    engine::Scene::Application()->container.New<Rounds>()->Play({game});
  else if (accounts::session::IsFrameScene(scene))
    engine::Scene::Load(scene);
  else
    OpenInFamily(scene);
  RunLoop(window, [&] { return hasSeenEnough && hasSeenEnough(); });
  engine::application.Close();
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
  return hasBegun && !context::endsWithoutStore;
}

}  // namespace

void Play(const std::string& chosen, const std::function<bool()>& hasSeenEnough) {
  mallopt(M_MMAP_THRESHOLD, 1 << 17);  // forgotten pictures go back to the system
  const auto mode = accounts::session::PresentLoginAccessMode();
  if (!mode->IsOffline()) accounts::server::ReadBackendSettings();  // fails where it has none
  const std::string first = mode->opensFirst ? mode->defaultStartScene : "WumbaFamilyIntro";
  const std::string scene = chosen.empty() ? first : chosen;
  std::optional<FolderLock> lock;
  if (!hasSeenEnough) lock.emplace(engine::PersistentDataPath(), std::chrono::seconds(2));
  engine::Window window("Multiplication", {1280, 720}, true);
  engine::Painter painter;
  engine::screen.painter = &painter;
  const engine::Finally done([] { engine::screen.painter = nullptr; });
  if (lock && lock->IsElsewhere()) {
    engine::LogWarning("The game is already open");
    return SayWhyNot(window, "Open", 10);
  }
  if (PlayGame(window, scene, hasSeenEnough)) return;
  if (!hasSeenEnough) SayWhyNot(window, "Unreadable", 600);
  throw engine::InvalidOperationException("The game can't start without what it has stored");
}
