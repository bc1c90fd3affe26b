// What the publisher's login server gives.
#pragma once

#include "backend/oauth/authorization_token.h"
#include "backend/oauth/oauth_settings.h"

namespace backend::publisher_oauth {

using oauth::OAuthSettings;

/// Like the studio's, but stored as its fields alone.
struct AuthorizationToken : oauth::AuthorizationToken {
  template <class V>
  void Describe(V&& field) {
    oauth::AuthorizationToken::Describe([&](const char* name, auto& value) { field(name, value); });
  }
};

}  // namespace backend::publisher_oauth
