// Nodes: the tree of things in a scene, each with a place, components and children.
#pragma once

#include "engine/component.h"
#include "engine/geometry.h"

namespace engine {

class Node final : public Object {
 public:
  std::string name;
  /// As its parent sees it.
  Vector3 position, scale{1, 1, 1};
  Quaternion rotation;
  /// From 0 to 31: cameras choose what they see by it, and bodies what they touch. A new node gets
  /// that of its parent.
  int layer = 0;

  /// A new node under this one. Like `Add`, only inside scene functions and templates.
  Node& AddChild(std::string name = "", Vector3 position = {});
  /// A new component, behind those that are here.
  template <class T, class... Args>
  T& Add(Args&&... args) {
    Finally restore([outer = std::exchange(adding, this)] { adding = outer; });
    auto component = Object::Make<T>(std::forward<Args>(args)...);
    Join(component);
    return *component;
  }

  // ---- the tree

  /// None for those at the top of a scene, whose parent is `Home().root`.
  Node* Parent() const { return parent; }
  const std::vector<Node*>& Children() const { return children; }
  /// It stays where it is in the world, or keeps its place as a parent sees it. Never into another
  /// scene.
  void SetParent(Node& to, bool staysInWorld = true);
  size_t SiblingIndex() const;
  /// The last one where the index is too large. Later siblings are drawn in front.
  void SetSiblingIndex(size_t index);
  bool IsUnder(const Node& top) const { return this == &top || (parent && parent->IsUnder(top)); }

  // ---- what is here, by class or interface, in component order

  template <class T>
  T* Find() const {
    for (auto* component : components)
      if (T* found = dynamic_cast<T*>(component)) return found;
    return nullptr;
  }
  /// The same for what must be there.
  template <class T>
  T& Need() const {
    if (T* found = Find<T>()) return *found;
    Missing(typeid(T));
  }
  template <class T>
  std::vector<T*> FindAll() const {
    std::vector<T*> all;
    for (auto* component : components)
      if (T* found = dynamic_cast<T*>(component)) all.push_back(found);
    return all;
  }
  /// Here and in all nodes below, from the top; those that are off only if asked for.
  template <class T>
  std::vector<T*> FindAllBelow(bool alsoOff = false) const {
    std::vector<T*> all;
    if (!alsoOff && !IsOn()) return all;
    all = FindAll<T>();
    for (auto* child : children)
      std::ranges::copy(child->FindAllBelow<T>(alsoOff), std::back_inserter(all));
    return all;
  }
  template <class T>
  T* FindBelow(bool alsoOff = false) const {
    const auto all = FindAllBelow<T>(alsoOff);
    return all.empty() ? nullptr : all.front();
  }
  /// Here or in the nearest node above.
  template <class T>
  T* FindAbove() const {
    T* found = Find<T>();
    return found || !parent ? found : parent->FindAbove<T>();
  }
  /// The node of this name below, "Panel/Title" by its way from here.
  Node* FindChild(std::string_view path) const;

  // ---- on and off

  /// On while all its parents are, too. Components wake when they first are.
  bool IsOn() const { return switchedOn && (!parent || parent->IsOn()); }
  bool IsSwitchedOn() const { return switchedOn; }
  /// Switching off ends the routines of all under it, but not their flows.
  void Switch(bool to);

  // ---- its place in the world

  Matrix World() const;
  Vector3 WorldPosition() const { return World().Position(); }
  void SetWorldPosition(Vector3 to);
  Quaternion WorldRotation() const;
  void SetWorldRotation(Quaternion to);
  /// Exact where no parent is turned and stretched at once.
  Vector3 WorldScale() const;

 private:
  friend class Component;
  friend class Scene;
  void Join(std::shared_ptr<Component> component);
  void Leave();
  /// Throws if it was destroyed: nothing can hang under it any more.
  void ThrowIfDestroyed() const;
  [[noreturn]] void Missing(std::type_index component) const;

  static inline Node* adding = nullptr;  // who gets the component that is being made
  Node* parent = nullptr;
  std::vector<Node*> children;
  std::vector<Component*> components;
  bool switchedOn = true;
};

/// Takes effect at the end of the frame, for all that is under the node, too.
void Destroy(Node& node);
/// The same after some seconds of game time.
Task<void> DestroyAfter(Node& node, double seconds);

}  // namespace engine
