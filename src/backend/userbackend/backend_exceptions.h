// Why the back end didn't do what it was asked for.
#pragma once

#include "engine/errors.h"

namespace backend::userbackend {

/// Never thrown itself.
using BackendExceptionBase = engine::Kind<"BackendExceptionBase">;

/// It refused, or its reply broke off.
class BackendException : public BackendExceptionBase {
 public:
  BackendException(int status, std::string message, std::exception_ptr inner = nullptr)
      : Kind(std::move(message), std::move(inner)), StatusCode(status) {}
  const char* TypeName() const override { return "BackendException"; }

  int StatusCode;  // of the reply, see backend::http::HttpStatusCode
};

/// It couldn't be reached.
using BackendNetworkException = engine::Kind<"BackendNetworkException", BackendExceptionBase>;

}  // namespace backend::userbackend
