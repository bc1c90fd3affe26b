// Objects: whatever a scene owns, and the assets outside of all scenes.
#pragma once

#include <typeindex>

#include "engine/flows.h"

namespace engine {

class Container;

[[noreturn]] void NotThere(std::type_index type);
/// An error that names the class, in place of an access to nothing.
template <class T>
T& There(T* thing) {
  if (!thing) NotThere(typeid(T));
  return *thing;
}

/// For what may go first: reads as empty once it is gone.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(T& thing) : thing(&thing), life(LivingIn(thing)->weak_from_this()) {}
  T* Get() const {
    auto living = life.lock();
    return living && living->Alive() ? thing : nullptr;
  }
  explicit operator bool() const { return Get(); }
  T* operator->() const { return &There(Get()); }
  T& operator*() const { return There(Get()); }

 private:
  T* thing = nullptr;
  std::weak_ptr<const Living> life;
};

/// For callbacks that another scene will call: keeps an object and its scene in memory. Must not be
/// stored in that scene itself, which would then never be freed.
template <class T>
std::shared_ptr<T> Keep(T* object) {
  return {std::make_shared<Living::Memory>(LivingIn(*object)->Hold()), object};
}

/// A member that asks a container for something. It signs up with the object that is being made.
class Request {
 public:
  Request();
  Request(const Request&) = delete;
  virtual void Ask(const Container& container, const Living& asker) = 0;

 protected:
  ~Request() = default;

 private:
  friend class Object;
  static inline std::vector<Request*>* signedUp = nullptr;
};

/// Nodes, components, services and assets. Only `Make` makes one: it lets the Inject members of the
/// new object sign up.
class Object : public Living {
 public:
  /// An asset: `const auto reset = Object::Make<ResetCommand>();`
  template <class T, class... Args>
  static std::shared_ptr<T> Make(Args&&... args) {
    std::vector<Request*> requests;
    auto* outer = std::exchange(Request::signedUp, &requests);
    Finally restore([&] { Request::signedUp = outer; });
    auto object = std::make_shared<T>(std::forward<Args>(args)...);
    object->requests = std::move(requests);
    return object;
  }
  /// The scene that it lives in. An asset has none, nor has anything in its constructor.
  Scene& Home() const;

 protected:
  /// Whether its Inject members are filled.
  bool IsInjected() const { return injected; }

 private:
  friend class Container;
  std::vector<Request*> requests;
  bool injected = false;
};

}  // namespace engine
