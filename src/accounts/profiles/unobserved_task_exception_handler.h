// Writes down the errors of work that nobody waits for, such as synchronising in the background.
#pragma once

#include "engine/container.h"

namespace accounts::profiles {

/// A missing network is no error: devices are often without one. Nor is it one that a newer request
/// has taken the place of another.
class UnobservedTaskExceptionHandler : public engine::Object, public engine::IInitialize {
 public:
  void Initialize() override;
  /// Whether one of these is behind that error.
  static bool NeedsToBeIgnored(const std::exception_ptr& error);

 private:
  void OnUnobservedTaskException(const std::exception_ptr& error);
};

}  // namespace accounts::profiles
