#include "app/versions/app_version.h"

#include "app/build_env.h"
#include "engine/format.h"
#include "engine/log.h"

namespace app {

Version GetBuildVersion() { return Version::Parse(BuildEnv::Instance().GetBuildVersion()); }

std::string AppVersion::ToString() const {
  return engine::Format("Runtime: {0}, BuildVersion: {1}, LatestUpgraded: {2}", runtime, build,
                        latestUpgraded);
}

void AppVersion::BeforeWrite() {
  serializedRuntimeVersion = runtime.ToString();
  serializedLatestUpgradedVersion = latestUpgraded.ToString();
}

void AppVersion::AfterRead() {
  const auto read = [](const std::string& text) {
    try {
      return Version::Parse(text);
    } catch (const engine::FormatException& error) {
      engine::LogWarning(std::string(error.what()) + ", it counts as this one");
      return GetBuildVersion();
    }
  };
  runtime = read(serializedRuntimeVersion);
  latestUpgraded = read(serializedLatestUpgradedVersion);
}

Subscription AppVersionScriptableObject::Subscribe(IObserver<AppVersionPtr>& observer) {
  observers.Add(observer);
  return observers.SubscriptionOf(observer);
}

void AppVersionScriptableObject::Change(Version& version, Version to) {
  version = to;
  observers.Tell(state);
}

}  // namespace app
