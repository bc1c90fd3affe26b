#include "main/play.h"

#include <chrono>
#include <thread>

#include "app/context/application_context.h"
#include "app/context/profile_context.h"
#include "engine/application.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "engine/sound.h"
#include "engine/window.h"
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

void Play(const std::string& scene, bool onlyFirstPicture) {
  engine::Window window("Multiplication", {1280, 720}, true);
  engine::Painter painter;
  engine::screen.painter = &painter;
  engine::soundDevice.Open(engine::SoundDevice::Kind::Speakers);
  engine::SceneSetup application = app::context::ApplicationSetup();
  application.isApplication = true;
  engine::Scene::Open(application);
  engine::loop.Frame(0);
  if (!engine::Scene::Application())
    throw engine::InvalidOperationException("The game can't start without what it has stored");
  if (const auto* game = minigames::framework::MiniGameCatalog::Find(scene))
    engine::Scene::Application()->container.New<Rounds>()->Play({game});
  else
    engine::Scene::Load("ScProfile", engine::LoadMode::Single, {.bindings = [&](auto& container) {
                          if (!scene.empty())
                            container.Bind(std::make_shared<app::context::FirstScreen>(scene));
                        }});
  RunLoop(window, [=] { return onlyFirstPicture && !engine::screen.Sights().empty(); });
  engine::application.Close();
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
  engine::screen.painter = nullptr;
}
