// What a room binds for all others: once for the program, or for each profile. Every room does so
// itself, in files that the build finds:
//
//   // app/storage/storage_installer.cpp
//   Installer DescribeStorage() {
//     return {.after = {"Versions"}, .application = BindAppStore, .profile = BindProfileStore};
//   }
//
// Services are initialised in the order in which they were bound, and disposed of the other way
// round: what lower rooms bind comes first; in a room, the files follow the alphabet.
#pragma once

#include "engine/container.h"

namespace app {

struct Installer {
  std::vector<std::string> after = {};  // what must come before it, against that order
  void (*application)(engine::Container& container) = nullptr;
  void (*profile)(engine::Container& container) = nullptr;
};

/// All of them. The build fills it: see cmake/rooms.cmake.
class InstallerCatalog {
 public:
  void Add(std::string name, Installer installer) {
    installers.emplace_back(std::move(name), std::move(installer));
  }
  void InstallApplication(engine::Container& container) const;
  void InstallProfile(engine::Container& container) const;

 private:
  std::vector<Installer> InOrder() const;

  std::vector<std::pair<std::string, Installer>> installers;
};
inline InstallerCatalog installerCatalog;

}  // namespace app
