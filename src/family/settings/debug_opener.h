// For testers: a button that shows while somebody of a certain name plays. It leads to what only
// they may do.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::settings {

class DebugOpener : public engine::Component, public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  std::string codeWord = "DBUG";
  engine::Node* button = nullptr;  // set by whoever adds it

  void Start() override { subscription = manager.ProfileManager->Subscribe(*this); }
  void OnDestroy() override { subscription = {}; }
  void OnNext(const app::ProfileManagerStatePtr&) override {
    const auto current = manager.ProfileManager->Current();
    button->Switch(current && current->Nickname() == codeWord);
  }

 private:
  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  app::Subscription subscription;
};
void AddDebugOpener(engine::Node& rows);

}  // namespace family::settings
