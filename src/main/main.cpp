// The program: plays, or draws pictures and measures for those who build it.
#include <chrono>
#include <iostream>
#include <thread>

#include "app/context/application_context.h"
#include "engine/application.h"
#include "engine/errors.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "engine/sound.h"
#include "engine/window.h"
#include "main/bench.h"
#include "main/rounds.h"
#include "main/scenes.h"
#include "main/shot.h"
#include "minigames/wear_mask/wear_mask_activity.h"

namespace {

constexpr char usage[] = R"(./play [SCENE]
  starts the game, or opens one of its scenes)";

/// Sixty frames a second; a picture that hasn't changed isn't shown again.
void RunLoop(engine::Window& window) {
  using Clock = std::chrono::steady_clock;
  constexpr auto frame = std::chrono::microseconds(16'667);
  for (auto last = Clock::now(); !engine::application.IsQuitting(); window.ReadEvents()) {
    if (engine::application.IsAway()) {
      engine::soundDevice.Pause(true);
      window.Wait();
      engine::soundDevice.Pause(false);
      last = Clock::now();
      continue;
    }
    const auto now = Clock::now();
    engine::loop.Frame(std::chrono::duration<double>(now - std::exchange(last, now)).count());
    if (engine::screen.HasChanged()) window.Show();
    std::this_thread::sleep_until(now + frame);
  }
}

void Play(const std::string& name) {
  engine::Window window("Multiplication", {1280, 720}, true);
  engine::Painter painter;
  engine::screen.painter = &painter;
  engine::soundDevice.Open(engine::SoundDevice::Kind::Speakers);
  engine::SceneSetup application = app::context::ApplicationSetup();
  application.isApplication = true;
  engine::Scene::Open(application);
  engine::loop.Frame(0);
  auto& rounds = *engine::Scene::Application()->container.New<Rounds>();
  if (name.empty())
    rounds.Play(minigames::wear_mask::WearMaskActivity());
  else
    engine::Scene::Load(name);
  RunLoop(window);
  engine::application.Close();
  engine::soundDevice.Open(engine::SoundDevice::Kind::None);
  engine::screen.painter = nullptr;
}

void Run(std::vector<std::string> arguments) {
  const std::string first = arguments.empty() ? "" : arguments.front();
  if (first == "--help") return void(std::cout << usage << "\n");
  if (first == "--bench") return Bench();
  if (first == "--shot") return Shoot({arguments.begin() + 1, arguments.end()});
  if (first.starts_with("-") || arguments.size() > 1)
    throw engine::ArgumentException("Can't read this: see ./play --help");
  Play(first);
}

}  // namespace

int main(int count, char** arguments) {
  RegisterScenes();
  engine::Rehearsal::applicationSetup = app::context::ApplicationSetup;
  try {
    Run({arguments + 1, arguments + count});
  } catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
  }
}
