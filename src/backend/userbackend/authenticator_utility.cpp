#include "backend/userbackend/authenticator_utility.h"

namespace backend::userbackend {

bool CanAuthenticate(const app::IAuthenticator* self, std::exception_ptr& exception) {
  exception = nullptr;
  if (self && self->CanAuthenticate()) return true;
  exception = std::make_exception_ptr(
      CannotAuthenticateException(self ? "Authentication is not ready" : "Authenticator is null"));
  return false;
}

bool CanAuthenticate(const app::IAuthenticable& service, std::exception_ptr& exception) {
  return CanAuthenticate(service.Authenticator().get(), exception);
}

void AssertAuthenticationReady(const app::IAuthenticable& service) {
  std::exception_ptr exception;
  if (!CanAuthenticate(service, exception)) std::rethrow_exception(exception);
}

}  // namespace backend::userbackend
