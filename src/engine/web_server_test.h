// For tests of what speaks to servers.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <deque>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>

#include "engine/loop.h"

namespace engine {

/// A server on this device. It gives one answer on each connection unless that keeps it alive, in
/// the order of its script, or as somebody else decides.
class WebServer {
 public:
  struct Answer {
    std::string text;                        // an empty one never comes
    std::chrono::microseconds between = {};  // its bytes; none if they come together
  };
  static Answer Reply(const std::string& status, const std::string& body = "") {
    return {"HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) +
            "\r\nConnection: close\r\n\r\n" + body};
  }

  explicit WebServer(std::deque<Answer> script)
      : WebServer([script = std::move(script)](auto&) mutable -> std::optional<Answer> {
          if (script.empty()) return {};
          const Answer next = script.front();
          script.pop_front();
          return next;
        }) {}
  /// It is asked on the server's thread. Without an answer the connection closes.
  template <std::invocable<const std::string&> Choose>
  explicit WebServer(Choose choose) : choose(std::move(choose)) {
    setenv("no_proxy", "127.0.0.1", true);
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    listen(listener, 10);
    thread = std::jthread([this](std::stop_token stop) { Serve(stop); });
  }
  ~WebServer() {
    thread.request_stop();
    shutdown(listener, SHUT_RDWR);
    thread.join();
    close(listener);
  }

  std::string Url(const std::string& path = "/") const {
    return "http://127.0.0.1:" + std::to_string(port) + path;
  }
  /// What came so far, each with its head and body.
  std::vector<std::string> Requests() const {
    const std::scoped_lock lock(mutex);
    return requests;
  }

 private:
  void Serve(std::stop_token stop) {
    for (int connection; (connection = accept(listener, nullptr, nullptr)) >= 0;
         close(connection))
      while (AnswerNext(connection, stop)) {
        constexpr timeval patience{.tv_sec = 0, .tv_usec = 200'000};  // others are waiting
        setsockopt(connection, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
      }
  }
  /// Whether more may come on this connection.
  bool AnswerNext(int connection, const std::stop_token& stop) {
    const std::string request = Read(connection);
    if (request.empty()) return false;  // whoever came has given up
    {
      const std::scoped_lock lock(mutex);
      requests.push_back(request);
    }
    const auto chosen = choose(request);
    if (!chosen) return false;
    const Answer& answer = *chosen;
    char byte;
    while (answer.text.empty() && !stop.stop_requested() &&
           recv(connection, &byte, 1, MSG_DONTWAIT) != 0)
      usleep(1000);
    const size_t step = answer.between.count() ? 1 : answer.text.size();
    for (size_t done = 0; done < answer.text.size() && !stop.stop_requested();) {
      const ssize_t sent = send(connection, &answer.text[done],
                                std::min(step, answer.text.size() - done), MSG_NOSIGNAL);
      if (sent < 0) break;
      done += sent;
      std::this_thread::sleep_for(answer.between);
    }
    return answer.text.find("\r\nConnection: keep-alive\r\n") != answer.text.npos;
  }
  static std::string Read(int connection) {
    std::string text;
    char part[1 << 16];
    for (size_t end = text.npos; end == text.npos || text.size() < end;) {
      const ssize_t size = recv(connection, part, sizeof part, 0);
      if (size <= 0) break;
      text.append(part, size);
      const size_t head = text.find("\r\n\r\n"), length = text.find("Content-Length: ");
      if (head != text.npos)
        end = head + 4 + (length < head ? std::stoul(text.substr(length + 16)) : 0);
    }
    return text;
  }

  const std::function<std::optional<Answer>(const std::string&)> choose;
  std::vector<std::string> requests;
  mutable std::mutex mutex;
  const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  int port = 0;
  std::jthread thread;
};

/// Plays frames until it comes true: servers take their time, whatever the test's clock says. With
/// short frames, nobody in the game gets tired of waiting for them.
inline bool Soon(const std::function<bool()>& condition, double frame = 1 / 60.) {
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  while (!condition()) {
    if (std::chrono::steady_clock::now() > end) return false;
    loop.Frame(frame);
    usleep(500);
  }
  return true;
}

}  // namespace engine
