// While one lives, the device doesn't turn its screen off although nobody touches it: people watch.
#pragma once

namespace engine {

class AwakeScreen {
 public:
  AwakeScreen();
  AwakeScreen(const AwakeScreen&) = delete;
  ~AwakeScreen();
  static bool IsAny() { return count > 0; }

 private:
  static inline int count = 0;
  const bool mayHaveSlept;
};

}  // namespace engine
