#include "accounts/server/backend_settings.h"

#include "app/build_env.h"
#include "engine/device.h"
#include "engine/log.h"
#include "engine/resources.h"

namespace accounts::server {

void OverrideOAuthSettings(BackendSettings& settings) {
  using enum engine::Device::Platform;
  const auto platform = engine::Device::Present().platform;
  const auto take = [](std::string& setting, const std::string& other) {
    if (!other.empty()) setting = other;
  };
  auto& oauth = settings.oauthSettings;
  const auto& overrides = settings.oAuthOverrideSettings;
  if (platform != Android && platform != IPhone)
    return take(oauth.redirectUri, overrides.desktopRedirectUri);
  const auto& build = app::BuildEnv::Instance();
  if (!build.IsDevelopment(build.GetBuildProductId())) return;
  const auto scheme = build.GetPref("BUILD_CUSTOM_URI_SCHEME");
  if (!scheme) return engine::LogError("Cannot override uri scheme: this build has none");
  oauth.redirectUri = *scheme + "://oauth/callback";
  take(oauth.clientId, overrides.devMobileClientId);
  take(oauth.clientSecret, overrides.devMobileClientSecret);
}

std::shared_ptr<BackendSettings> ReadBackendSettings() {
  const auto settings = std::make_shared<BackendSettings>();
  engine::ReadJson(std::string(engine::GetResource("AccountServer.json")), *settings);
  OverrideOAuthSettings(*settings);
  const auto& oauth = settings->oauthSettings;
  for (auto& [name, value] : {std::pair{"host", settings->host},
                              {"connectionCheck", settings->connectionCheck},
                              {"cloudStorage", settings->cloudStorage},
                              {"releaseHost", settings->releaseHost},
                              {"authorizationEndpoint", oauth.authorizationEndpoint},
                              {"tokenEndpoint", oauth.tokenEndpoint},
                              {"clientId", oauth.clientId},
                              {"redirectUri", oauth.redirectUri}})
    if (value.empty())
      throw engine::InvalidOperationException(
          "BUILD_LOGIN_MODE needs a server, and AccountServer.json has no " + std::string(name));
  return settings;
}

}  // namespace accounts::server
