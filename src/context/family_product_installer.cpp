// What this game tells the family's frame of itself.
#include "app/installer.h"
#include "context/game_rest.h"
#include "context/profile_system_installer.h"
#include "family/core/product_settings.h"

namespace context {
using namespace app;
namespace {

void Bind(engine::Container& container) {
  const auto settings = std::make_shared<family::core::WumbaFamilyProductSettings>();
  settings->wumbaAppName = "Multiplication";
  // A server needs all its addresses here, and parents who register there `logoutEnabled`. Without
  // the address of its cloud, progress stays on the device.
  settings->backendSettings.SetEnvironment(family::core::BackendEnvironment::stub);
  settings->profileSystemInstaller = container.New<ProfileSystemInstaller>();
  settings->projectLocaleFilter = std::make_shared<MultiplicationLocaleFilter>();
  const auto rest = container.New<RestCommand>();
  settings->beforeShowUIModalCommand = rest;
  settings->afterClosingUIModalCommand = container.New<EndRestCommand>(rest);
  settings->quickGameProfileOnFocusEnabled = true;
  settings->quickMenuLauncherUnaffectedScenes = {"WumbaSettingsPage", "WumbaFamilyIslandsOverview",
                                                 "OnboardingProfile", "CreateProfileScene"};
  container.Bind(settings);
}

}  // namespace

Installer DescribeFamilyProduct() { return {.application = Bind}; }

}  // namespace context
