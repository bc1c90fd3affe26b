#include "accounts/server/binders.h"

#include "app/program_services.h"

namespace accounts::server {
using session::UserType;

void AuthenticatorBinder::Initialize() {
  for (auto* each : authenticables) each->SetAuthenticator(Borrow(*authenticator));
}

void AuthenticatorBinder::Dispose() {
  for (auto* each : authenticables) each->SetAuthenticator(nullptr);
}

void OAuthParameterBinder::OnLocaleSet(services::localization::Davuzar*,
                                       services::localization::Davuzar* localeUI) {
  Set("locale", localeUI->cultureName.substr(0, localeUI->cultureName.find('-')));
}

void OAuthParameterBinder::OnUserType(UserType userType) {
  Set("user_type", userType == UserType::Student ? "profile" : "user");
}

void OAuthParameterBinder::Set(const std::string& key, std::string value) {
  using Parameter = backend::oauth::OAuthSettings::AdditionalAuthorizationParameter;
  auto settings = oAuthManager->Settings();
  auto& parameters = settings.additionalAuthorizationParameters;
  auto found = std::ranges::find(parameters, key, &Parameter::key);
  if (found == parameters.end()) found = parameters.insert(found, {key, ""});
  found->value = std::move(value);
  oAuthManager->OverrideSettings(std::move(settings));
}

void UserStubBinder::OnUserType(UserType userType) {
  authenticator->AuthToken = userType == UserType::Student
                                 ? school->students.front().AuthorizationToken
                                 : school->teachers.front().AuthorizationToken;
}

}  // namespace accounts::server
