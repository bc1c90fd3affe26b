// Routines: work of a component in steps, which others may take by hand.
#pragma once

#include "engine/loop.h"

namespace engine {

/// A lazy generator: making one runs nothing. It yields what it wants to wait for: a frame, its
/// end, seconds, a tween, another routine. Like a flow it belongs to its object, and ends with it.
class Routine {
 public:
  static constexpr bool isFlow = true;
  struct promise_type;

  /// Takes one step by hand and ignores what it yields. False once it has ended.
  bool Step() const;
  /// Takes a step at once, then one whenever what the last one yielded has ended, until `off` ends.
  static Task<void> Run(Living& object, Routine routine, Task<void> off);

 private:
  friend const Living* LivingIn(const Routine& routine);
  using Frame = std::coroutine_handle<promise_type>;
  explicit Routine(promise_type& promise);
  std::shared_ptr<promise_type> steps;
};

struct Routine::promise_type {
  template <class... Args>
  explicit promise_type(const Args&... args) {
    const std::initializer_list<const Living*> objects{LivingIn(args)...};
    if (!objects.size() || !*objects.begin()) return;
    owner = (*objects.begin())->weak_from_this();
    gone = (*objects.begin())->Gone();
  }
  Routine get_return_object() { return Routine(*this); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  std::suspend_always final_suspend() noexcept { return {}; }
  std::suspend_always yield_value(Task<void> wait) {
    yielded = [wait](auto&&...) { return wait; };
    return {};
  }
  std::suspend_always yield_value(Routine inner) {
    yielded = [inner](Living& object, Task<void> off) { return Run(object, inner, off); };
    return {};
  }
  void return_void() {}
  // To throw from here makes clang 19 run the destructors of the locals twice.
  void unhandled_exception() { error = std::current_exception(); }
  std::exception_ptr error;
  std::weak_ptr<const Living> owner;
  Token gone;  // of the owner
  std::function<Task<void>(Living&, Task<void>)> yielded;
};

/// Who runs a routine keeps the object that it belongs to in memory.
inline const Living* LivingIn(const Routine& routine) { return routine.steps->owner.lock().get(); }

}  // namespace engine
