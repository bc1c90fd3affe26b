#include "services/achievements/achievement_installers.h"

namespace services::achievements {
namespace {

template <class Role>
void BindIfIt(engine::Container& container, const std::shared_ptr<AchievementComponent<>>& is) {
  if (auto* role = dynamic_cast<Role*>(is.get())) container.Bind(std::shared_ptr<Role>(is, role));
}

}  // namespace

void AchievementInstaller::InstallBindings(engine::Container& container) {
  for (auto& achievement : achievements) {
    container.Bind<IAchievement, engine::IInitialize, engine::IDispose>(achievement).Eager();
    for (auto* part : achievement->GetComponents<AchievementComponent<>>()) {
      const std::shared_ptr<AchievementComponent<>> component(achievement, part);
      container.Bind(component).Eager();
      BindIfIt<IAchievementEvaluator>(container, component);
      BindIfIt<IAchievementStatePuller>(container, component);
      BindIfIt<IAchievementStatePusher>(container, component);
      BindIfIt<IAchievementThumbnailImageProvider>(container, component);
      BindIfIt<engine::IInitialize>(container, component);
      BindIfIt<engine::IDispose>(container, component);
    }
  }
}

void AchievementController::Install() {
  for (auto& achievement : achievements) {
    manager->Add(achievement);
    loadedAchievements.push_back(achievement);
  }
  for (auto& name : achievementResources) loadedAchievements.push_back(manager->LoadAndAdd(name));
}

void AchievementController::Uninstall() {
  for (auto& achievement : std::exchange(loadedAchievements, {}))
    if (manager->Contains(*achievement)) manager->Remove(*achievement);  // else it went before
}

}  // namespace services::achievements
