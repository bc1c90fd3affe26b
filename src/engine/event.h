// Events: members named after what happened, which others listen to.
#pragma once

#include <array>
#include <cstring>

#include "engine/errors.h"
#include "engine/flows.h"

namespace engine {

/// `timer.onElapsed.Add(this, &Session::Elapsed);` calls until the subscriber goes. Raised with
/// `onElapsed(seconds)`, it calls the handlers that are there at that moment, in their order; what
/// a handler throws ends the raise. Adding twice calls twice.
template <class... Args>
class Event {
 public:
  /// From the subscriber's `Awake` on, not in its constructor.
  template <class T, class Base>
  void Add(T* subscriber, void (Base::*handler)(Args...)) {
    Add(subscriber, [=](Args... args) { (subscriber->*handler)(args...); }, Key(handler));
  }
  /// Takes off one, the last that is equal; none is no error.
  template <class T, class Base>
  void Remove(T* subscriber, void (Base::*handler)(Args...)) {
    const Method method = Key(handler);
    for (size_t i = handlers.size(); i-- > 0;)
      if (handlers[i]->subscriber == subscriber && handlers[i]->method == method)
        return void(handlers.erase(handlers.begin() + i));
  }
  /// For a lambda: it goes with its subscriber, or with `RemoveAll(subscriber)`.
  template <class T, class Call>
    requires std::invocable<Call, Args...>
  void Add(T* subscriber, Call call) {
    Add(subscriber, std::function<void(Args...)>(std::move(call)), {});
  }
  void RemoveAll(const void* subscriber) {
    std::erase_if(handlers, [&](auto& handler) { return handler->subscriber == subscriber; });
  }
  void Clear() { handlers.clear(); }
  bool HasHandlers() const {
    return std::ranges::any_of(handlers, [](auto& handler) { return handler->Listens(); });
  }

  void operator()(Args... args) const {
    for (auto& handler : std::vector(handlers))
      if (handler->Listens()) handler->call(args...);
  }

 private:
  using Method = std::array<char, 2 * sizeof(void*)>;
  struct Handler {
    std::function<void(Args...)> call;
    Method method;
    const void* subscriber;
    std::weak_ptr<const Living> life;
    bool Listens() const {
      const auto living = life.lock();
      return living && living->Alive();
    }
  };

  template <class Pointer>
  static Method Key(Pointer handler) {
    Method method{};
    static_assert(sizeof handler <= sizeof method);
    std::memcpy(method.data(), &handler, sizeof handler);
    return method;
  }
  template <class T>
  void Add(T* subscriber, std::function<void(Args...)> call, Method method) {
    std::erase_if(handlers, [](auto& handler) { return !handler->Listens(); });
    const auto life = LivingIn(*subscriber)->weak_from_this();
    if (life.expired()) throw InvalidOperationException("subscribe in Awake, not earlier");
    handlers.push_back(
        std::make_shared<Handler>(Handler{std::move(call), method, subscriber, life}));
  }

  std::vector<std::shared_ptr<Handler>> handlers;  // a raise must hold those that go meanwhile
};

}  // namespace engine
