#include "backend/oauth/oauth_http_listener.h"

#include <arpa/inet.h>
#include <poll.h>
#include <strings.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cstring>

#include "backend/oauth/back_to_game_page.h"
#include "backend/oauth/login_exception.h"
#include "engine/application.h"
#include "engine/loop.h"
#include "engine/uri.h"

namespace backend::oauth {
namespace {

std::string Reply(const std::string& status, const std::string& page) {
  return "HTTP/1.1 " + status +
         "\r\nContent-Type: text/html; charset=utf-8\r\nCache-Control: no-store"
         "\r\nConnection: close\r\nContent-Length: " +
         std::to_string(page.size()) + "\r\n\r\n" + page;
}

/// Takes no connection from other devices.
int Listen(int port) {
  const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
  // The login before this one may have ended a moment ago.
  const int yes = 1;
  setsockopt(listener, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
  const sockaddr_in address{.sin_family = AF_INET,
                            .sin_port = htons(uint16_t(port)),
                            .sin_addr = {htonl(INADDR_LOOPBACK)}};
  if (bind(listener, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0 &&
      listen(listener, 10) == 0)
    return listener;
  const std::string reason = std::strerror(errno);
  close(listener);
  throw LoginException("The browser can't lead back to port " + std::to_string(port) + ": " +
                       reason);
}

}  // namespace

std::string GetParameterValueFromUrl(const std::string& url, const std::string& paramName) {
  const std::string start = paramName + "=";
  for (size_t mark = url.find_first_of("?&"); mark != url.npos;) {
    const size_t begin = mark + 1;
    mark = url.find_first_of("?&", begin);
    const std::string parameter = url.substr(begin, mark - begin);
    if (strncasecmp(parameter.c_str(), start.c_str(), start.size()) == 0)
      return engine::UnescapeUri(parameter.substr(start.size()));
  }
  return "";
}

OAuthHttpListener::OAuthHttpListener(const std::string& redirectUri) {
  if (!redirectUri.starts_with("http://")) return;
  const engine::Uri address = engine::Uri::FromText(redirectUri);
  if (address.host != "127.0.0.1" && address.host != "localhost") return;
  server = redirectUri.substr(0, redirectUri.find('/', std::string("http://").size()));
  page = BackToGamePage();
  listener = Listen(address.port ? address.port : 80);
  watch = engine::Until([this] {
    RaiseRedirects();
    return false;
  });
  thread = std::jthread([this](std::stop_token stop) { Serve(stop); });
}

OAuthHttpListener::~OAuthHttpListener() {
  if (listener < 0) return;
  thread.request_stop();
  shutdown(listener, SHUT_RDWR);  // wakes it
  thread.join();
  close(listener);
}

void OAuthHttpListener::Serve(std::stop_token stop) {
  // Browsers open connections before they know what to ask, so none may keep others waiting.
  std::map<int, std::string> requests;
  constexpr size_t most = 64;  // browsers open fewer, and the game needs files, too
  while (!stop.stop_requested()) {
    std::vector<pollfd> awaited{{listener, POLLIN, 0}};
    for (auto& [connection, request] : requests) awaited.push_back({connection, POLLIN, 0});
    poll(awaited.data(), awaited.size(), -1);
    for (auto& [connection, events, news] : awaited) {
      if (connection == listener || !news) continue;
      constexpr size_t longest = 1 << 16;
      char part[4096];
      const ssize_t size = recv(connection, part, sizeof part, MSG_DONTWAIT);
      std::string& request = requests[connection];
      request.append(part, std::max<ssize_t>(size, 0));
      const bool isWhole = request.find("\r\n\r\n") != request.npos;
      if (!isWhole && size > 0 && request.size() < longest) continue;
      if (isWhole) {
        const std::string answer = Answer(request);
        send(connection, answer.data(), answer.size(), MSG_NOSIGNAL | MSG_DONTWAIT);
      }
      close(connection);
      requests.erase(connection);
    }
    if (!awaited[0].revents) continue;
    if (requests.size() == most) close(requests.extract(requests.begin()).key());
    if (const int connection = accept4(listener, nullptr, nullptr, SOCK_CLOEXEC); connection >= 0)
      requests[connection];
  }
  for (auto& [connection, request] : requests) close(connection);
}

std::string OAuthHttpListener::Answer(const std::string& request) {
  // "GET /login?code=7 HTTP/1.1"
  const size_t begin = request.find(' ') + 1;
  const std::string address = server + request.substr(begin, request.find(' ', begin) - begin);
  if (GetParameterValueFromUrl(address, "code").empty() &&
      GetParameterValueFromUrl(address, "error").empty())
    return Reply("404 Not Found", "");  // browsers ask for icons, too
  const std::scoped_lock lock(mutex);
  redirects.push_back(address);
  return Reply("200 OK", page);
}

void OAuthHttpListener::RaiseRedirects() {
  std::vector<std::string> raised;
  {
    const std::scoped_lock lock(mutex);
    raised.swap(redirects);
  }
  // Whoever hears of it may end the login, and this with it.
  for (auto& address : raised) engine::Guarded([&] { engine::application.onDeepLink(address); });
}

}  // namespace backend::oauth
