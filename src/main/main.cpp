// The program: plays, or draws pictures and measures for those who build it.
#include <SDL2/SDL.h>

#include <iostream>

#include "app/context/application_context.h"
#include "engine/application.h"
#include "engine/errors.h"
#include "engine/rehearsal.h"
#include "engine/screen.h"
#include "engine/window.h"
#include "main/scenes.h"
#include "main/shot.h"

namespace {

constexpr char usage[] = R"(./play [SCENE]
  starts the game, or opens one of its scenes)";

void Play(const std::string& name) {
  engine::Window window("Multiplication", {1280, 720}, true);
  engine::Painter painter;
  engine::screen.painter = &painter;
  engine::SceneSetup above = app::context::ApplicationSetup();
  above.isApplication = true;
  engine::Scene::Open(above);
  engine::Scene::Load(name);
  for (Uint64 last = SDL_GetPerformanceCounter(); !engine::application.IsQuitting();) {
    window.ReadEvents();
    const Uint64 now = SDL_GetPerformanceCounter();
    engine::loop.Frame(double(now - std::exchange(last, now)) / SDL_GetPerformanceFrequency());
    window.Show();
  }
  engine::application.Close();
}

void Run(std::vector<std::string> arguments) {
  const std::string first = arguments.empty() ? "" : arguments.front();
  if (first == "--help") return void(std::cout << usage << "\n");
  if (first == "--shot") return Shoot({arguments.begin() + 1, arguments.end()});
  if (first.starts_with("-") || arguments.size() > 1)
    throw engine::ArgumentException("Can't read this: see ./play --help");
  Play(first.empty() ? "Counter" : first);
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
