// Leaves a scene for another one: as soon as it opens, by the back key, or when something calls it.
#pragma once

#include "app/scene_context_loader.h"
#include "app/transitions/transitioner.h"

namespace app {

/// Played before a screen leaves.
struct ISceneLoaderAnimation {
  virtual ~ISceneLoaderAnimation() = default;
  virtual engine::Task<void> Animate() = 0;
};

/// Also by the button at its node. Switched off, it lets nobody go. Without a scene to go to, the
/// program ends.
class SceneContextMonoLoader : public engine::Component {
 public:
  enum class LoadEvent { None = 0, Awake = 1, Start = 2, Escape = 3 };
  struct Settings {
    bool transitionEnabled = false;  // cover the change
    LoadEvent loadOnEvent = LoadEvent::None;
    SceneField sceneToLoad;
    engine::LoadMode mode = engine::LoadMode::Single;
    LoadSceneRelationship relationship = LoadSceneRelationship::Child;
    /// Whose loader it is, if not this scene's: a scene above, by its contract or name.
    std::string ancestorContextContractOrSceneName;
    ISceneContextLoader::Bindings extraBindings;
    /// Something would be lost: a first touch or key only asks, and a second one soon after it
    /// leaves.
    bool asksFirst = false;
  };
  /// Whoever opens the scene may bind others, and so tell it the way back.
  engine::InjectOr<Settings> settings;

  LoadEvent LoadOnEvent() const { return settings->loadOnEvent; }
  void SetLoadOnEvent(LoadEvent to) { settings->loadOnEvent = to; }
  bool IsLoaded() const { return isLoaded; }
  static constexpr float patience = 3;  // seconds that it asks
  /// For so many seconds it has been asking; nothing while it doesn't.
  std::optional<float> Asking() const;
  void Load() { LoadAsync(); }
  /// Errors are logged. While it loads, further calls do nothing.
  engine::Task<void> LoadAsync();

  void Awake() override;
  void Start() override;
  void Update() override;

 private:
  /// By the button or the back key.
  void Press();
  engine::Task<void> Leave(Settings told);
  engine::Task<void> LoadScene(Settings told);

  engine::InjectOptional<ISceneContextLoader> loader;
  engine::InjectOptional<ITransitioner> transitioner;
  engine::InjectOptional<ISceneLoaderAnimation> loaderAnimation;
  bool isLoading = false, isLoaded = false;
  double asked = -1e9;
};

}  // namespace app
