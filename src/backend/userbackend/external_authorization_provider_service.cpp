#include "backend/userbackend/external_authorization_provider_service.h"

#include "backend/http/http_status_code.h"

namespace backend::userbackend {

engine::Task<std::string> ExternalAuthorizationProviderService::GetAuthorizationToken(
    std::string profileId, engine::Token cancellation) {
  std::string token =
      co_await Ask("GET", {"api", "v2", "profiles", profileId, "token"}, "", cancellation);
  // Filters of schools answer with a page of their own.
  const size_t first = token.find_first_not_of(" \t\r\n");
  if (first == token.npos || token[first] == '<')
    throw BackendException(int(http::HttpStatusCode::OK), "The reply is no token");
  co_return token;
}

}  // namespace backend::userbackend
