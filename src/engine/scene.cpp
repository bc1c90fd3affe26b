#include "engine/scene.h"

#include "engine/physics.h"
#include "engine/scene_catalog.h"
#include "engine/upright.h"

namespace engine {

Scene::Scene(SceneSetup setup)
    : staysOpen(setup.isApplication),
      setup(std::move(setup)),
      physics(std::make_unique<PhysicsWorld>()) {}

Scene::~Scene() = default;

// ---------------------------------------------------------------- opening

Task<Ref<Scene>> Scene::Open(SceneSetup setup, LoadMode mode) {
  co_await Until([] { return true; }, ending, loop.opening);
  const auto scene = std::make_shared<Scene>(std::move(setup));
  scene->OpenNow(mode);
  co_return *scene;
}

std::shared_ptr<SceneLoad> Scene::Load(const std::string& name, LoadMode mode, SceneSetup setup) {
  setup.name = name;
  if (!setup.build) setup.build = SceneCatalog::Find(name);
  const auto load = std::make_shared<SceneLoad>();
  Bring(load, std::move(setup), mode);
  return load;
}

Task<void> Scene::Bring(std::shared_ptr<SceneLoad> load, SceneSetup setup, LoadMode mode) {
  const std::string name = setup.name;
  loading.push_back(name);
  Finally arrived([&] {
    loading.erase(std::ranges::find(loading, name));
    load->opened.Cancel();  // unless it has opened or failed
  });
  co_await Until([load] { return load->allowActivation; }, ending);
  const auto scene = co_await Outcome(Open(std::move(setup), mode));
  if (scene.Succeeded())
    load->opened.Complete(scene.Get());
  else
    load->opened.Fail(scene.result->error);
}

void Scene::OpenNow(LoadMode mode) {
  scene = std::static_pointer_cast<Scene>(shared_from_this());
  top->scene = scene;
  container.scene = this;
  const auto replaced = ReplacedBy(mode);
  try {
    for (auto& above : setup.under)
      if (!above || std::ranges::find(replaced, Keep(above.Get())) != replaced.end())
        throw InvalidOperationException("The scene above has closed");
    PutTogether();
  } catch (...) {
    CloseNow();
    throw;
  }
  for (auto& other : replaced) other->CloseNow();
  open.push_back(scene.lock());
  if (setup.isApplication) application = *this;
  WakeFrom(0);
  if (!setup.isApplication) Guarded([&] { onLoaded(*this, mode); });
  for (auto* service : initializing) Guarded([&] { service->Initialize(); });
}

std::vector<std::shared_ptr<Scene>> Scene::ReplacedBy(LoadMode mode) const {
  std::vector<std::shared_ptr<Scene>> replaced(open.rbegin(), open.rend());
  std::erase_if(replaced, [&](auto& other) {
    if (other->setup.isApplication) return true;
    return mode != LoadMode::Single && !(setup.replaces && setup.replaces(*other));
  });
  return replaced;
}

/// All that can fail for want of something is done here.
void Scene::PutTogether() {
  const Building now(*this);
  if (setup.under.empty() && application) setup.under.push_back(application);
  for (auto& above : setup.under)
    container.parents.emplace_back(Keep(above.Get()), &above->container);
  if (!setup.isApplication) container.Bind(*this);
  container.CopyFromAbove();
  if (setup.bindings) setup.bindings(container);
  building++;
  if (setup.build) setup.build(*this);
  if (setup.lateBindings) setup.lateBindings(container);
  container.MakeEager();
  initializing = container.All<IInitialize>(nullptr, false);
  ticking = container.All<ITick>(nullptr, false);
  disposing = container.All<IDispose>(nullptr, false);
  lateDisposing = container.All<ILateDispose>(nullptr, false);
  InjectFrom(0);
  building--;
}

void Scene::InjectFrom(size_t first) {
  // Whatever is made for them may add more.
  for (size_t i = first; i < components.size(); i++) container.Inject(*components[i]);
}

void Scene::WakeFrom(size_t first) {
  const std::vector added(components.begin() + first, components.end());
  for (auto* component : added) component->WakeIfDue();
  for (auto* component : added) component->FollowSwitch();
}

void Scene::Adopt(std::shared_ptr<Object> object) {
  object->scene = scene;
  if (gone.Requested()) object->gone.Cancel();
  objects.push_back(std::move(object));
}

void Scene::Grow(const Node& at, std::shared_ptr<Object> object, Component* component) {
  if (!building)
    throw InvalidOperationException(
        "Nodes and components are added by scene functions and templates");
  at.ThrowIfDestroyed();
  Adopt(std::move(object));
  if (component) components.push_back(component);
}

// ---------------------------------------------------------------- closing

Task<void> Scene::Close() {
  co_await OutliveScene();
  co_await Until([] { return true; }, {}, loop.closing);
  if (alive) CloseNow();
}

void Scene::CloseAll() {
  ending.Cancel();
  loop.Call([] {
    while (!open.empty()) std::shared_ptr(open.back())->CloseNow();
  });
  ending = {};
}

/// Also for one that failed to open.
void Scene::CloseNow() {
  const auto self = scene.lock();
  const bool wasOpen = std::erase(open, self) > 0;
  if (active.Get() == this) active = {};
  gone.Cancel();
  top->gone.Cancel();
  for (auto& object : std::vector(objects)) object->gone.Cancel();
  Flow::EndThoseOfTheGone();
  Flow::RunReady();  // their guards need the scene whole
  if (wasOpen) {
    for (auto* service : std::views::reverse(disposing)) Guarded([&] { service->Dispose(); });
    for (auto* service : std::views::reverse(lateDisposing))
      Guarded([&] { service->LateDispose(); });
  }
  for (auto* component : components) component->Leave();
  for (auto& object : objects) object->alive = false;
  top->alive = false;
  alive = false;
  if (wasOpen && !setup.isApplication) Guarded([&] { onClosed(*this); });
}

void Scene::DestroyDoomed() {
  for (auto& scene : open) scene->FreeDestroyed();
  // What a hook destroys goes with the next frame.
  std::vector<Node*> nodes;
  auto doom = [&](Node& node) {
    if (node.gone.Requested()) return;  // it came with its parent, too
    node.gone.Cancel();
    nodes.push_back(&node);
  };
  for (auto& node : std::exchange(doomed, {}))
    if (node) doom(*node);
  for (size_t i = 0; i < nodes.size(); i++)
    for (auto* child : std::vector(nodes[i]->children)) doom(*child);
  if (nodes.empty()) return;
  for (auto* node : nodes)
    for (auto* component : node->components) component->gone.Cancel();
  Flow::EndThoseOfTheGone();
  Flow::RunReady();  // their guards need the neighbours whole
  for (auto* node : nodes)
    for (auto* component : node->components) component->Leave();
  std::set<Scene*> homes;
  for (auto* node : nodes) {
    for (auto* component : node->components) component->alive = false;
    node->Leave();
    node->alive = false;
    homes.insert(&node->Home());
  }
  for (auto* home : homes) home->ForgetDestroyed();
}

void Scene::ForgetDestroyed() {
  auto isAlive = [](auto* thing) { return !LivingIn(*thing) || LivingIn(*thing)->Alive(); };
  std::erase_if(components, std::not_fn(isAlive));
  std::erase_if(ticking, std::not_fn(isAlive));
  if (!staysOpen) return;
  const auto gone = std::ranges::stable_partition(objects, &Object::Alive);
  destroyed.emplace_back(std::move_iterator(gone.begin()), std::move_iterator(gone.end()));
  objects.erase(gone.begin(), gone.end());
}

/// What went together refers to each other plainly, so it is also freed together.
void Scene::FreeDestroyed() {
  auto isFree = [&](auto& object) { return object.use_count() == 1 && !container.Binds(*object); };
  std::erase_if(destroyed, [&](auto& together) { return std::ranges::all_of(together, isFree); });
}

// ---------------------------------------------------------------- running

void Scene::FixedUpdateAll() {
  CallAll(Component::Stage::Started, &Component::FixedUpdate);
  for (auto& scene : std::vector(open)) Guarded([&] { scene->physics->Step(); });
}

void Scene::UpdateAll() {
  CallAll(Component::Stage::Awake, &Component::Start);
  CallAll(Component::Stage::Started, &Component::Update);
  for (auto& scene : std::vector(open))
    for (auto* service : scene->ticking) loop.Call([&] { service->Tick(); });
}

void Scene::CallAll(Component::Stage stage, void (Component::*hook)()) {
  for (auto& scene : std::vector(open))
    for (size_t i = 0; i < scene->components.size(); i++) {  // a hook may add more
      Component& component = *scene->components[i];
      if (component.stage != stage || !component.on) continue;
      component.stage = Component::Stage::Started;
      loop.Call([&] { (component.*hook)(); });
    }
}

void Scene::FollowSwitch(Node& top) {
  const auto below = top.FindAllBelow<Component>(true);
  for (auto* component : below) component->WakeIfDue();
  for (auto* component : below) component->FollowSwitch();
}

// ---------------------------------------------------------------- finding

bool Scene::IsUnder(const Scene& above) const {
  const auto all = container.Ancestors();
  return std::ranges::find(all, &above.container) != all.end();
}

std::vector<Scene*> Scene::All() {
  std::vector<Scene*> all;
  for (auto& scene : open)
    if (!scene->setup.isApplication) all.push_back(scene.get());
  return all;
}

Scene* Scene::Find(std::string_view name) {
  for (auto* scene : std::views::reverse(All()))
    if (scene->Name() == name) return scene;
  return nullptr;
}

bool Scene::IsLoaded(std::string_view name) {
  return Find(name) || std::ranges::find(loading, name) != loading.end();
}

Scene* Scene::Active() {
  if (active) return active.Get();
  const auto all = All();
  return all.empty() ? nullptr : all.back();
}

void Scene::SetActive(Scene& scene) { active = scene; }

}  // namespace engine
