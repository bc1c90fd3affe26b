#include "cloudsync/storage/sas_provider_service.h"

namespace cloudsync::storage {

engine::Task<SasResult> SasProviderService::RequestAccess(std::string method,
                                                          std::string resourcePath,
                                                          Progress progress, engine::Token token) {
  const engine::WebReply reply =
      co_await SendRequest(BuildRequest(method, resourcePath), progress, token);
  co_return ParseSasResult(reply.body);
}

engine::Task<MetadataListResult> SasProviderService::ListAll(Progress progress,
                                                             engine::Token token) {
  const engine::WebReply reply = co_await SendRequest(BuildRequest("GET", ""), progress, token);
  co_return ParseListResult(reply.body);
}

engine::WebHeaders SasProviderWithAuthTokenService::GetHeaders() const {
  engine::WebHeaders headers = SasProviderService::GetHeaders();
  headers.emplace_back("Authorization", "bearer " + token);
  return headers;
}

}  // namespace cloudsync::storage
