#include "family/core/backend_settings.h"

#include <charconv>

#include "engine/format.h"

namespace family::core {
namespace {

std::string Replaced(std::string text, const std::string& what, const std::string& by) {
  for (size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += by.size())
    text.replace(at, what.size(), by);
  return text;
}

}  // namespace

std::optional<BackendEnvironment> FindEnvironment(const std::string& name) {
  int number = -1;
  const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), number);
  const bool isNumber = error == std::errc() && end == name.data() + name.size();
  for (int i = 0; i <= int(BackendEnvironment::stub); i++)
    if (isNumber ? i == number : engine::ToText(BackendEnvironment(i)) == name)
      return BackendEnvironment(i);
  return {};
}

void BackendSettings::SetEnvironment(core::BackendEnvironment to) {
  backendEnvironment = to;
  const size_t dot = productionDomain.rfind('.');
  if (to == core::BackendEnvironment::production || dot == std::string::npos) return;
  const std::string domain =
      productionDomain.substr(0, dot) + "-" + engine::ToText(to) + productionDomain.substr(dot);
  for (std::string* address : {&loginEndPoint, &signupEndPoint, &authenticateEndPoint,
                               &userDataEndPoint, &splitToolEndPoint, &wumbaEventEndPoint,
                               &deleteAccountEndpoint, &oauthSettings->authorizationEndpoint,
                               &oauthSettings->tokenEndpoint, &oauthSettings->revokeTokenEndpoint})
    *address = Replaced(*address, productionDomain, domain);
  if (to == core::BackendEnvironment::stage)
    cdnEndpoint = Replaced(cdnEndpoint, productionDomain, domain);
}

BackendSettings BackendSettings::Copy() const {
  BackendSettings copy = *this;
  copy.oauthSettings = std::make_shared<backend::publisher_oauth::OAuthSettings>(*oauthSettings);
  return copy;
}

}  // namespace family::core
