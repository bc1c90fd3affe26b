#include "app/installer.h"

#include <gtest/gtest.h>

namespace app {
namespace {

template <char name>
void Bind(engine::Container& container) {
  container.Bind(std::make_shared<char>(name));
}

std::string Installed(const InstallerCatalog& catalog) {
  std::string all;
  for (auto [letter, install] : {std::pair{'a', &InstallerCatalog::InstallApplication},
                                 {'p', &InstallerCatalog::InstallProfile}}) {
    engine::Container container;
    (catalog.*install)(container);
    all += letter;
    for (auto* name : container.All<char>()) all += *name;
  }
  return all;
}

TEST(Installers, ComeInTheirOrderUnlessOneNeedsAnother) {
  InstallerCatalog catalog;
  catalog.Add("Audio", {.after = {"Storage", "Log"}, .application = Bind<'A'>});
  catalog.Add("Log", {.application = Bind<'L'>, .profile = Bind<'l'>});
  catalog.Add("Storage", {.after = {"Versions"}, .application = Bind<'S'>, .profile = Bind<'s'>});
  catalog.Add("Versions", {.profile = Bind<'v'>});
  EXPECT_EQ(Installed(catalog), "aLSAplvs");
  catalog.Add("Lost", {.after = {"Nobody"}});
  EXPECT_THROW(Installed(catalog), engine::InvalidOperationException);
}

}  // namespace
}  // namespace app
