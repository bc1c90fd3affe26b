#include "accounts/versions/app_release_service.h"

#include "engine/format.h"
#include "engine/web_request.h"

namespace accounts::versions {
namespace {

/// Records are objects: a list needs one around it.
struct Releases {
  AppReleases items;

  template <class V>
  void Describe(V&& field) {
    field("items", items);
  }
};

}  // namespace

std::string ToText(const AppReleaseInfo& release) {
  return engine::Format("{0}: release {1} for {2} ({3})", release.BundleId, release.Version,
                        release.OperatingSystem, release.ReleasedAt.ToText("MM/dd/yyyy"));
}

engine::Task<std::string> AppReleaseService::SendRequest(std::string route, std::string bundleId,
                                                         std::string platform) {
  using engine::WebRequestException;
  try {
    const auto reply =
        co_await engine::Send({.url = EndPoint + "/" + route + ".json", .timeout = 10});
    co_return reply.body;
  } catch (const WebRequestException& error) {
    if (error.kind == WebRequestException::Kind::Connection || error.reply.status != 404) throw;
    throw NoReleaseException(error.what(), bundleId, platform, std::current_exception());
  }
}

engine::Task<AppReleases> AppReleaseService::GetReleases(std::string bundleId,
                                                         std::string platform) {
  const std::string list = co_await SendRequest(bundleId, bundleId, platform);
  auto releases = engine::FromJson<Releases>("{\"items\": " + list + "}").items;
  if (!platform.empty())
    std::erase_if(releases, [&](auto& each) { return each.OperatingSystem != platform; });
  co_return releases;
}

engine::Task<AppReleaseInfo> AppReleaseService::GetRelease(std::string bundleId,
                                                           std::string platform,
                                                           std::string version) {
  co_return engine::FromJson<AppReleaseInfo>(
      co_await SendRequest(bundleId + "/" + platform + "/" + version, bundleId, platform));
}

AppReleaseServiceStub::AppReleaseServiceStub(std::vector<std::string> versions)
    : stubVersions(std::move(versions)) {
  if (stubVersions.empty()) stubVersions = {app::AppInfoUtility::GetVersion()};
}

engine::Task<AppReleases> AppReleaseServiceStub::GetReleases(std::string bundleId) {
  AppReleases releases;
  for (auto& version : stubVersions)
    releases.push_back(
        {bundleId, version, engine::DateTime::Now(), app::AppInfoUtility::GetPlatformName()});
  co_return releases;
}

engine::Task<AppReleaseInfo> AppReleaseServiceStub::GetRelease(std::string bundleId,
                                                               std::string platform, std::string) {
  co_return AppReleaseInfo{bundleId, stubVersions.back(), engine::DateTime::Now(), platform};
}

}  // namespace accounts::versions
