// Put achievements into a container, and what makes and manages them.
#pragma once

#include "engine/component.h"
#include "services/achievements/achievement_manager.h"

namespace services::achievements {

struct AchievementManagerInstaller : engine::Object {
  void InstallBindings(engine::Container& container) {
    container
        .BindNew<AchievementManager, IAchievementManager, engine::IInitialize, engine::IDispose>();
  }
};

/// With their components, each under all that it can do.
class AchievementInstaller : public engine::Object {
 public:
  using List = std::vector<std::shared_ptr<Achievement>>;
  explicit AchievementInstaller(List achievements) : achievements(std::move(achievements)) {}
  void InstallBindings(engine::Container& container);

 private:
  List achievements;
};

/// Names for the manager, which loads what they stand for.
class AchievementResourceInstaller : public engine::Object {
 public:
  explicit AchievementResourceInstaller(std::vector<std::string> names) : names(std::move(names)) {}
  void InstallBindings(engine::Container& container) {
    for (auto& name : names)
      container.Bind(std::make_shared<std::string>(name)).OnlyFor<IAchievementManager>();
  }

 private:
  std::vector<std::string> names;
};

/// How a class of loaders is bound: `LoaderType type = BindLoader<FileLoader>;`
using LoaderType = void (*)(engine::Container& container);
template <std::derived_from<IAchievementLoader> Loader>
void BindLoader(engine::Container& container) {
  container.BindNew<Loader, IAchievementLoader>();
}
/// Those of the program. Each adds itself where it stands.
inline std::vector<LoaderType> allLoaderTypes;

class AchievementLoaderInstaller : public engine::Object {
 public:
  /// Without any it takes all.
  explicit AchievementLoaderInstaller(std::vector<LoaderType> loaderTypes = {})
      : loaderTypes(std::move(loaderTypes)) {}
  void InstallBindings(engine::Container& container) {
    for (auto bind : loaderTypes.empty() ? allLoaderTypes : loaderTypes) bind(container);
  }

 private:
  std::vector<LoaderType> loaderTypes;
};

// ---------------------------------------------------------------- for a scene

struct AchievementLoaderMonoInstaller : engine::Component {
  void InstallBindings(engine::Container& container) {
    container.Install<AchievementLoaderInstaller>();
  }
};

class AchievementMonoInstaller : public engine::Component {
 public:
  AchievementInstaller::List achievements;
  std::vector<std::string> achievementResources;

  void InstallBindings(engine::Container& container) {
    container.Install<AchievementInstaller>(achievements);
    container.Install<AchievementResourceInstaller>(achievementResources);
  }
};

struct AchievementManagerMonoInstaller : AchievementMonoInstaller {
  void InstallBindings(engine::Container& container) {
    container.Install<AchievementManagerInstaller>();
    AchievementMonoInstaller::InstallBindings(container);
  }
};

/// Adds achievements while a scene is open.
class AchievementController : public engine::Component {
 public:
  AchievementInstaller::List achievements;
  std::vector<std::string> achievementResources;
  bool installOnStart = false, uninstallOnDestroy = false;

  void Start() override {
    if (installOnStart) Install();
  }
  void OnDestroy() override {
    if (uninstallOnDestroy) Uninstall();
  }
  /// An error ends it; what came before stays.
  void Install();
  /// What it added, and nothing else.
  void Uninstall();

 private:
  engine::Inject<IAchievementManager> manager;
  std::vector<std::shared_ptr<IAchievement>> loadedAchievements;
};

}  // namespace services::achievements
