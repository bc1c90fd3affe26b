// Opens screens: each scene hangs below the one that opened it, or beside it.
#pragma once

#include "app/entity.h"
#include "app/scene_field.h"

namespace app {

enum class LoadSceneRelationship { None = 0, Child = 1, Sibling = 2 };
/// Either way, all that belongs to a scene goes with it.
enum class UnloadSceneOptions { None = 0, UnloadAllEmbeddedSceneObjects = 1 };

struct ISceneContextLoader {
  using Loaded = engine::Ref<ISceneContextLoader>;
  using Bindings = std::function<void(engine::Container&)>;
  using Operation = std::function<void(std::shared_ptr<engine::SceneLoad>)>;

  virtual ~ISceneContextLoader() = default;
  /// The scene that it opens others for; none for the application's own loader.
  virtual engine::Scene* Context() const = 0;
  /// The new scene hangs under this one (Child), under what this one hangs under (Sibling), or
  /// under the application. With Single it replaces all that hangs there. Gives the new scene's own
  /// loader, three frames after it has opened. Where it can't open, all stay that were there.
  virtual engine::Task<Loaded> LoadSceneAsync(
      std::string sceneName, engine::LoadMode mode,
      LoadSceneRelationship relationship = LoadSceneRelationship::None,
      Bindings extraBindings = nullptr, Bindings extraBindingsLate = nullptr,
      Operation customOperation = nullptr) = 0;
  virtual engine::Task<void> UnloadSceneAsync(
      std::string sceneName, UnloadSceneOptions options = UnloadSceneOptions::None) = 0;
};

/// One in each container, copied from above.
class SceneContextLoader : public engine::Object, public ISceneContextLoader {
 public:
  /// Scenes that find what they hang under by themselves.
  struct Settings {
    struct SceneSettings {
      SceneField scene;
      std::string contract;        // what others may ask for
      std::string parentContract;  // what it asks for, if anything
    };
    std::vector<SceneSettings> scenes;

    /// The last entry for that name.
    const SceneSettings* Find(const std::string& scene) const;
    bool HasParentContract(const std::string& scene) const;
    engine::Scene* GetSceneWithContract(const std::string& scene) const;
  };

  engine::Scene* Context() const override { return context.Get(); }
  engine::Task<Loaded> LoadSceneAsync(std::string sceneName, engine::LoadMode mode,
                                      LoadSceneRelationship relationship, Bindings extraBindings,
                                      Bindings extraBindingsLate,
                                      Operation customOperation) override;
  engine::Task<void> UnloadSceneAsync(std::string sceneName, UnloadSceneOptions options) override;
  LoadSceneRelationship GetLoadSceneRelationshipPatch(const std::string& scene,
                                                      LoadSceneRelationship relationship) const;

 private:
  using Scenes = std::vector<engine::Ref<engine::Scene>>;
  Scenes ParentsByContract(const std::string& scene) const;

  engine::InjectOptional<engine::Scene> context;
  engine::InjectOr<Settings> settings;
};

/// Makes what it loads the active scene.
class SceneContextLoaderSetActiveSceneDecorator : public engine::Object,
                                                  public ISceneContextLoader {
 public:
  engine::Scene* Context() const override { return self->Context(); }
  engine::Task<Loaded> LoadSceneAsync(std::string sceneName, engine::LoadMode mode,
                                      LoadSceneRelationship relationship, Bindings extraBindings,
                                      Bindings extraBindingsLate,
                                      Operation customOperation) override;
  engine::Task<void> UnloadSceneAsync(std::string sceneName, UnloadSceneOptions options) override {
    return self->UnloadSceneAsync(std::move(sceneName), options);
  }

 private:
  engine::Inject<SceneContextLoader> self;
};

/// Binds the settings that are written in code.
struct SceneContextSettingsInstaller : Asset {
  std::shared_ptr<SceneContextLoader::Settings> scenes =
      std::make_shared<SceneContextLoader::Settings>();
  void InstallBindings(engine::Container& container) { container.Bind(scenes); }
};

/// Walks over the open scenes, in the order in which they opened.
struct SceneContextExtensions {
  static std::vector<engine::Scene*> GetParentContexts(const engine::Scene& context);
  static engine::Scene* GetParentContext(const engine::Scene& context);
  static std::vector<engine::Scene*> GetAncestorContexts(const engine::Scene& context);
  static bool IsParentOf(const engine::Scene& context, const engine::Scene& candidate);
  static bool IsAncestorOf(const engine::Scene& context, const engine::Scene& candidate);
  static bool IsChildOf(const engine::Scene& context, const engine::Scene& candidate) {
    return IsParentOf(candidate, context);
  }
  static bool IsDescendantOf(const engine::Scene& context, const engine::Scene& candidate) {
    return IsAncestorOf(candidate, context);
  }
};

}  // namespace app
