#include "accounts/server/connection_checker.h"

#include "engine/web_request.h"

namespace accounts::server {

engine::Task<bool> ConnectionChecker::Ping(engine::Token cancellation) {
  try {
    co_await engine::Send({.method = "HEAD", .url = endpoint, .timeout = 10}, cancellation);
    co_return true;
  } catch (const engine::WebRequestException& error) {
    co_return error.kind != engine::WebRequestException::Kind::Connection;
  }
}

}  // namespace accounts::server
