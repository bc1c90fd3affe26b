// Assets: named things that are written in code as tables, one object each for the whole run,
// compared by identity. An entity is an asset that is put together from components.
#pragma once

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
  /// Hide it with `true` in a class of which an entity holds one at most.
  static constexpr bool isSingle = false;
};

/// What is put together from components. T is a class or an interface.
class IEntity {
  using Component = std::shared_ptr<ScriptableEntityComponent>;

 public:
  virtual ~IEntity() = default;
  /// Unique among those that live; nothing stores it.
  virtual size_t Index() const = 0;
  virtual std::type_index ComponentBaseType() const = 0;

  /// The first in the order in which they were added.
  template <class T>
  T* GetComponent() const {
    return *GetComponents<T>().begin();
  }
  /// `for (auto* part : entity.GetComponents<Part>())`: those that are there when somebody walks
  /// over them, in their order. To add or remove some on the way is an error.
  template <class T = ScriptableEntityComponent>
  auto GetComponents() const {
    return Components<T>{components};
  }
  /// The first; later ones stay.
  template <class T>
  void RemoveComponent() {
    const auto first = std::ranges::find_if(components, Is<T>);
    if (first != components.end()) components.erase(first);
  }
  template <class T>
  void RemoveComponents() {
    std::erase_if(components, Is<T>);
  }

 protected:
  std::vector<Component> components;

 private:
  template <class T>
  static bool Is(const Component& component) {
    return dynamic_cast<T*>(component.get()) != nullptr;
  }

  template <class T>
  class Walk {
   public:
    explicit Walk(const std::vector<Component>& all) : all(all), count(all.size()) { ++*this; }
    /// None at the end.
    T* operator*() const { return found; }
    bool operator==(std::default_sentinel_t) const { return !found; }
    void operator++() {
      if (all.size() != count)
        throw engine::InvalidOperationException("The components changed during a walk over them");
      for (found = nullptr; !found && next < count; next++)
        found = dynamic_cast<T*>(all[next].get());
    }

   private:
    const std::vector<Component>& all;
    const size_t count;
    size_t next = 0;
    T* found = nullptr;
  };
  template <class T>
  struct Components {
    const std::vector<Component>& all;
    Walk<T> begin() const { return Walk<T>(all); }
    std::default_sentinel_t end() const { return {}; }
  };
};

/// An interface of its own may extend IEntity, virtually like this.
template <std::derived_from<ScriptableEntityComponent> Base>
class ScriptableEntity : public Asset, public virtual IEntity {
 public:
  size_t Index() const override { return reinterpret_cast<size_t>(this); }
  std::type_index ComponentBaseType() const override { return typeid(Base); }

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
