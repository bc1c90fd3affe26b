// Whether requests can be sent in somebody's name.
#pragma once

#include "app/authenticator.h"

namespace backend::userbackend {

class CannotAuthenticateException : public engine::Exception {
 public:
  explicit CannotAuthenticateException(std::string message = "Cannot authenticate now")
      : Exception(std::move(message)) {}
  const char* TypeName() const override { return "CannotAuthenticateException"; }
};

/// If not, the exception says what is missing.
bool CanAuthenticate(const app::IAuthenticator* self, std::exception_ptr& exception);
bool CanAuthenticate(const app::IAuthenticable& service, std::exception_ptr& exception);
/// Throws that exception.
void AssertAuthenticationReady(const app::IAuthenticable& service);

}  // namespace backend::userbackend
