// Whether the server of the accounts can be reached.
#pragma once

#include "engine/object.h"

namespace accounts::server {

struct IConnectionChecker {
  virtual ~IConnectionChecker() = default;
  /// The address that is asked.
  virtual const std::string& Endpoint() const = 0;
  /// Any answer will do.
  virtual engine::Task<bool> Ping(engine::Token cancellation) = 0;
};

class ConnectionChecker : public engine::Object, public IConnectionChecker {
 public:
  explicit ConnectionChecker(std::string endpoint) : endpoint(std::move(endpoint)) {}
  const std::string& Endpoint() const override { return endpoint; }
  engine::Task<bool> Ping(engine::Token cancellation) override;

 private:
  const std::string endpoint;
};

/// Doubles are always there.
class ConnectionCheckerStub : public engine::Object, public IConnectionChecker {
 public:
  const std::string& Endpoint() const override { return endpoint; }
  engine::Task<bool> Ping(engine::Token) override { co_return true; }

 private:
  const std::string endpoint;
};

}  // namespace accounts::server
