#include "cloudsync/storage/service.h"

#include "cloudsync/storage/cloud_storage_utility.h"

namespace cloudsync::storage {
using engine::WebReply;
using engine::WebRequestException;

engine::Task<WebReply> SendRequest(engine::WebRequest request,
                                   ICloudStorageService::Progress progress, engine::Token token) {
  request.progress = std::move(progress);
  try {
    co_return co_await engine::Send(std::move(request), token);
  } catch (const WebRequestException& failure) {
    const int status = int(failure.reply.status);
    const auto inner = std::make_exception_ptr(
        WebRequestException(failure.kind, failure.error, WebReply{.status = status}));
    if (failure.kind == WebRequestException::Kind::Connection)
      throw CloudStorageNetworkException(failure.error, inner);
    throw CloudStorageBackendException(status, failure.error, inner);
  }
}

bool IsPage(const WebReply& reply) {
  const std::string type = ToLower(reply.headers.Get("Content-Type").value_or("text/html"));
  const size_t first = reply.body.find_first_not_of(" \t\r\n");
  return type.starts_with("text/html") && first != reply.body.npos && reply.body[first] == '<';
}

void RefuseReply(const WebReply& reply) {
  throw CloudStorageBackendException(int(reply.status), "The reply isn't the store's");
}

Service::Service(std::string uri, int timeout)
    : uri(uri.substr(0, uri.find_last_not_of('/') + 1)), timeout(timeout) {}

engine::WebRequest Service::BuildRequest(std::string method, const std::string& endpoint) const {
  return {.method = std::move(method),
          .url = uri + "/" + StorageVersion() + "/" + endpoint,
          .headers = GetHeaders(),
          .timeout = timeout};
}

}  // namespace cloudsync::storage
