// Whether two saved logins are the same, and one number for each: the same ones have the same.
#pragma once

#include "backend/loginaccess/login_state.h"

namespace accounts::login {

/// What a server tells beside the login itself doesn't count.
struct AuthorizationTokenEqualityComparer {
  using TokenPtr = backend::oauth::TokenPtr;

  bool Equals(const TokenPtr& x, const TokenPtr& y) const;
  uint32_t GetHashCode(const TokenPtr& token) const;
};

struct LoginAccessSaveEqualityComparer {
  using LoginState = backend::loginaccess::LoginState;

  bool Equals(const LoginState& x, const LoginState& y) const;
  uint32_t GetHashCode(const LoginState& save) const;
};

}  // namespace accounts::login
