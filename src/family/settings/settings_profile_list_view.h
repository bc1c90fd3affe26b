// All children of the family, and the way to one more.
#pragma once

#include "family/core/wumba_family_manager.h"

namespace family::settings {

class SettingsProfileListView : public engine::Component,
                                public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  engine::Event<const std::string&> onChosen;  // the id of one

  void Start() override;
  void OnDestroy() override { subscription = {}; }
  void OnNext(const app::ProfileManagerStatePtr& state) override;

 private:
  void Refill();
  void OnCreateProfileClick();

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  app::ProfileManagerStatePtr state;
  app::Subscription subscription;
};
SettingsProfileListView& AddSettingsProfileListView(engine::Node& rows);

}  // namespace family::settings
