#include "engine/web_request.h"

#include <gmock/gmock.h>

#include "engine/files_test.h"
#include "engine/web_server_test.h"

namespace engine {
namespace {
using namespace std::chrono_literals;
using testing::HasSubstr;
using Kind = WebRequestException::Kind;

class WebRequests : public FilesTest {
 protected:
  ~WebRequests() override { CloseConnections(); }
  /// Waits for the reply. An error comes out of it.
  static WebReply Get(const Task<WebReply>& task) {
    EXPECT_TRUE(Soon([&] { return task.Ended(); }));
    return task.Get();
  }
};

TEST_F(WebRequests, GoOutAsTheyAreWritten) {
  WebServer server({{"HTTP/1.1 200 Fine\r\nX-Meta-Size: 3\r\nx-meta-size: 4\r\n\r\nok"},
                    WebServer::Reply("204 Nothing"),
                    WebServer::Reply("200 OK"),
                    WebServer::Reply("200 OK")});
  WebRequest put{.method = "PUT", .url = server.Url("/a//b/../c?x=%2f&y="), .body = "text"};
  put.headers = {{"Z-First", "1"}, {"A-Second", "2"}};
  put.headers.Set("z-first", "3");
  float progress = 0;
  put.progress = [&](float part) { progress = part; };
  const WebReply reply = Get(Send(put));
  EXPECT_EQ(reply.status, 200);
  EXPECT_EQ(reply.body, "ok");
  EXPECT_EQ(reply.headers.Get("x-META-size"), "4");
  EXPECT_EQ(reply.headers.Get("Location"), std::nullopt);
  EXPECT_EQ(progress, 1);

  EXPECT_EQ(Get(Send({.method = "DELETE", .url = server.Url()})).status, 204);
  WebRequest post{.method = "POST", .url = server.Url()};
  post.SetForm({{"File", std::string("PK\0\r\n", 5), "a \"b\".zip"}, {"message", "søt"}});
  Get(Send(post));
  post.SetFields({{"z", "a b&c"}, {"a", "søt"}, {"none", ""}});
  Get(Send(post));

  const auto requests = server.Requests();
  EXPECT_THAT(requests[0], testing::StartsWith("PUT /a//b/../c?x=%2f&y= HTTP/1.1\r\n"));
  EXPECT_THAT(requests[0], HasSubstr("Z-First: 3\r\nA-Second: 2\r\n"));
  EXPECT_THAT(requests[0], testing::EndsWith("\r\n\r\ntext"));
  EXPECT_THAT(requests[0], Not(HasSubstr("Content-Type")));
  EXPECT_THAT(requests[1], testing::StartsWith("DELETE / HTTP"));
  EXPECT_THAT(requests[2], HasSubstr("Content-Type: multipart/form-data; boundary=\""));
  EXPECT_THAT(requests[2], HasSubstr("name=\"File\"; filename=\"a %22b%22.zip\"\r\n"
                                     "Content-Type: application/octet-stream\r\n\r\n" +
                                     std::string("PK\0\r\n\r\n--", 9)));
  EXPECT_THAT(requests[2], HasSubstr("name=\"message\"\r\n\r\nsøt\r\n--"));
  EXPECT_THAT(requests[3], HasSubstr("Content-Type: application/x-www-form-urlencoded\r\n"));
  EXPECT_THAT(requests[3], testing::EndsWith("\r\n\r\nz=a%20b%26c&a=s%C3%B8t&none="));
}

TEST_F(WebRequests, TellHowTheyFailed) {
  const std::string ok = "HTTP/1.1 200 OK\r\n";
  const struct {
    WebServer::Answer answer;
    Kind kind;
    long status;
    std::string message;
  } cases[] = {
      {WebServer::Reply("404 Not Found"), Kind::Protocol, 404, "HTTP/1.1 404 Not Found\n"},
      {WebServer::Reply("500 Oh", "why"), Kind::Protocol, 500, "HTTP/1.1 500 Oh\nwhy"},
      {{""}, Kind::Connection, 0, "Request timeout"},
      {{ok + std::string(9999, 'x'), 1ms}, Kind::Connection, 0, "Request timeout"},
      {{ok + "Content-Length: 9\r\n\r\nhalf"}, Kind::Data, 200, "\n4 bytes came"},
      {{ok + "\r\n" + std::string(1 << 20, 'x')}, Kind::Data, 200, " bytes came"},
      {{ok + "X: " + std::string(2 << 20, 'x')}, Kind::Data, 200, ""},
      {{"\x16\x03 nonsense"}, Kind::Connection, 0, ""},
      {{"HTTP/1.1 302 Go\r\nLocation: file:///etc/passwd\r\n\r\n"}, Kind::Connection, 0, ""},
  };
  std::deque<WebServer> servers;
  std::vector<Task<WebReply>> tasks;
  for (auto& each : cases) {
    auto& server = servers.emplace_back(std::deque{each.answer});
    const int timeout = each.message == "Request timeout" ? 1 : 20;
    tasks.push_back(Send({.url = server.Url(), .timeout = timeout, .longestReply = 100'000}));
  }
  for (size_t i = 0; i < tasks.size(); i++) {
    try {
      Get(tasks[i]);
      ADD_FAILURE() << cases[i].message;
    } catch (const WebRequestException& error) {
      EXPECT_EQ(error.kind, cases[i].kind) << error.what();
      EXPECT_EQ(error.reply.status, cases[i].status) << error.what();
      EXPECT_THAT(error.what(), HasSubstr(cases[i].message));
      EXPECT_LT(std::string(error.what()).size(), 11'000);
    }
  }
  EXPECT_THROW(Get(Send({.url = "http://127.0.0.1:1/"})), WebRequestException);
  EXPECT_THROW(Get(Send({.url = "", .headers = {{"A", "1\r\nB: 2"}}})), ArgumentException);
}

TEST_F(WebRequests, CarrySecretsToNobodyElse) {
  const auto end = [](WebRequest request) {
    request.method = "POST";
    request.redirects = Redirects::Refuse;
    try {
      return std::to_string(Get(Send(request)).status);
    } catch (const WebRequestException& error) {
      return std::string(error.kind == Kind::Connection ? "no connection" : error.what());
    }
  };
  const WebServer other({WebServer::Reply("200 OK")});
  for (const std::string status : {"307 Go", "302 Go", "304 Same"}) {
    const WebServer server({{"HTTP/1.1 " + status + "\r\nLocation: " + other.Url() + "\r\n\r\n"}});
    EXPECT_EQ(end({.url = server.Url(), .body = "secret"}), "no connection") << status;
  }
  EXPECT_TRUE(other.Requests().empty());

  for (const char* url : {"http://127.0.0.1.example/", "http://127.0.0.1@a.example/", "a.example",
                          "HTTP://a.example", "ftp://localhost/", ""})
    EXPECT_EQ(end({.url = url}), "no connection") << url;
  for (const char* url : {"HTTPS://a.example", "http://localhost:8080/", "http://[::1]/a"})
    EXPECT_TRUE(IsConfidential(url)) << url;
}

TEST_F(WebRequests, AskForNothingTwiceWhereTheAnswerIsLost) {
  const WebServer server(  // it hangs up on the second request
      {{"HTTP/1.1 200 OK\r\nContent-Length: 0\r\nConnection: keep-alive\r\n\r\n"}});
  EXPECT_EQ(Get(Send({.url = server.Url()})).status, 200);
  EXPECT_THROW(Get(Send({.method = "POST", .url = server.Url()})), WebRequestException);
  EXPECT_EQ(server.Requests().size(), 2);
}

/// Holds all who come, and says nothing.
struct SilentServer {
  SilentServer() {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(listener, reinterpret_cast<sockaddr*>(&address), size);
    getsockname(listener, reinterpret_cast<sockaddr*>(&address), &size);
    url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
    listen(listener, 100);
  }
  ~SilentServer() {
    for (const int each : guests) close(each);
    close(listener);
  }
  size_t CountGuests() {
    for (int guest; (guest = accept(listener, nullptr, nullptr)) >= 0;) guests.push_back(guest);
    return guests.size();
  }
  const int listener = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC | SOCK_NONBLOCK, 0);
  std::string url;
  std::vector<int> guests;
};

TEST_F(WebRequests, GoAFewAtATimeAndWaitForNoSilentOne) {
  SilentServer silent;
  std::vector<Task<WebReply>> crowd;
  for (int i = 0; i < 60; i++) crowd.push_back(Send({.url = silent.url}));
  EXPECT_TRUE(Soon([&] { return silent.CountGuests() > 0; }));
  std::this_thread::sleep_for(100ms);
  EXPECT_LT(silent.CountGuests(), 30);

  const WebServer server({WebServer::Reply("200 OK")});
  Get(Send({.url = server.Url()}));
  EXPECT_LT(silent.CountGuests(), 60) << "who comes last is served first";
  EXPECT_TRUE(Soon([&] { return silent.CountGuests() == 60; }));
}

TEST_F(WebRequests, LoadFilesThatAreThereOnceTheyAreWhole) {
  WebServer server({WebServer::Reply("200 OK", "film"),
                    {"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\nhalf"},
                    WebServer::Reply("404 No", "page")});
  const WebRequest load{.url = server.Url(), .file = folder / "films/one"};
  EXPECT_EQ(Get(Send(load)).body, "");
  EXPECT_THROW(Get(Send(load)), WebRequestException);
  EXPECT_THROW(Get(Send(load)), WebRequestException);
  EXPECT_EQ(ReadFile(load.file), "film");
  EXPECT_EQ(FilesIn(folder / "films").size(), 1);
}

TEST_F(WebRequests, EndWhenNobodyWantsThem) {
  // It answers one after the other, so the last reply shows that the others are gone.
  WebServer server({{""}, {""}, WebServer::Reply("200 OK")});
  const auto hasSeen = [&](size_t count) {
    return Soon([&] { return server.Requests().size() == count; });
  };
  std::optional dropped = Send({.url = server.Url()});
  EXPECT_TRUE(hasSeen(1));
  dropped.reset();

  CancellationSource cancellation;
  std::optional cancelled = Send({.url = server.Url()}, cancellation);
  EXPECT_TRUE(hasSeen(2));
  cancellation.Cancel();
  EXPECT_THROW(Get(*cancelled), Cancelled);
  cancelled.reset();

  EXPECT_EQ(Get(Send({.url = server.Url(), .timeout = 5})).status, 200);
}

}  // namespace
}  // namespace engine
