// Plays a scene without a window, on a clock of its own and with a finger: for tests, pictures and
// measurements.
//
//   Rehearsal rehearsal("Counter");
//   rehearsal.Tap("Button");
//   EXPECT_EQ(rehearsal.Get<Label>("Number").text, "1");
#pragma once

#include "engine/log.h"
#include "engine/random.h"
#include "engine/scene.h"
#include "engine/type_name.h"

namespace engine {

class Rehearsal {
 public:
  static constexpr double frame = 1 / 60.;

  /// Opens the scene under the application's container, as the program does. The same seed makes
  /// the same play.
  explicit Rehearsal(const std::string& scene, SceneSetup setup = {}, int seed = 1);
  /// For a scene that isn't in the catalog.
  explicit Rehearsal(SceneSetup setup, int seed = 1);
  /// Closes everything. A flow that is left behind is a fault.
  ~Rehearsal();
  Rehearsal(const Rehearsal&) = delete;

  /// The one that it opened, or the newest once that has closed.
  Scene& GetScene() const { return scene ? *scene : *Scene::Active(); }
  /// From now on the newest scene is meant, also while the first one stays.
  void FollowNewest() { scene = {}; }
  /// The node of this name, wherever it is in the scene.
  Node& Find(std::string_view name) const;
  /// Its component, or without a name the first of this class in the scene.
  template <class T>
  T& Get(std::string_view name = "") const {
    T* found = (name.empty() ? GetScene().root : Find(name)).FindBelow<T>(true);
    if (!found) throw ArgumentException("The scene has no " + ShortName(typeid(T)));
    return *found;
  }

  /// Called after each frame. What it throws leaves whoever plays in the middle of it.
  std::function<void()> onFrame;
  void Frames(int count);
  void Seconds(double seconds);
  /// False if it hasn't come true within so many seconds.
  bool Until(const std::function<bool()>& condition, double seconds = 60);

  /// Where a node is on the screen, in pixels from the lower left corner.
  Vector2 PixelOf(const Node& node) const;
  void Tap(std::string_view node) { Tap(Find(node)); }
  void Tap(const Node& node) { Tap(PixelOf(node)); }
  void Tap(Vector2 pixel);
  void Drag(Vector2 from, Vector2 to, double seconds = .3);
  void PressBack();

  /// Plays as a child does who takes its time: it thinks for 2 to 4 seconds before each step, and
  /// its hand needs half a second from one place to another. Otherwise nothing waits.
  bool takesTime = false;
  /// Whoever plays a game says with it where a step begins. Then the hand is where it touches next.
  void Think();

  /// What was logged since the last call. Errors that nobody took by then are faults.
  std::vector<LogEntry> TakeLog() { return std::exchange(log, {}); }

  /// Set by the program: what opens the application's scene, and what happens with faults.
  static inline std::function<SceneSetup()> applicationSetup = [] { return SceneSetup(); };
  static inline std::function<void(std::string)> onFault = [](auto) {};

 private:
  void Run(const Task<Ref<Scene>>& opening);
  void MoveHand(Vector2 pixel);

  Ref<Scene> scene;
  Random thoughts;              // their length changes nothing that the game draws
  std::optional<Vector2> hand;  // where it touched last, unless it has moved on
  std::vector<LogEntry> log;
  const std::shared_ptr<Living> ear = std::make_shared<Living>();
};

}  // namespace engine
