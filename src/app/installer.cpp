#include "app/installer.h"

namespace app {

void InstallerCatalog::InstallApplication(engine::Container& container) const {
  for (const auto& installer : InOrder())
    if (installer.application) installer.application(container);
}

void InstallerCatalog::InstallProfile(engine::Container& container) const {
  for (const auto& installer : InOrder())
    if (installer.profile) installer.profile(container);
}

std::vector<Installer> InstallerCatalog::InOrder() const {
  std::vector<Installer> ordered;
  std::set<std::string> placed;
  auto waiting = installers;
  while (!waiting.empty()) {
    const auto next = std::ranges::find_if(waiting, [&](const auto& entry) {
      return std::ranges::all_of(entry.second.after,
                                 [&](const auto& name) { return placed.contains(name); });
    });
    if (next == waiting.end())
      throw engine::InvalidOperationException("The installer " + waiting.front().first +
                                              " waits for one that never comes");
    placed.insert(next->first);
    ordered.push_back(std::move(next->second));
    waiting.erase(next);
  }
  return ordered;
}

}  // namespace app
