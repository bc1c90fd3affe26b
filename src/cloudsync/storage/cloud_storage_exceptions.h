// Why the cloud didn't do what it was asked for.
#pragma once

#include "engine/web_request.h"

namespace cloudsync::storage {

/// "NotFound" for 404, or the number where it has no name.
std::string StatusName(int status);

/// Never thrown itself.
class CloudStorageExceptionBase : public engine::Exception {
 public:
  using Exception::Exception;
  const char* TypeName() const override { return "CloudStorageExceptionBase"; }
  /// The failed request behind it, if that is what led to it.
  const engine::WebRequestException* WebRequestException() const;
};

/// The store answered with an error, or would.
class CloudStorageBackendException : public CloudStorageExceptionBase {
 public:
  CloudStorageBackendException(int status, std::string message, std::exception_ptr inner = nullptr)
      : CloudStorageExceptionBase(std::move(message), std::move(inner)), StatusCode(status) {}
  const char* TypeName() const override { return "CloudStorageBackendException"; }

  const int StatusCode;  // see backend::http::HttpStatusCode
};

/// It couldn't be reached.
class CloudStorageNetworkException : public CloudStorageExceptionBase {
 public:
  using CloudStorageExceptionBase::CloudStorageExceptionBase;
  const char* TypeName() const override { return "CloudStorageNetworkException"; }
  bool IsTimeoutError() const { return what() == std::string("Request timeout"); }
};

}  // namespace cloudsync::storage
