// What all doubles of the back end's clients share: they fail as a real one does.
#pragma once

#include "backend/http/http_status_code.h"
#include "backend/userbackend/backend_exceptions.h"
#include "backend/userbackend/doubles/authenticator_stub.h"
#include "backend/userbackend/doubles/backend_stub.h"
#include "backend/userbackend/doubles/network_stub.h"
#include "engine/object.h"

namespace backend::userbackend::doubles {
using http::HttpStatusCode;

class BackendServiceStub : public engine::Object,
                           public virtual app::IAuthenticable,
                           public INetworkServiceStub {
 public:
  BackendServiceStub(std::shared_ptr<BackendStub> backend,
                     std::shared_ptr<AuthenticatorStub> authenticatorStub,
                     std::shared_ptr<NetworkStub> network)
      : backend(std::move(backend)),
        authenticatorStub(std::move(authenticatorStub)),
        network(std::move(network)) {}

  /// Kept for who asks. Who is logged in is up to the double that it was made with.
  std::shared_ptr<app::IAuthenticator> Authenticator() const override { return authenticator; }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    authenticator = std::move(to);
  }
  void SetNetwork(std::shared_ptr<NetworkStub> to) override { network = std::move(to); }

 protected:
  /// The way there: every call begins with it.
  engine::Task<void> EmulateNetwork(engine::Token cancellation);
  /// The same, then gives who is logged in.
  engine::Task<std::shared_ptr<IUserInfo>> EmulateGetUser(engine::Token cancellation);
  [[noreturn]] static void Refuse(HttpStatusCode status, std::string message = "Emulated") {
    throw BackendException(int(status), std::move(message));
  }
  std::shared_ptr<IUserInfo> GetUser() const {
    return backend->GetUser(authenticatorStub->AuthToken);
  }

  const std::shared_ptr<BackendStub> backend;
  std::shared_ptr<AuthenticatorStub> authenticatorStub;

 private:
  std::shared_ptr<app::IAuthenticator> authenticator;
  std::shared_ptr<NetworkStub> network;
};

}  // namespace backend::userbackend::doubles
