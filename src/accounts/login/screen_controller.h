// The way in, step by step: a screen each, which a flow shows and waits for.
//
//   co_await classCode->Play(cancellation);
//   co_await avatar->Play(cancellation);
#pragma once

#include "app/analytics/analytics.h"
#include "app/views/view.h"
#include "engine/container.h"

namespace accounts::login {

/// Leads through the steps. Bound for the scene of the login, by the mode.
struct IScreenFlowController {
  virtual ~IScreenFlowController() = default;
  virtual engine::Task<void> Play(engine::Token cancellation) = 0;
};

class ScreenController : public engine::Component {
 public:
  float delay = 0;  // seconds before it comes
  app::View* screen = nullptr;

  /// Ends when the step is complete. The flow's token doesn't end it, only its own.
  virtual engine::Task<void> Play(engine::Token cancellation);
  /// The screen leaves. Whoever calls it before `Play` has called in vain.
  void Complete();
  bool IsComplete() const { return complete; }

 protected:
  /// Once it is cancelled, this screen never comes again.
  engine::CancellationSource cancellationTokenSource;
  bool complete = false;
  engine::InjectOptional<app::IAnalytics> analytics;
};

/// With a screen of its own kind.
template <std::derived_from<app::View> T>
class ScreenControllerOf : public ScreenController {
 public:
  /// None for another kind.
  T* Screen() const { return dynamic_cast<T*>(screen); }
};

}  // namespace accounts::login
