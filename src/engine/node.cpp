#include "engine/node.h"

#include "engine/scene.h"
#include "engine/type_name.h"

namespace engine {

Node& Node::AddChild(std::string name, Vector3 position) {
  auto child = Object::Make<Node>();
  child->name = std::move(name);
  child->position = position;
  child->layer = layer;
  child->parent = this;
  Home().Grow(*this, child);
  children.push_back(child.get());
  return *child;
}

void Node::Join(std::shared_ptr<Component> component) {
  Home().Grow(*this, component, component.get());
  components.push_back(component.get());
}

void Node::SetParent(Node& to, bool staysInWorld) {
  if (to.IsUnder(*this)) throw InvalidOperationException("A node can't go under itself");
  if (&to.Home() != &Home())
    throw InvalidOperationException("\"" + name + "\" lives in the scene " + Home().Name() +
                                    " and can't move to " + to.Home().Name());
  ThrowIfDestroyed();
  to.ThrowIfDestroyed();
  const Vector3 place = WorldPosition(), size = WorldScale();
  const Quaternion turn = WorldRotation();
  std::erase(parent->children, this);
  parent = &to;
  to.children.push_back(this);
  if (staysInWorld) {
    SetWorldPosition(place);
    SetWorldRotation(turn);
    const Vector3 outer = to.WorldScale();
    auto share = [](float size, float outer) { return outer == 0 ? 0 : size / outer; };
    scale = {share(size.x, outer.x), share(size.y, outer.y), share(size.z, outer.z)};
  }
  Scene::FollowSwitch(*this);
}

size_t Node::SiblingIndex() const {
  const auto& siblings = There(parent).children;
  return std::ranges::find(siblings, this) - siblings.begin();
}

void Node::SetSiblingIndex(size_t index) {
  auto& siblings = There(parent).children;
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + std::min(index, siblings.size()), this);
}

Node* Node::FindChild(std::string_view path) const {
  const size_t slash = path.find('/');
  for (auto* child : children)
    if (child->name == path.substr(0, slash))
      return slash == std::string_view::npos ? child : child->FindChild(path.substr(slash + 1));
  return nullptr;
}

void Node::Switch(bool to) {
  if (std::exchange(switchedOn, to) != to) Scene::FollowSwitch(*this);
}

Matrix Node::World() const {
  const Matrix own = Matrix::Placed(position, rotation, scale);
  return parent ? parent->World() * own : own;
}

void Node::SetWorldPosition(Vector3 to) {
  position = parent ? parent->World().Inverse().Apply(to) : to;
}

Quaternion Node::WorldRotation() const {
  return parent ? parent->WorldRotation() * rotation : rotation;
}

void Node::SetWorldRotation(Quaternion to) {
  rotation = parent ? parent->WorldRotation().Inverse() * to : to;
}

Vector3 Node::WorldScale() const { return parent ? parent->WorldScale().Scaled(scale) : scale; }

void Node::Leave() {
  if (parent) std::erase(parent->children, this);
  parent = nullptr;
}

void Node::ThrowIfDestroyed() const {
  if (gone.Requested())
    throw InvalidOperationException("\"" + name + "\" in the scene " + Home().Name() +
                                    " was destroyed");
}

void Node::Missing(std::type_index component) const {
  throw InvalidOperationException("\"" + name + "\" has no " + FullName(component));
}

void Destroy(Node& node) { Scene::doomed.push_back(node); }

Task<void> DestroyAfter(Node& node, double seconds) {
  co_await Delay(seconds);
  Destroy(node);
}

}  // namespace engine
