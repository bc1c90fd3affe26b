// How requests to servers show who sends them.
#pragma once

#include "engine/web_request.h"

namespace app {

struct IAuthenticator {
  virtual ~IAuthenticator() = default;
  /// Whether somebody is logged in.
  virtual bool CanAuthenticate() const = 0;
  virtual void AuthenticateRequestHeaders(engine::WebHeaders& headers) = 0;
};

/// A service that goes without one until somebody logs in.
struct IAuthenticable {
  virtual ~IAuthenticable() = default;
  virtual std::shared_ptr<IAuthenticator> Authenticator() const = 0;
  virtual void SetAuthenticator(std::shared_ptr<IAuthenticator> to) = 0;
};

}  // namespace app
