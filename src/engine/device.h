// What the program runs on, for those who look into its reports.
#pragma once

#include <string>

namespace engine {

/// What a device doesn't tell is empty.
struct Device {
  enum class Platform { Mac, Windows, IPhone, AppleTv, Android, Linux, Web };

  struct Graphics {
    std::string name, vendor, version, type;
    int memory = 0;  // in megabytes
  };

  /// Tests set it.
  static Device& Present();
  /// What draws now.
  static Graphics PresentGraphics();

  Platform platform = Platform::Linux;
  std::string operatingSystem;  // with its version
  std::string model, processor;
  int memory = 0;                                        // in megabytes
  std::string appInstaller, appInstallMode = "Unknown";  // the store, and its kind
};

}  // namespace engine
