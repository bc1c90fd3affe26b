// Assets: named things that are written in code as tables, one object each for the whole run,
// compared by identity. An entity is an asset that is put together from components.
#pragma once

#include <functional>
#include <set>
#include <vector>

#include "engine/errors.h"
#include "engine/object.h"
#include "engine/type_name.h"

namespace app {

struct Asset : engine::Object {
  std::string name;
};

struct IEntityComponent {
  virtual ~IEntityComponent() = default;
};

struct ScriptableEntityComponent : Asset, IEntityComponent {
  /// A class whose entities hold one of it at most says so: `static constexpr bool isSingle =
  /// true;`
  static constexpr bool isSingle = false;
};

struct IEntity {
  using Test = std::function<bool(const ScriptableEntityComponent&)>;

  virtual ~IEntity() = default;
  /// Unique among those that live; nothing stores it.
  virtual size_t Index() const = 0;
  virtual std::type_index ComponentBaseType() const = 0;
  /// The first that passes, in the list's order.
  virtual ScriptableEntityComponent* FindComponent(const Test& test) const = 0;
  virtual void RemoveComponents(const Test& test, bool onlyFirst) = 0;
};

/// Its components are of one class and its subclasses. Queries name a class or an interface.
template <std::derived_from<ScriptableEntityComponent> Base>
class ScriptableEntity : public Asset, public IEntity {
 public:
  size_t Index() const override { return reinterpret_cast<size_t>(this); }
  std::type_index ComponentBaseType() const override { return typeid(Base); }

  template <class T>
  T* GetComponent() const {
    return dynamic_cast<T*>(FindComponent(Is<T>));
  }
  const std::vector<std::shared_ptr<Base>>& GetComponents() const { return components; }
  template <class T>
  std::vector<T*> GetComponents() const {
    std::vector<T*> all;
    for (auto& component : components)
      if (auto* found = dynamic_cast<T*>(component.get())) all.push_back(found);
    return all;
  }

  template <std::derived_from<Base> T>
  T& AddComponent() {
    static_assert(!std::is_same_v<T, ScriptableEntityComponent>, "the base class is no component");
    if (T::isSingle && GetComponent<T>())
      throw engine::ArgumentException("Multiple components of type " +
                                      engine::ShortName(typeid(T)) + " are not allowed");
    auto component = engine::Object::Make<T>();
    components.push_back(component);
    return *component;
  }
  /// The first; later ones stay.
  template <class T>
  void RemoveComponent() {
    RemoveComponents(Is<T>, true);
  }
  template <class T>
  void RemoveComponents() {
    RemoveComponents(Is<T>, false);
  }

  ScriptableEntityComponent* FindComponent(const Test& test) const override {
    for (auto& component : components)
      if (test(*component)) return component.get();
    return nullptr;
  }
  void RemoveComponents(const Test& test, bool onlyFirst) override {
    bool goesOn = true;
    std::erase_if(components, [&](auto& component) {
      const bool goes = goesOn && test(*component);
      if (goes && onlyFirst) goesOn = false;
      return goes;
    });
  }

 private:
  template <class T>
  static bool Is(const ScriptableEntityComponent& component) {
    return dynamic_cast<const T*>(&component) != nullptr;
  }
  std::vector<std::shared_ptr<Base>> components;
};

/// Takes any component.
using Entity = ScriptableEntity<ScriptableEntityComponent>;

/// A list of assets without repeats.
template <std::derived_from<Asset> T>
class AssetCollection : public Asset {
 public:
  bool isReadOnly = false;  // for editors; it locks nothing

  size_t Count() const { return items.size(); }
  bool Contains(const T& item) const {
    return std::ranges::any_of(items, [&](auto& known) { return known.get() == &item; });
  }
  void Add(std::shared_ptr<T> item) {
    if (Contains(*item))
      throw engine::ArgumentException("Item " + item->name +
                                      " is already contained by asset collection " + name);
    items.push_back(std::move(item));
  }
  /// Whether it was there.
  bool Remove(const T& item) {
    return std::erase_if(items, [&](auto& known) { return known.get() == &item; }) > 0;
  }
  void Clear() { items.clear(); }
  auto begin() const { return items.begin(); }
  auto end() const { return items.end(); }

 private:
  std::vector<std::shared_ptr<T>> items;
};

}  // namespace app
