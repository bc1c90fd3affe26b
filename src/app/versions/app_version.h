// Which version of the program ran last with some stored data.
#pragma once

#include "app/entity.h"
#include "app/observable.h"
#include "app/stateable.h"
#include "app/versions/version.h"
#include "engine/record.h"

namespace app {

/// That of this program.
Version GetBuildVersion();

struct IAppVersion {
  virtual ~IAppVersion() = default;
  /// That ran last,
  virtual Version RuntimeVersion() const = 0;
  virtual void SetRuntimeVersion(Version to) = 0;
  /// that runs now,
  virtual Version BuildVersion() const = 0;
  /// and of the data before it was last cleared for being too old.
  virtual Version LatestUpgradedVersion() const = 0;
  virtual void SetLatestUpgradedVersion(Version to) = 0;
};

class AppVersion final : public engine::Stored<AppVersion> {
 public:
  static constexpr Version empty{0, 0, 0};

  explicit AppVersion(Version all = empty) : runtime(all), build(all), latestUpgraded(all) {}
  Version runtime, build, latestUpgraded;
  std::string ToString() const;

  template <class V>
  void Describe(V&& field) {
    field("serializedRuntimeVersion", serializedRuntimeVersion);
    field("serializedLatestUpgradedVersion", serializedLatestUpgradedVersion);
  }
  void BeforeWrite();
  /// What is no version reads as that of the build: nothing is cleared for a broken text.
  void AfterRead();

 private:
  std::string serializedRuntimeVersion = "0.0.0", serializedLatestUpgradedVersion = "0.0.0";
};
using AppVersionPtr = std::shared_ptr<AppVersion>;

/// The live record. Observers hear of each change.
class AppVersionScriptableObject : public Asset,
                                   public IAppVersion,
                                   public IStateable<AppVersion>,
                                   public IObservable<AppVersionPtr> {
 public:
  Version RuntimeVersion() const override { return state->runtime; }
  void SetRuntimeVersion(Version to) override { Change(state->runtime, to); }
  Version BuildVersion() const override { return state->build; }
  void SetBuildVersion(Version to) { Change(state->build, to); }
  Version LatestUpgradedVersion() const override { return state->latestUpgraded; }
  void SetLatestUpgradedVersion(Version to) override { Change(state->latestUpgraded, to); }

  /// Nobody hears of this.
  void SetState(AppVersionPtr to) override { state = std::move(to); }
  AppVersionPtr GetState() override { return state; }
  /// Tells nothing before the first change.
  Subscription Subscribe(IObserver<AppVersionPtr>& observer) override;

 private:
  void Change(Version& version, Version to);

  AppVersionPtr state = std::make_shared<AppVersion>();
  Observers<AppVersionPtr> observers;
};

}  // namespace app
