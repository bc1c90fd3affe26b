#include "backend/userbackend/doubles/backend_service_stub.h"

#include "backend/userbackend/authenticator_utility.h"
#include "engine/loop.h"

namespace backend::userbackend::doubles {

engine::Task<void> BackendServiceStub::EmulateNetwork(engine::Token cancellation) {
  std::exception_ptr exception;
  if (!CanAuthenticate(authenticatorStub.get(), exception)) std::rethrow_exception(exception);
  const auto way = network;  // others may take it away meanwhile
  co_await engine::DelayUnscaled(engine::There(way.get()).delay, cancellation);
  if (way->internalError)
    throw BackendException(int(HttpStatusCode::InternalServerError),
                           "Emulated internal server error");
  if (way->networkError) throw BackendNetworkException("Emulated network error");
}

engine::Task<std::shared_ptr<IUserInfo>> BackendServiceStub::EmulateGetUser(
    engine::Token cancellation) {
  co_await EmulateNetwork(cancellation);
  const auto user = GetUser();
  if (!user) Refuse(HttpStatusCode::Unauthorized);
  co_return user;
}

}  // namespace backend::userbackend::doubles
