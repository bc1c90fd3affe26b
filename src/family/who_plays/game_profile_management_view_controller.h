// Who plays: the children of the family, known from its account. One of them is chosen, or made.
#pragma once

#include "engine/component.h"
#include "family/core/wumba_family_manager.h"
#include "family/kids/kid.h"

namespace family::who_plays {

class GameProfileManagementViewController : public engine::Component,
                                            public app::IObserver<app::ProfileManagerStatePtr> {
 public:
  engine::Event<app::ProfilePtr> OnProfileLaunched;  // once; it is the current one by then
  engine::Event<> OnProfileCreated;
  /// Set by the scene. Then nobody has to wait: it shows those whom this device knows.
  bool isOverGame = false;

  /// Nobody before the first refresh, then all, in the order in which they came.
  const std::vector<kids::Kid>& Kids() const { return kids; }
  /// An only child is launched at once, and a family without any makes one.
  engine::Task<void> Refresh();
  bool CanCreate() const {
    return isInitialized && kids.size() < manager.ProfileManager->Capacity();
  }
  /// Asks who it is, in front of this screen.
  void Create();
  void Launch(const std::string& id);

  void OnNext(const app::ProfileManagerStatePtr& state) override;
  void OnDestroy() override { subscription = {}; }

 private:
  engine::Task<void> AskServer(engine::Token cancellation);
  engine::Task<void> AskForNewChild();
  void Welcome(const app::ProfilePtr& profile);

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  std::vector<kids::Kid> kids;
  app::Subscription subscription;
  bool isInitialized = false, isLaunched = false;
  bool isAsking = false;  // who is new: nobody else is launched meanwhile
};

}  // namespace family::who_plays
