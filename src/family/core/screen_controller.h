// Screens that somebody opens and waits for:
//
//   const auto completion = co_await gate.Launch(manager, launchData);
#pragma once

#include "app/views/view.h"
#include "family/core/wumba_family_manager.h"

namespace family::core {

/// What a screen begins with. Each has a kind of its own.
struct ScreenLaunchData {
  virtual ~ScreenLaunchData() = default;
};
/// What it tells in the end.
struct ScreenCompletionDefault {
  virtual ~ScreenCompletionDefault() = default;
};

class ScreenController : public engine::Component {
 public:
  using LaunchDataPtr = std::shared_ptr<const ScreenLaunchData>;
  using CompletionPtr = std::shared_ptr<const ScreenCompletionDefault>;

  // ---- set by the scene
  float delay = 0;              // seconds before the screen comes
  app::View* screen = nullptr;  // if there is one
  app::View* spinnerView = nullptr;

  /// Ends with the screen, which serves its latest caller alone. Cancelled before it comes, it
  /// stays away.
  engine::Task<CompletionPtr> Launch(WumbaFamilyManager& manager, LaunchDataPtr launchData = {},
                                     engine::Token cancellation = {});
  virtual void Complete(CompletionPtr status = {});

 protected:
  /// The screen is there.
  virtual void Begin(LaunchDataPtr launchData) = 0;
  virtual void Error(std::exception_ptr error);
  WumbaFamilyManager& Manager() const { return *manager; }

 private:
  engine::Ref<WumbaFamilyManager> manager;
  engine::CompletionSource<CompletionPtr> observer;
};

/// With a screen of its own kind.
template <std::derived_from<app::View> T>
class ScreenControllerOf : public ScreenController {
 public:
  /// None for another kind.
  T* Screen() const { return dynamic_cast<T*>(screen); }
};

}  // namespace family::core
