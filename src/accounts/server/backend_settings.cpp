#include "accounts/server/backend_settings.h"

#include "engine/resources.h"

namespace accounts::server {

std::shared_ptr<BackendSettings> ReadBackendSettings() {
  const auto settings = std::make_shared<BackendSettings>();
  engine::ReadJson(std::string(engine::GetResource("AccountServer.json")), *settings);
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
