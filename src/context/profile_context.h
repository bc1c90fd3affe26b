// A child plays in a profile context: the scene "ScProfile", below which all screens hang. What is
// bound there is shared by them, and goes with the child.
#pragma once

#include "app/profiles/profile.h"
#include "app/versions/app_version_storer.h"
#include "app/versions/storage_upgrader.h"

namespace context {

class ProfileContext;

/// There is one profile at a time.
class ProfileContextManager : public engine::Object {
 public:
  ProfileContext* GetProfileContext() const { return profileContext.Get(); }
  /// These throw an InvalidOperationException where another one is registered.
  void Register(ProfileContext& context);
  void Unregister(ProfileContext& context);

 private:
  engine::Ref<ProfileContext> profileContext;
};

class ProfileContext : public engine::Object, public engine::IInitialize, public engine::IDispose {
 public:
  static constexpr char sceneName[] = "ScProfile";

  app::IProfile& GetProfile() const { return *profile; }
  void Initialize() override;
  void Dispose() override;

 private:
  /// The profile's own scene stays in the background.
  void OnSceneLoaded(engine::Scene&, engine::LoadMode) { ActivateScreen(); }
  static void ActivateScreen();

  engine::Inject<ProfileContextManager> profileContextManager;
  engine::Inject<app::IProfile> profile;
};

/// What a profile opens; bound by whoever wants to begin elsewhere.
struct FirstScreen {
  std::string scene = "ScHub";
};

/// The version of a store, and what clears it when it is too old.
template <std::derived_from<app::IStorageUpgrader> Upgrader>
void BindVersion(engine::Container& container) {
  const auto version = engine::Object::Make<app::AppVersionScriptableObject>();
  version->SetBuildVersion(app::GetBuildVersion());
  container.Bind<app::IAppVersion>(version);
  container.BindNew<app::AppVersionStorer, engine::IInitialize, engine::IDispose>();
  container.BindNew<Upgrader, app::IStorageUpgrader>();
  container.BindNew<app::AppVersionStorageUpgrader, engine::IInitialize>();
}

}  // namespace context
