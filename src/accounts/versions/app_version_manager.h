// Which version of the program runs, which is the newest, and which is the oldest that may still be
// used. The last two are remembered until the server can be asked again.
#pragma once

#include "accounts/versions/app_release_service.h"
#include "app/storage/data_storage.h"
#include "engine/container.h"

namespace accounts::versions {

/// What is no version counts as the other.
app::Version ParseOr(const std::string& text, app::Version other);

struct AppVersionState final : engine::Stored<AppVersionState> {
  app::Version currentVersion, latestVersion, minimalVersion;  // this one, unless stored
  bool shouldSynchronizeMinimalVersionOnStartup = true;

  AppVersionState();
  template <class V>
  void Describe(V&& field) {
    field("currentVersion", texts[0]);
    field("latestVersion", texts[1]);
    field("minimalVersion", texts[2]);
    field("shouldSynchronizeMinimalVersionOnStartup", shouldSynchronizeMinimalVersionOnStartup);
  }
  void BeforeWrite();
  void AfterRead();

 private:
  std::array<std::string, 3> texts;  // only while it is written or read
};

class AppVersionManager : public engine::Object,
                          public engine::IInitialize,
                          public engine::IDispose {
 public:
  using State = AppVersionState;
  static inline const std::string storageKey = "AppVersion";

  engine::Event<const app::Version&> onNewRelease;
  bool NewVersionStartup = false;  // a version higher than all before runs for the first time

  app::Version CurrentVersion() const { return state->currentVersion; }
  app::Version LatestVersion() const { return state->latestVersion; }
  app::Version MinimalVersion() const { return state->minimalVersion; }
  bool AvailableUpdate() const { return CurrentVersion() < LatestVersion(); }
  bool IsOutdated() const { return CurrentVersion() < MinimalVersion(); }
  const std::shared_ptr<State>& GetState() const { return state; }

  /// Asks the server for both. Whatever goes wrong is logged at most: these never fail, and end
  /// after some seconds.
  engine::Task<void> RefreshAsync() { return Forgive(LearnReleases()); }
  /// Asks for the oldest that may be used, where that isn't known for sure. It never is to those
  /// whom it keeps out: the server may have been wrong.
  engine::Task<void> RefreshMinimalVersionAsync() { return Forgive(LearnMinimalVersion()); }

  /// Loads it.
  void Initialize() override;
  /// Stores it.
  void Dispose() override { dataStorage->Set(storageKey, state); }

 private:
  engine::Task<void> LearnReleases();
  engine::Task<void> LearnMinimalVersion();
  engine::Task<void> Forgive(engine::Task<void> refresh);

  engine::Inject<app::storage::IFullDataStorage, "App"> dataStorage;
  engine::Inject<IAppReleaseService> service;
  std::shared_ptr<State> state = std::make_shared<State>();
};

}  // namespace accounts::versions
