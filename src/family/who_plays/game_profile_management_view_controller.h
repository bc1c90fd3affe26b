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

  // ---- set by the scene
  bool isOverGame = false;
  std::shared_ptr<cloudsync::profiles::ISyncProfileManager> profileManager =
      core::WumbaFamilyManager::Need().ProfileManager;

  /// Nobody before the first refresh, then all, in the order in which they came.
  const std::vector<kids::Kid>& Kids() const { return kids; }
  /// Siblings whom this device knows are there at once. Else the server may know some: an only
  /// child is launched then, and a family without any makes one.
  engine::Task<void> Refresh();
  /// Whether a grown-up is here. Nobody is launched meanwhile.
  engine::Task<bool> PassGate();
  /// Nor until that has ended: with an account its children leave, one by one.
  engine::Task<void> WaitFor(engine::Task<void> grownUp);
  bool IsWaiting() const { return isAsking; }
  /// Of whoever goes on into the game: nobody waits for the same server twice.
  double Patience() const { return isTired ? 0 : app::longestWait; }
  bool CanCreate() const { return isInitialized && kids.size() < profileManager->Capacity(); }
  /// Asks for a grown-up, and then who it is, in front of this screen.
  void Create();
  void Launch(const std::string& id);

  void OnNext(const app::ProfileManagerStatePtr& state) override;
  void OnDestroy() override { subscription = {}; }

 private:
  engine::Task<void> AskServer();
  engine::Task<void> AskForNewChild();
  void Welcome(const app::ProfilePtr& profile);

  core::WumbaFamilyManager& manager = core::WumbaFamilyManager::Need();
  std::vector<kids::Kid> kids;
  app::Subscription subscription;
  bool isInitialized = false, isLaunched = false;
  bool isTired = false;   // of a server that didn't answer in time
  bool isAsking = false;  // who is new, or for a grown-up: nobody else is launched meanwhile
};

}  // namespace family::who_plays
