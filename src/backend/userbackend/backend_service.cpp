#include "backend/userbackend/backend_service.h"

#include "backend/http/web_request_builder.h"
#include "backend/userbackend/authenticator_utility.h"
#include "engine/web_request.h"

namespace backend::userbackend {
using engine::WebRequestException;

namespace {

/// Servers may repeat what they refuse, and errors are logged. Children's names and the codes of
/// classes are sent in bodies.
WebRequestException WithoutSecrets(const WebRequestException& failure, const std::string& header,
                                   bool hadBody) {
  engine::WebReply reply = failure.reply;
  if (hadBody) reply.body.clear();
  const std::string token = header.substr(header.rfind(' ') + 1);
  if (!token.empty() && reply.body.find(token) != reply.body.npos)
    reply.body = "(The reply repeats the token)";
  return {failure.kind, failure.error, std::move(reply)};
}

std::exception_ptr ParseBackendException(const WebRequestException& failure) {
  const auto inner = std::make_exception_ptr(failure);
  if (failure.kind == WebRequestException::Kind::Connection)
    return std::make_exception_ptr(
        BackendNetworkException(std::string("Network Error: ") + failure.what(), inner));
  return std::make_exception_ptr(
      BackendException(int(failure.reply.status), failure.what(), inner));
}

}  // namespace

engine::Task<std::string> BackendService::Ask(std::string method, std::vector<std::string> path,
                                              std::string body, engine::Token cancellation) {
  AssertAuthenticationReady(*this);
  engine::WebRequest request{.method = std::move(method),
                             .url = EndPoint,
                             .body = std::move(body),
                             .timeout = timeout,
                             .longestReply = http::longestRecord};
  for (auto& part : path) request.url += "/" + part;
  authenticator->AuthenticateRequestHeaders(request.headers);
  const std::string authorization = request.headers.Get("Authorization").value_or("");
  const bool hasBody = !request.body.empty();
  if (hasBody) request.headers.Set("Content-Type", "application/json");
  try {
    co_return (co_await engine::Send(std::move(request), cancellation)).body;
  } catch (const WebRequestException& failure) {
    std::rethrow_exception(ParseBackendException(WithoutSecrets(failure, authorization, hasBody)));
  }
}

}  // namespace backend::userbackend
