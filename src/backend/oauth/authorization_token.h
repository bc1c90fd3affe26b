// What a login server gives, and how the parts of a login tell each other of it.
#pragma once

#include "engine/date_time.h"
#include "engine/event.h"
#include "engine/record.h"

namespace backend::oauth {

/// The fields are those of the server's reply. What it leaves out stays empty or 0.
struct AuthorizationToken {
  std::string access_token;
  int32_t expires_in = 0;  // seconds
  int64_t issued_at = 0;   // ticks of the local clock
  std::string refresh_token;
  std::string scope;  // several stand between blanks
  std::string token_type, id_token, device_secret;

  engine::DateTime IssuedAt() const { return {issued_at, engine::DateTime::Kind::Unspecified}; }
  void SetIssuedAt(engine::DateTime to) { issued_at = to.ticks; }
  bool IssuedAtIsNull() const { return issued_at == 0; }
  engine::DateTime ExpiresAt() const;
  /// Also if the clock has gone back since: nobody knows how old it is then.
  bool Expired() const;
  std::vector<std::string> Scope() const;
  /// Takes all that the other has, also what it lacks. One without a time is new now.
  void Refresh(const AuthorizationToken& refreshToken);
  /// For people who look for a fault: of secrets it tells the length.
  std::string ToString() const;

  template <class V>
  void Describe(V&& field) {
    field("access_token", access_token);
    field("expires_in", expires_in);
    field("issued_at", issued_at);
    field("refresh_token", refresh_token);
    field("scope", scope);
    field("token_type", token_type);
    field("id_token", id_token);
    field("device_secret", device_secret);
    if constexpr (std::same_as<std::remove_cvref_t<V>, engine::RecordWriter>) {
      // Saved logins hold all of it twice. Nobody reads this half.
      const auto again = [&](const char* name, auto value) { field(name, value); };
      const std::string time = "yyyy-MM-ddTHH:mm:ss.FFFFFFF";
      again("AccessToken", access_token);
      again("ExpiresIn", expires_in);
      again("ExpiresAt", ExpiresAt().ToText(time));
      again("IssuedAt", IssuedAt().ToText(time));
      again("Expired", Expired());
      again("RefreshToken", refresh_token);
      again("Scope", Scope());
      again("TokenType", token_type);
      again("IdToken", id_token);
      again("DeviceSecret", device_secret);
    }
  }
};
using TokenPtr = std::shared_ptr<AuthorizationToken>;

/// What a server says instead.
struct JsonError {
  std::string error, error_description;
  template <class V>
  void Describe(V&& field) {
    field("error", error);
    field("error_description", error_description);
  }
};

using AuthorizationCodeEvent = engine::Event<std::string, std::string>;  // the code and the state
using AuthorizationTokenEvent = engine::Event<TokenPtr>;
using AuthorizationErrorEvent = engine::Event<std::string>;
using AuthenticationEvent = engine::Event<>;
using RevokeTokenEvent = engine::Event<>;
using RevokeTokenErrorEvent = engine::Event<std::string>;

}  // namespace backend::oauth
