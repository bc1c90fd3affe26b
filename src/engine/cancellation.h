// How work that waits is told that nobody wants it any more, and how it cleans up after itself.
#pragma once

#include <exception>
#include <functional>
#include <map>
#include <memory>
#include <utility>
#include <vector>

#include "engine/log.h"

namespace engine {

/// Ends a flow quietly. It is no std::exception: who catches errors must not take it for one. There
/// is only this one, so that it can be told from errors; pass it on with `throw;`.
struct Cancelled {};
inline const std::exception_ptr cancelled = std::make_exception_ptr(Cancelled());

/// Makes a call whose error must not stop the caller: it is logged.
template <class Call>
void Guarded(Call&& call) {
  try {
    call();
  } catch (const Cancelled&) {
  } catch (...) {
    LogException(std::current_exception());
  }
}

/// Undoes something when its block is left, also by a flow that ends where it waits.
template <class Call>
struct [[nodiscard]] Finally {
  explicit Finally(Call undo) : undo(std::move(undo)) {}
  Finally(const Finally&) = delete;
  ~Finally() { Guarded(undo); }
  Call undo;
};

/// Tells a wait that somebody wants no more of it. An empty token never does.
class Token {
 public:
  /// Ends a registration when it goes.
  class [[nodiscard]] Registration;

  bool Requested() const { return state && state->requested; }
  /// Calls inside `Cancel`, in the order of registration; at once where that has been already.
  Registration OnCancel(std::function<void()> call) const;

 protected:
  struct State {
    bool requested = false;
    size_t last = 0;
    std::map<size_t, std::function<void()>> calls;
    std::vector<Registration> links;
    void Cancel();
  };
  std::shared_ptr<State> state;
};

class Token::Registration {
 public:
  Registration() = default;
  Registration(std::weak_ptr<State> state, size_t number)
      : state(std::move(state)), number(number) {}
  Registration(Registration&& other) noexcept
      : state(std::exchange(other.state, {})), number(other.number) {}
  Registration& operator=(Registration&& other) noexcept {
    std::swap(state, other.state);
    std::swap(number, other.number);
    return *this;
  }
  ~Registration() {
    if (const auto registered = state.lock()) registered->calls.erase(number);
  }

 private:
  std::weak_ptr<State> state;
  size_t number = 0;
};

/// Linked to parents, it is cancelled with any of them.
class CancellationSource : public Token {
 public:
  CancellationSource() : CancellationSource(std::vector<Token>()) {}
  explicit CancellationSource(const std::vector<Token>& parents);
  void Cancel() { std::shared_ptr(state)->Cancel(); }
};

}  // namespace engine
