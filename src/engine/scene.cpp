#include "engine/scene.h"

#include "engine/physics.h"
#include "engine/scene_catalog.h"

namespace engine {

Scene::Scene(SceneSetup setup)
    : setup(std::move(setup)), physics(std::make_unique<PhysicsWorld>()) {}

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
  // A scene that can't open replaces none. Single leaves only the application's above it.
  for (auto& above : setup.under)
    if (!above || (mode == LoadMode::Single && !above->setup.isApplication))
      throw InvalidOperationException("The scene above has closed");
  if (mode == LoadMode::Single)
    for (auto& other : std::vector(open))
      if (other->alive && !other->setup.isApplication) other->CloseNow();
  PutTogether();
  open.push_back(scene.lock());
  if (setup.isApplication) application = *this;
  WakeFrom(0);
  if (!setup.isApplication) Guarded([&] { onLoaded(*this, mode); });
  for (auto* service : container.All<IInitialize>(nullptr, false))
    Guarded([&] { service->Initialize(); });
  ticking = container.All<ITick>(nullptr, false);
  disposing = container.All<IDispose>(nullptr, false);
  lateDisposing = container.All<ILateDispose>(nullptr, false);
}

void Scene::PutTogether() {
  if (setup.under.empty() && application) setup.under.push_back(application);
  for (auto& above : setup.under)
    container.parents.emplace_back(Keep(above.Get()), &above->container);
  if (!setup.isApplication) container.Bind(*this);
  container.CopyFromAbove();
  if (setup.bindings) setup.bindings(container);
  building++;
  if (setup.build) setup.build(*this);
  building--;
  if (setup.lateBindings) setup.lateBindings(container);
  container.MakeEager();
}

void Scene::WakeFrom(size_t first) {
  const std::vector added(components.begin() + first, components.end());
  for (auto* component : added) container.Inject(*component);
  for (auto* component : added) component->WakeIfDue();
  for (auto* component : added) component->FollowSwitch();
}

void Scene::Adopt(std::shared_ptr<Object> object) {
  object->scene = scene;
  objects.push_back(std::move(object));
}

void Scene::Grow(std::shared_ptr<Object> object, Component* component) {
  if (!building)
    throw InvalidOperationException(
        "Nodes and components are added by scene functions and templates");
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
  std::exchange(ending, CancellationSource()).Cancel();
  loop.Call([] {
    while (!open.empty()) std::shared_ptr(open.back())->CloseNow();
  });
}

void Scene::CloseNow() {
  const auto self = scene.lock();
  std::erase(open, self);
  gone.Cancel();
  for (auto& object : std::vector(objects)) object->gone.Cancel();
  Flow::EndThoseOfTheGone();
  Flow::RunReady();  // their guards need the scene whole
  for (auto* service : std::views::reverse(disposing)) Guarded([&] { service->Dispose(); });
  for (auto* service : std::views::reverse(lateDisposing)) Guarded([&] { service->LateDispose(); });
  for (auto* component : components) component->Leave();
  for (auto& object : objects) object->alive = false;
  top->alive = false;
  alive = false;
  if (!setup.isApplication) Guarded([&] { onClosed(*this); });
}

void Scene::DestroyDoomed() {
  // What a hook destroys goes with the next frame.
  std::vector<Node*> nodes;
  for (auto& node : std::exchange(doomed, {}))
    if (node) nodes.push_back(node.Get());
  for (size_t i = 0; i < nodes.size(); i++)
    std::ranges::copy(nodes[i]->children, std::back_inserter(nodes));
  std::erase_if(nodes, [](auto* node) {  // some come with their parents, too
    const bool twice = node->gone.Requested();
    node->gone.Cancel();
    return twice;
  });
  for (auto* node : nodes)
    for (auto* component : node->components) component->gone.Cancel();
  if (nodes.empty()) return;
  Flow::EndThoseOfTheGone();
  Flow::RunReady();  // their guards need the neighbours whole
  for (auto* node : nodes)
    for (auto* component : node->components) component->Leave();
  for (auto* node : nodes) {
    Scene& home = node->Home();
    for (auto* component : node->components) component->alive = false;
    std::erase_if(home.components, [](auto* component) { return !component->Alive(); });
    node->Leave();
    node->alive = false;
    if (home.setup.isApplication)
      std::erase_if(home.objects, [](auto& object) { return !object->Alive(); });
  }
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
