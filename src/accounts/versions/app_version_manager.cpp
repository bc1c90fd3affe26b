#include "accounts/versions/app_version_manager.h"

#include "app/storage/recovery.h"
#include "app/versions/app_version.h"
#include "engine/log.h"
#include "engine/web_request.h"

namespace accounts::versions {
using app::Version;

Version ParseOr(const std::string& text, Version other) try {
  return Version::Parse(text);
} catch (const engine::FormatException&) {
  return other;
}

AppVersionState::AppVersionState()
    : currentVersion(app::GetBuildVersion()),
      latestVersion(currentVersion),
      minimalVersion(currentVersion) {}

void AppVersionState::BeforeWrite() {
  texts = {currentVersion.ToString(), latestVersion.ToString(), minimalVersion.ToString()};
}

void AppVersionState::AfterRead() {
  const Version present = app::GetBuildVersion();
  currentVersion = ParseOr(texts[0], present);
  latestVersion = ParseOr(texts[1], present);
  minimalVersion = ParseOr(texts[2], present);
}

void AppVersionManager::Initialize() {
  state = app::storage::GetOrCreateSafe<State>(*dataStorage, storageKey);
  const Version present = app::GetBuildVersion();
  if (state->currentVersion >= present) return;
  state->currentVersion = present;
  state->shouldSynchronizeMinimalVersionOnStartup = NewVersionStartup = true;
}

engine::Task<void> AppVersionManager::LearnReleases() {
  const Version latest = Version::Parse((co_await service->GetLatestRelease()).Version);
  if (latest > state->latestVersion) {
    state->latestVersion = latest;
    onNewRelease(latest);
  }
  const Version minimal = Version::Parse((co_await service->GetMinimalRelease()).Version);
  if (minimal != state->minimalVersion) state->shouldSynchronizeMinimalVersionOnStartup = true;
  state->minimalVersion = minimal;
}

engine::Task<void> AppVersionManager::LearnMinimalVersion() {
  if (!state->shouldSynchronizeMinimalVersionOnStartup && !IsOutdated()) co_return;
  state->minimalVersion = Version::Parse((co_await service->GetMinimalRelease()).Version);
  state->shouldSynchronizeMinimalVersionOnStartup = false;
}

engine::Task<void> AppVersionManager::Forgive(engine::Task<void> refresh) {
  using engine::WebRequestException;
  try {
    co_await refresh;
  } catch (const NoReleaseException&) {
  } catch (const engine::Exception& error) {
    const auto* request = dynamic_cast<const WebRequestException*>(&error);
    if (request && request->kind == WebRequestException::Kind::Connection)
      engine::Log("AppVersionManager exception: no internet connection");
    else
      engine::LogError("AppVersionManager exception. " +
                       engine::ErrorText(std::current_exception()));
  }
  dataStorage->Set(storageKey, state);  // phones end programs without a word
}

}  // namespace accounts::versions
