// Scenes: one unit of life each. A scene owns its nodes, their components and the services of its
// container; they refer to each other plainly, and their memory goes together.
#pragma once

#include "engine/container.h"
#include "engine/event.h"
#include "engine/node.h"

namespace engine {

class PhysicsWorld;

/// What opens a scene, in the order in which it is used.
struct SceneSetup {
  std::string name = "";
  /// The parents of its container. Without any it hangs under the application's.
  std::vector<Ref<Scene>> under = {};
  std::function<void(Container&)> bindings = nullptr;  // the opener's
  std::function<void(Scene&)> build = nullptr;         // adds nodes, binds and wires them
  std::function<void(Container&)> lateBindings = nullptr;
  /// Which of the open ones it takes the place of, if it isn't loaded as Single.
  std::function<bool(const Scene&)> replaces = nullptr;
  /// It stays open, outlasts Single loads, and is no scene of the list.
  bool isApplication = false;
};

/// Single replaces all other scenes, but for the application's.
enum class LoadMode { Single = 0, Additive = 1 };

/// A scene on its way.
struct SceneLoad {
  CompletionSource<Ref<Scene>> opened;
  /// While this is false, the scene is ready but does not open.
  bool allowActivation = true;
  /// From 0 to 1; 0.9 while it is only held back.
  float Progress() const { return opened.Succeeded() ? 1 : allowActivation ? 0 : .9f; }
};

/// Scenes open and close at the end of a frame, one after the other, never inside a callback. A new
/// one is put together first; then those close that it replaces, the newest first; then it wakes.
/// So one that can't open leaves all others as they were, and what they store when they close can
/// be read from Awake and Initialize on, not earlier.
class Scene final : public Living {
  const std::shared_ptr<Node> top = Object::Make<Node>();

 public:
  Container container;
  /// All nodes are below it.
  Node& root = *top;
  /// For a scene function to set: what is destroyed is freed soon after, as soon as nobody holds
  /// anything that went with it. Whoever is left behind refers to it by Ref. Other scenes keep it
  /// until they close.
  bool staysOpen = false;

  explicit Scene(SceneSetup setup);
  ~Scene() override;

  /// Gives the new scene when its components are awake and its services initialised.
  static Task<Ref<Scene>> Open(SceneSetup setup, LoadMode mode = LoadMode::Additive);
  /// The same for a scene of the catalog; `setup` may bind more, but needs no `build`.
  static std::shared_ptr<SceneLoad> Load(const std::string& name, LoadMode mode = LoadMode::Single,
                                         SceneSetup setup = {});
  Task<void> Close();
  /// At the end of the program, at once: the newest first, the application's last.
  static void CloseAll();

  const std::string& Name() const { return setup.name; }
  /// The scenes that its container hangs under, the application's among them.
  const std::vector<Ref<Scene>>& Above() const { return setup.under; }
  /// Whether its container hangs under the other's, however far.
  bool IsUnder(const Scene& above) const;
  PhysicsWorld& Physics() const { return *physics; }
  Node& AddChild(std::string name = "", Vector3 position = {}) {
    return root.AddChild(std::move(name), position);
  }

  /// The open ones in the order in which they opened, without the application's.
  static std::vector<Scene*> All();
  /// The newest open scene of this name.
  static Scene* Find(std::string_view name);
  /// Also while it is still loading.
  static bool IsLoaded(std::string_view name);
  /// Where things go that belong to no scene in particular: the newest unless somebody chose one.
  static Scene* Active();
  static void SetActive(Scene& scene);
  /// For what outlives all others.
  static Scene* Application() { return application.Get(); }
  /// All components of a class or interface, in all open scenes, the application's, too; those that
  /// are on unless asked.
  template <class T>
  static std::vector<T*> FindAll(bool alsoOff = false) {
    std::vector<T*> all;
    for (auto& scene : open)
      std::ranges::copy(scene->root.FindAllBelow<T>(alsoOff), std::back_inserter(all));
    return all;
  }

  static inline Event<Scene&, LoadMode> onLoaded;
  /// Its objects are no longer alive.
  static inline Event<Scene&> onClosed;

 private:
  friend class Container;
  friend class Loop;
  friend class Node;
  friend void Destroy(Node& node);
  template <class Template>
  friend auto& Instantiate(Template&& build, Node& parent);

  static void FixedUpdateAll();
  static void UpdateAll();
  static void LateUpdateAll() { CallAll(Component::Stage::Started, &Component::LateUpdate); }
  /// Every hook is a callback of its own.
  static void CallAll(Component::Stage stage, void (Component::*hook)());
  static void DestroyDoomed();
  static Task<void> Bring(std::shared_ptr<SceneLoad> load, SceneSetup setup, LoadMode mode);

  void OpenNow(LoadMode mode);
  std::vector<std::shared_ptr<Scene>> ReplacedBy(LoadMode mode) const;
  void PutTogether();
  void CloseNow();
  void Adopt(std::shared_ptr<Object> object);
  /// For nodes and components: they only come while something is being built.
  void Grow(const Node& at, std::shared_ptr<Object> object, Component* component = nullptr);
  /// First all are injected, then they wake: they may need each other in any order.
  void InjectFrom(size_t first);
  void WakeFrom(size_t first);
  void ForgetDestroyed();
  void FreeDestroyed();
  static void FollowSwitch(Node& top);

  static inline std::vector<std::shared_ptr<Scene>> open;  // the application's, too
  static inline std::vector<std::string> loading;
  static inline std::vector<Ref<Node>> doomed;
  static inline Ref<Scene> application, active;
  static inline CancellationSource ending;  // of the program, for scenes that are on their way

  SceneSetup setup;
  const std::unique_ptr<PhysicsWorld> physics;
  std::vector<std::shared_ptr<Object>> objects;  // also destroyed ones: others may still read them
  /// Those of a scene that stays open, by the frame in which they went.
  std::vector<std::vector<std::shared_ptr<Object>>> destroyed;
  std::vector<Component*> components;  // those that live, in the order they were made
  std::vector<IInitialize*> initializing;
  std::vector<ITick*> ticking;
  std::vector<IDispose*> disposing;
  std::vector<ILateDispose*> lateDisposing;
  int building = 0;  // scene functions and templates that are running
};

/// Runs a template function, `Thing& BuildThing(Node& parent)`, which adds to the parent. When this
/// returns, all that it added is injected and, if the parent is on, awake. Start comes later.
template <class Template>
auto& Instantiate(Template&& build, Node& parent) {
  Scene& scene = parent.Home();
  const size_t first = scene.components.size();
  auto* made = [&] {
    Finally built([&] { scene.building--; });
    scene.building++;
    return &build(parent);
  }();
  if (!scene.building) {  // otherwise whatever is around this one does it
    scene.InjectFrom(first);
    scene.WakeFrom(first);
  }
  return *made;
}

}  // namespace engine
