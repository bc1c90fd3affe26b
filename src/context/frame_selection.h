// What differs by the frame around the game: the family's, or the studio's.
#pragma once

#include "app/transitions/transitioner.h"
#include "app/views/mode_component.h"
#include "family/core/wumba_family_manager.h"

namespace context {

/// Shows its node in one of the two.
class ServiceModeComponent : public app::ModeComponent {
 public:
  enum class Service { WumbaFamily = 0, PexaroAccount = 1 };
  Service service = Service::WumbaFamily;

  bool ShouldBeActive() const override {
    const bool isFamily = family::core::WumbaFamilyManager::Instance();
    return isFamily == (service == Service::WumbaFamily);
  }
};

/// Covers changes of scenes with its transitioner in the family's frame.
class TransitionerSelectorInstaller : public engine::Component {
 public:
  app::MonoTransitioner* monoTransitioner = nullptr;

  void InstallBindings(engine::Container& container) {
    if (family::core::WumbaFamilyManager::Instance())
      container.Bind<app::MonoTransitioner, app::ITransitioner>(*monoTransitioner);
  }
};

}  // namespace context
