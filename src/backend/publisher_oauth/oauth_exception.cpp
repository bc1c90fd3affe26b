#include "backend/publisher_oauth/oauth_exception.h"

#include "backend/oauth/authorization_token.h"

namespace backend::publisher_oauth {
namespace {
using engine::WebRequestException;

/// The standards write them so. Anything else may be a secret that was sent there.
std::string NameOf(const std::string& error) {
  const bool isName = error.find_first_not_of("abcdefghijklmnopqrstuvwxyz_") == error.npos;
  return isName ? error : "another error";
}

WebRequestException WithoutSecrets(const WebRequestException& failure) {
  if (failure.kind != WebRequestException::Kind::Protocol) return failure;
  engine::WebReply reply = failure.reply;
  reply.body = NameOf(ErrorIn(reply).value_or(""));
  return {failure.kind, failure.error, std::move(reply)};
}

/// A web page is none: filters of schools answer so.
bool IsRefusal(const engine::WebReply& reply) {
  const bool refuses = reply.status == 400 || reply.status == 401 || reply.status == 403;
  return refuses && (reply.body.empty() || ErrorIn(reply));
}

}  // namespace

OAuthException::OAuthException(const WebRequestException& failure)
    : Exception(WithoutSecrets(failure).what(), failure.Inner()),
      wasRefused(IsRefusal(failure.reply)),
      webRequestException(WithoutSecrets(failure)) {}

OAuthException OAuthException::Refusal(const std::string& error) {
  return OAuthException("The login server refused: " + NameOf(error), true);
}

std::optional<std::string> ErrorIn(const engine::WebReply& reply) {
  try {
    return engine::FromJson<oauth::JsonError>(reply.body).error;
  } catch (const engine::ArgumentException&) {
    return {};
  }
}

}  // namespace backend::publisher_oauth
