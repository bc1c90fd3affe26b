// Hides what opens the menu of languages where there is nothing to choose.
#pragma once

#include "engine/node.h"
#include "services/localization/locale_manager.h"

namespace accounts::shell {

class LocaleSelectionMenuActivator : public engine::Component {
 public:
  engine::Node* menuLauncher = nullptr;

  void Start() override { RefreshActivation(); }
  void RefreshActivation() { menuLauncher->Switch(localeManager->AvailableLocales().size() > 1); }

 private:
  engine::Inject<services::localization::LocaleManager> localeManager;
};

}  // namespace accounts::shell
