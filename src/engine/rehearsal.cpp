#include "engine/rehearsal.h"

#include "engine/application.h"
#include "engine/camera.h"
#include "engine/pointers.h"
#include "engine/random.h"
#include "engine/scene_catalog.h"

namespace engine {
namespace {

bool IsFault(const LogEntry& entry) {
  return entry.type != LogType::Log && entry.type != LogType::Warning;
}

constexpr double handTime = .5;  // seconds from one place to another

SceneSetup Named(const std::string& scene, SceneSetup setup) {
  setup.name = scene;
  setup.build = SceneCatalog::Find(scene);
  return setup;
}

}  // namespace

Rehearsal::Rehearsal(const std::string& scene, SceneSetup setup, int seed)
    : Rehearsal(Named(scene, std::move(setup)), seed) {}

Rehearsal::Rehearsal(SceneSetup setup, int seed) {
  loop = Loop();
  input.Reset();
  pointers = Pointers();
  random.Seed(seed);
  randomScenery.Seed(seed);
  thoughts.Seed(seed);
  OnLog().Add(ear.get(), [this](const LogEntry& entry) { log.push_back(entry); });
  SceneSetup above = applicationSetup();
  above.isApplication = true;
  Run(Scene::Open(std::move(above)));
  // What the program says when it begins is no part of the play.
  std::erase_if(log, [](auto& entry) { return !IsFault(entry); });
  Run(Scene::Open(std::move(setup)));
}

void Rehearsal::Run(const Task<Ref<Scene>>& opening) {
  Frames(1);
  scene = opening.Get();
}

Rehearsal::~Rehearsal() {
  application.Close();
  loop.Frame(0);
  static size_t lastLeft = 0;  // whoever comes later isn't blamed for it
  for (auto& [number, flow] : Flow::Running())
    if (number > lastLeft) {
      lastLeft = number;
      onFault(std::string("A flow is left behind: ") + flow->name);
    }
  for (auto& entry : log)
    if (IsFault(entry)) onFault("Nobody expected: " + entry.text);
}

Node& Rehearsal::Find(std::string_view name) const {
  std::vector<Node*> nodes{&GetScene().root};
  for (size_t i = 0; i < nodes.size(); i++) {
    if (nodes[i]->name == name) return *nodes[i];
    std::ranges::copy(nodes[i]->Children(), std::back_inserter(nodes));
  }
  throw ArgumentException("The scene has no node \"" + std::string(name) + "\"");
}

void Rehearsal::Frames(int count) {
  while (count-- > 0) {
    loop.Frame(frame);
    if (onFrame) onFrame();
  }
}

void Rehearsal::Seconds(double seconds) { Frames(std::lround(seconds / frame)); }

bool Rehearsal::Until(const std::function<bool()>& condition, double seconds) {
  for (double end = loop.realTime + seconds; !condition(); Frames(1))
    if (loop.realTime > end) return false;
  return true;
}

Vector2 Rehearsal::PixelOf(const Node& node) const {
  return Camera::MainView().WorldToScreen(node.WorldPosition()).Flat();
}

void Rehearsal::Think() {
  if (!takesTime) return;
  Seconds(thoughts.Float(2, 4) + handTime);
  hand.reset();
}

void Rehearsal::MoveHand(Vector2 pixel) {
  constexpr float near = 240;  // pixels: as far as a flick goes
  if (takesTime && hand && (pixel - *hand).Length() > near) Seconds(handTime);
  hand = pixel;
}

void Rehearsal::Tap(Vector2 pixel) {
  MoveHand(pixel);
  input.Press(pixel);
  Seconds(.1);
  input.Release(pixel);
  Frames(1);
}

void Rehearsal::Drag(Vector2 from, Vector2 to, double seconds) {
  MoveHand(from);
  input.Press(from);
  Frames(1);
  const int steps = std::max<int>(1, std::lround(seconds / frame));
  for (int step = 1; step <= steps; step++) {
    input.Move(Mix(from, to, float(step) / steps));
    Frames(1);
  }
  input.Release(to);
  hand = to;
  Frames(1);
}

void Rehearsal::PressBack() {
  input.PressKey(Key::Back);
  Frames(1);
  input.ReleaseKey(Key::Back);
  Frames(1);
}

}  // namespace engine
