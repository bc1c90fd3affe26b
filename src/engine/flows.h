// Flows: work that waits, written as if it did not. A flow is a coroutine that returns `Task<T>`.
// It runs to its first wait inside the call, then goes on between the callbacks of later frames.
// When the object goes that it is a member of, it ends where it waits. All of it is one thread.
#pragma once

#include <algorithm>
#include <coroutine>
#include <deque>
#include <map>
#include <memory>
#include <optional>
#include <ranges>
#include <source_location>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/cancellation.h"

namespace engine {

class Scene;

/// The base of Object and Scene: what a flow can belong to.
class Living : public std::enable_shared_from_this<Living> {
 public:
  using Memory = std::pair<std::shared_ptr<Scene>, std::shared_ptr<const Living>>;

  Living() = default;
  Living(const Living&) = delete;
  virtual ~Living() = default;
  /// False once it was destroyed or its scene closed. Who still holds it reads old values.
  bool Alive() const { return alive; }
  /// For the waits of a flow that wants to hear of this object's end: they end with Cancelled.
  Token Gone() const { return gone; }
  /// Keeps this object from being freed, and its scene, where its neighbours live.
  Memory Hold() const { return {scene.lock(), weak_from_this().lock()}; }

 protected:
  friend class Flow;
  friend class Scene;
  std::weak_ptr<Scene> scene;
  CancellationSource gone;
  bool alive = true;
};

// ---------------------------------------------------------------- flows

/// Whatever ends once, with a value, an error or Cancelled, and can be awaited. Most flows have a
/// coroutine, which awaits others in turn; a plain wait or a CompletionSource has none.
class Flow {
 public:
  using List = std::vector<std::shared_ptr<Flow>>;
  /// When somebody who awaits several goes on.
  struct Need {
    size_t count = 1;           // so many have to end
    bool stopsAtError = false;  // one with an error is enough
  };

  Flow() = default;
  Flow(const Flow&) = delete;
  ~Flow();
  /// Only the first end counts. Who awaits it goes on after the running callback.
  bool End(std::exception_ptr with = nullptr);
  /// Throws what it ended with in place of a value.
  void Check();

  /// A coroutine belongs to its first argument, if that is an object: a member to its own. It keeps
  /// all objects that it is given in memory.
  void Enter(std::coroutine_handle<> coroutine, std::initializer_list<const Living*> objects);
  void Leave();
  /// False if there is nothing to wait for. After its object's end, a flow's next wait is its last.
  bool Await(const List& flows, Need need);
  /// Lets it go on when its scene closes, and with it the flows of that scene that it awaits.
  void OutliveScene() { Outlive(scene); }

  /// Goes on with the flows that were woken, first in first out.
  static void RunReady();
  /// Ends the flows of objects that went, the newest first: what a flow awaits ends before it does.
  /// Who waits with a token of its object's end goes on instead, with Cancelled.
  static void EndThoseOfTheGone();
  /// The coroutines that have not ended, the oldest first.
  static const std::map<size_t, Flow*>& Running() { return running; }

  bool ended = false;
  bool heard = false;  // an error that nobody hears of is logged
  std::exception_ptr error;
  std::function<bool()> condition;  // of a plain wait
  Token token;                      // of a plain wait
  const char* name = "";            // of a coroutine

 private:
  static bool Over(const List& flows, Need need);
  bool ObjectWent() const { return owner && owner->gone.Requested(); }
  void Outlive(const Scene* closing);
  void Wake();
  void EndHere();
  void GoOn();

  static inline size_t lastNumber = 0;
  static inline std::map<size_t, Flow*> running;
  static inline std::deque<Flow*> ready;
  static inline std::vector<Living::Memory> released;

  const size_t number = ++lastNumber;
  std::coroutine_handle<> frame;
  std::vector<Living::Memory> memory;
  const Living* owner = nullptr;  // none for a flow that outlives its scene
  const Scene* scene = nullptr;   // its owner's
  const Scene* outlived = nullptr;
  std::map<size_t, Flow*> awaiting;  // those that wait for this one, in turn
  const List* awaited = nullptr;     // those that this one waits for
  Need needed;                       // how many of them have to end
  size_t turn = 0;
  bool queued = false;
  bool ending = false;
};

/// A flow with the place for what it gives.
template <class T>
struct FlowOf : Flow {
  std::optional<std::conditional_t<std::is_void_v<T>, std::monostate, T>> value;
};

/// What `co_await` takes: the flows to wait for, what it gives then, and how many have to end.
template <class Call>
struct Awaitable {
  Flow::List flows;
  Call result;
  Flow::Need need = {};

  bool await_ready() const { return false; }
  template <class Promise>
  bool await_suspend(std::coroutine_handle<Promise> flow) const {
    return flow.promise().result->Await(flows, need);
  }
  auto await_resume() const { return result(); }
};

/// A shared handle to a flow. Any number may await it, and dropping it ends nothing.
template <class T>
class Task {
 public:
  static constexpr bool isFlow = true;
  struct promise_type;
  explicit Task(std::shared_ptr<FlowOf<T>> result) : result(std::move(result)) {}
  bool Ended() const { return result->ended; }
  bool Succeeded() const { return Ended() && !result->error; }
  bool WasCancelled() const { return result->error == cancelled; }
  /// Its value, once it has ended. Throws its error, or Cancelled.
  T Get() const {
    result->Check();
    if constexpr (!std::is_void_v<T>) return result->value.value();
  }
  /// For whoever starts a flow that logs its errors itself.
  void Ignore() const { result->heard = true; }
  auto operator co_await() const {
    return Awaitable{{result}, [task = *this] { return task.Get(); }};
  }
  std::shared_ptr<FlowOf<T>> result;  // for the loop and its like
};

/// A task that is ended by hand. Only the first end counts; it alone returns true.
template <class T>
struct CompletionSource : Task<T> {
  CompletionSource() : Task<T>(std::make_shared<FlowOf<T>>()) {}
  template <class... Value>
  bool Complete(Value&&... value) const {
    if (this->Ended()) return false;
    this->result->value.emplace(std::forward<Value>(value)...);
    return this->result->End();
  }
  bool Fail(std::exception_ptr error) const { return this->result->End(error); }
  bool Cancel() const { return this->result->End(cancelled); }
};

/// Ends when one has ended and gives its place in the list, the earliest if there are several. The
/// others go on.
template <class... T>
auto FirstOf(const Task<T>&... tasks) {
  Flow::List flows{tasks.result...};
  return Awaitable{flows, [flows] {
                     auto first =
                         std::ranges::find_if(flows, [](auto& flow) { return flow->ended; });
                     (*first)->Check();
                     return first - flows.begin();
                   }};
}

/// Ends when all have ended, or with the first error. The values stay in the tasks.
template <class... T>
auto AllOf(const Task<T>&... tasks) {
  Flow::List flows{tasks.result...};
  auto check = [flows] {
    for (auto& flow : flows)
      if (flow->error) flow->Check();
  };
  return Awaitable{flows, check, {flows.size(), true}};
}

/// The same for a list: gives their values, if they have any, in the order of the list.
template <class T>
auto AllOf(const std::vector<Task<T>>& tasks) {
  Flow::List flows;
  for (auto& task : tasks) flows.push_back(task.result);
  auto values = [tasks] {
    for (auto& task : tasks)
      if (task.result->error) task.Get();
    if constexpr (!std::is_void_v<T>) {
      std::vector<T> values;
      for (auto& task : tasks) values.push_back(task.Get());
      return values;
    }
  };
  return Awaitable{flows, values, {flows.size(), true}};
}

/// `auto outcome = co_await Outcome(task);` throws nothing: it gives the task, which tells its end.
template <class T>
auto Outcome(const Task<T>& task) {
  return Awaitable{{task.result}, [task] {
                     task.result->heard = true;
                     return task;
                   }};
}

/// Waits for all, whatever becomes of them, and gives the tasks, which tell their ends.
template <class T>
auto OutcomesOf(const std::vector<Task<T>>& tasks) {
  Flow::List flows;
  for (auto& task : tasks) flows.push_back(task.result);
  auto told = [tasks] {
    for (auto& task : tasks) task.result->heard = true;
    return tasks;
  };
  return Awaitable{flows, told, {flows.size()}};
}

/// The first line of a flow that goes on when its scene closes: `co_await OutliveScene();`. What it
/// waits for must come: until it ends, it keeps the whole scene in memory.
struct OutliveScene : std::suspend_always {
  template <class Promise>
  bool await_suspend(std::coroutine_handle<Promise> flow) const {
    flow.promise().result->OutliveScene();
    return false;
  }
};

// ---------------------------------------------------------------- coroutines

/// The object behind a reference to it or to one of its interfaces; none behind values.
template <class T>
const Living* LivingIn(const T& thing) {
  if constexpr (std::derived_from<T, Living>)
    return &thing;
  else if constexpr (std::is_abstract_v<T>)
    return dynamic_cast<const Living*>(&thing);
  else
    return nullptr;
}

template <class T>
struct Returning : CompletionSource<T> {
  void return_value(T value) { this->Complete(std::move(value)); }
};
template <>
struct Returning<void> : CompletionSource<void> {
  void return_void() { Complete(); }
};

template <class T>
struct Task<T>::promise_type : Returning<T> {
  template <class... Args>
  explicit promise_type(const Args&... args) {
    auto frame = std::coroutine_handle<promise_type>::from_promise(*this);
    this->result->Enter(frame, {LivingIn(args)...});
  }
  ~promise_type() { this->result->Leave(); }
  Task get_return_object() { return *this; }
  std::suspend_never initial_suspend(std::source_location at = std::source_location::current()) {
    this->result->name = at.function_name();
    return {};
  }
  std::suspend_never final_suspend() noexcept { return {}; }
  // To throw from here makes clang 19 run the destructors of the locals twice.
  void unhandled_exception() { this->Fail(std::current_exception()); }
};

/// What a coroutine may be given: values, and references to objects, which it keeps in memory. Any
/// other reference is dead after the first wait, also one that hides in a pointer or a string_view.
template <class Arg>
consteval bool MayPass() {
  using T = std::remove_cvref_t<Arg>;
  if constexpr (!requires { sizeof(T); })
    return false;  // a lambda and its captures
  else if constexpr (std::is_reference_v<Arg>)
    return std::derived_from<T, Living> || std::is_abstract_v<T>;
  else
    return !std::is_pointer_v<T> && !std::ranges::view<T>;
}

/// Of its own, so that the compiler names the argument.
template <class Arg>
struct FlowTakes {
  static_assert(MayPass<Arg>(),
                "a flow is a member of an Object or a free function, never a lambda, and takes "
                "values or Objects");
};

}  // namespace engine

template <class Coroutine, class... Args>
  requires Coroutine::isFlow
struct std::coroutine_traits<Coroutine, Args...> {
  static_assert((sizeof(engine::FlowTakes<Args>) && ...));
  using promise_type = Coroutine::promise_type;
};
