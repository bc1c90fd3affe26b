// Takes reports without a server, and keeps none.
#pragma once

#include "backend/userbackend/activity_report.h"
#include "backend/userbackend/doubles/backend_service_stub.h"

namespace backend::userbackend::doubles {

class ActivityReportServiceStub : public BackendServiceStub {
 public:
  using BackendServiceStub::BackendServiceStub;

  /// Unlike that of the others, this one says who is logged in. Only doubles can.
  std::shared_ptr<app::IAuthenticator> Authenticator() const override { return authenticatorStub; }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    authenticatorStub = std::dynamic_pointer_cast<AuthenticatorStub>(to);
  }
  /// False if the back end has an error.
  engine::Task<bool> PublishActivityReport(ActivityReport, engine::Token cancellation) {
    co_await EmulateNetwork(cancellation);
    co_return !backend->internalServerError;
  }
};

}  // namespace backend::userbackend::doubles
