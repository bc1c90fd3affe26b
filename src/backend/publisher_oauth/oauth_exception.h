// Why the publisher's login server gave no token.
#pragma once

#include "engine/web_request.h"

namespace backend::publisher_oauth {

class OAuthException : public engine::Exception {
 public:
  explicit OAuthException(std::string message, bool wasRefused = false)
      : Exception(std::move(message)), wasRefused(wasRefused) {}
  explicit OAuthException(const engine::WebRequestException& failure);
  /// For an error that the server names itself.
  static OAuthException Refusal(const std::string& error);
  const char* TypeName() const override { return "OAuthException"; }

  /// The server said no. Otherwise it couldn't be asked, and whoever was logged in still is.
  const bool wasRefused;
  /// Of the text of an error reply only the name of the error is left: servers may repeat in it
  /// what they were sent.
  const std::optional<engine::WebRequestException> webRequestException;
};

/// The error that a reply names; none if the reply is no JSON.
std::optional<std::string> ErrorIn(const engine::WebReply& reply);

}  // namespace backend::publisher_oauth
