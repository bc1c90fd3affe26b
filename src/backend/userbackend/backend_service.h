// What all clients of the back end share.
#pragma once

#include "app/authenticator.h"
#include "app/storage/serializor.h"
#include "backend/userbackend/backend_exceptions.h"
#include "engine/object.h"

namespace backend::userbackend {

class BackendService : public engine::Object, public virtual app::IAuthenticable {
 public:
  using Serializor = app::storage::ISerializor<std::string>;

  /// The end point has no "/" at its end. The timeout is in seconds.
  BackendService(std::string endPoint, std::shared_ptr<Serializor> serializer, int timeout = 10)
      : EndPoint(std::move(endPoint)), timeout(timeout), serializer(std::move(serializer)) {}

  std::shared_ptr<app::IAuthenticator> Authenticator() const override { return authenticator; }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    authenticator = std::move(to);
  }

  const std::string EndPoint;

 protected:
  /// One request in the name of whoever is logged in. Gives the reply's text. The parts of the path
  /// are sent as they are; a body is JSON.
  engine::Task<std::string> Ask(std::string method, std::vector<std::string> path, std::string body,
                                engine::Token cancellation);
  template <engine::Record T>
  T Deserialize(const std::string& raw) const {
    T record = serializer->Deserialize<T>(raw);
    // An error with status 200 would read as a user or class of whom nothing is known.
    if constexpr (requires { record.id; })
      if (record.id.empty()) throw engine::ArgumentException("Unreadable JSON: it has no id");
    return record;
  }

 private:
  const int timeout;
  const std::shared_ptr<Serializor> serializer;
  std::shared_ptr<app::IAuthenticator> authenticator;
};

}  // namespace backend::userbackend
