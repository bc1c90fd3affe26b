// For what needs the internet: people are asked to connect, as often as it takes.
#pragma once

#include "engine/object.h"

namespace family::core {

class WumbaFamilyManager;

struct IInternetReachabilityProvider {
  virtual ~IInternetReachabilityProvider() = default;
  virtual bool IsInternetReachable() const = 0;
};

class InternetReachabilityProvider : public IInternetReachabilityProvider {
 public:
  explicit InternetReachabilityProvider(std::function<bool()> isReachable)
      : isReachable(std::move(isReachable)) {}
  bool IsInternetReachable() const override { return isReachable(); }

 private:
  const std::function<bool()> isReachable;
};

class InternetGate : public engine::Object {
 public:
  using Action = std::function<void()>;

  explicit InternetGate(WumbaFamilyManager& manager) : manager(manager) {}
  /// At once, or when the internet is back. Somebody who may cancel can give up.
  void EnsureInternetReachable(Action onInternetReachable, bool cancelable);
  engine::Task<void> ShowNoConnectionPopup(Action onReconnected, bool cancelable);
  /// Takes its question away, and asks none any more.
  void Dispose() { open.Cancel(); }

 private:
  WumbaFamilyManager& manager;
  engine::CancellationSource open;
};

}  // namespace family::core
