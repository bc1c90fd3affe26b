// Values that others follow: whoever subscribes hears the present one, and each later one.
#pragma once

#include <algorithm>
#include <memory>
#include <vector>

namespace app {

template <class T>
struct IObserver {
  virtual ~IObserver() = default;
  virtual void OnNext(const T& value) = 0;
};

/// Ends when it goes. It may outlive both sides.
class [[nodiscard]] Subscription {
 public:
  Subscription() = default;
  explicit Subscription(std::function<void()> end)
      : end(new std::function(std::move(end)), [](auto* call) {
          (*call)();
          delete call;
        }) {}

 private:
  std::shared_ptr<std::function<void()>> end;
};

template <class T>
struct IObservable {
  virtual ~IObservable() = default;
  virtual Subscription Subscribe(IObserver<T>& observer) = 0;
};

/// Those who follow one thing, in the order in which they came, nobody twice.
template <class T>
class Observers {
 public:
  bool IsEmpty() const { return all->empty(); }
  /// Whether it is new.
  bool Add(IObserver<T>& observer) {
    if (std::ranges::find(*all, &observer) != all->end()) return false;
    all->push_back(&observer);
    return true;
  }
  Subscription SubscriptionOf(IObserver<T>& observer) const {
    return Subscription([list = std::weak_ptr(all), &observer] {
      if (const auto observers = list.lock()) std::erase(*observers, &observer);
    });
  }
  /// What one throws ends the round.
  void Tell(const T& value) const {
    for (auto* observer : std::vector(*all))
      if (std::ranges::find(*all, observer) != all->end()) observer->OnNext(value);
  }

 private:
  std::shared_ptr<std::vector<IObserver<T>*>> all = std::make_shared<std::vector<IObserver<T>*>>();
};

}  // namespace app
