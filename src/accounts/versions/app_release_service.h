// Which versions of the program were published, as the server of releases tells.
#pragma once

#include "app/analytics/app_info_utility.h"
#include "app/versions/version.h"
#include "engine/date_time.h"
#include "engine/object.h"
#include "engine/record.h"

namespace accounts::versions {

struct AppReleaseInfo {
  std::string BundleId, Version;
  engine::DateTime ReleasedAt;
  std::string OperatingSystem;  // "android", see `app::AppInfoUtility::GetPlatformName`

  template <class V>
  void Describe(V&& field) {
    field("bundle_id", BundleId);
    field("version", Version);
    field("released_at", releasedAt);
    field("operating_system", OperatingSystem);
  }
  void BeforeWrite() { releasedAt = ReleasedAt.ToIso(); }
  /// A FormatException tells of a date that is none.
  void AfterRead() { ReleasedAt = engine::DateTime::FromText(releasedAt); }
  /// "game: release 1.2.0 for ios (12/24/2026)"
  friend std::string ToText(const AppReleaseInfo& release);

  std::string releasedAt = "";  // only while it is written or read
};
using AppReleases = std::vector<AppReleaseInfo>;

/// The server knows of no such release.
class NoReleaseException : public engine::Exception {
 public:
  NoReleaseException(const std::string& message, std::string bundleId, std::string platform,
                     std::exception_ptr inner)
      : Exception("No release found: " + message, std::move(inner)),
        bundleId(std::move(bundleId)),
        platform(std::move(platform)) {}
  const char* TypeName() const override { return "NoReleaseException"; }

  const std::string bundleId, platform;  // the platform is empty where all were asked for
};

/// What the server says otherwise is a WebRequestException.
struct IAppReleaseService {
  virtual ~IAppReleaseService() = default;
  virtual engine::Task<AppReleases> GetReleases(std::string bundleId) = 0;
  virtual engine::Task<AppReleases> GetReleases(std::string bundleId, std::string platform) = 0;
  /// The version may be "latest", or "minimal": the oldest that may still be used.
  virtual engine::Task<AppReleaseInfo> GetRelease(std::string bundleId, std::string platform,
                                                  std::string version) = 0;

  // ---- of this program
  engine::Task<AppReleaseInfo> GetLatestRelease() { return GetOwn("latest"); }
  engine::Task<AppReleaseInfo> GetMinimalRelease() { return GetOwn("minimal"); }

 private:
  engine::Task<AppReleaseInfo> GetOwn(std::string version) {
    using app::AppInfoUtility;
    return GetRelease(AppInfoUtility::GetBundleId(), AppInfoUtility::GetPlatformName(),
                      std::move(version));
  }
};

class AppReleaseService : public engine::Object, public IAppReleaseService {
 public:
  const std::string EndPoint;

  explicit AppReleaseService(std::string endPoint) : EndPoint(std::move(endPoint)) {}
  engine::Task<AppReleases> GetReleases(std::string bundleId) override {
    return GetReleases(std::move(bundleId), "");
  }
  engine::Task<AppReleases> GetReleases(std::string bundleId, std::string platform) override;
  engine::Task<AppReleaseInfo> GetRelease(std::string bundleId, std::string platform,
                                          std::string version) override;

 private:
  /// Gives the text of "EndPoint/route.json".
  engine::Task<std::string> SendRequest(std::string route, std::string bundleId,
                                        std::string platform);
};

/// Answers without a server.
class AppReleaseServiceStub : public engine::Object, public IAppReleaseService {
 public:
  /// The oldest first. Without any, there is only this version.
  explicit AppReleaseServiceStub(std::vector<std::string> stubVersions = {});
  engine::Task<AppReleases> GetReleases(std::string bundleId) override;
  engine::Task<AppReleases> GetReleases(std::string bundleId, std::string) override {
    return GetReleases(std::move(bundleId));
  }
  /// The last one, whichever is asked for.
  engine::Task<AppReleaseInfo> GetRelease(std::string bundleId, std::string platform,
                                          std::string version) override;

 private:
  std::vector<std::string> stubVersions;
};

}  // namespace accounts::versions
