#include "cloudsync/demo/demo.h"

#include <gmock/gmock.h>

#include "engine/rehearsal.h"
#include "engine/web_server_test.h"

namespace cloudsync::demo {
namespace {
using engine::WebServer;
using testing::HasSubstr;

class CloudStorageDemos : public testing::Test {
 protected:
  ~CloudStorageDemos() override {
    unsetenv("CLOUD_STORAGE_URI");
    unsetenv("CLOUD_STORAGE_TOKEN");
    engine::CloseConnections();
  }
  void Open(const std::string& scene, const WebServer& server) {
    setenv("CLOUD_STORAGE_URI", server.Url().c_str(), true);
    setenv("CLOUD_STORAGE_TOKEN", "secret", true);
    rehearsal.emplace(scene);
    rehearsal->Frames(2);  // its buttons find their places
  }
  /// What is logged until this comes.
  std::string LogUntil(const std::string& last) {
    std::string log;
    EXPECT_TRUE(engine::Soon([&] {
      for (auto& entry : rehearsal->TakeLog()) log += entry.text + "\n";
      return log.find(last) != log.npos;
    })) << log;
    return log;
  }

  std::optional<engine::Rehearsal> rehearsal;
};

TEST_F(CloudStorageDemos, TakeAPictureThroughAllStepsAlsoIfOneFails) {
  const auto blob = WebServer::Reply("200 OK\r\nETag: v1");
  WebServer store({blob, WebServer::Reply("503 No"), blob, blob, blob});
  const auto access = WebServer::Reply("200 OK", R"({"Token":")" + store.Url("/7?sig=secret\"}"));
  WebServer provider({access, access, access, access,
                      WebServer::Reply("200 OK", R"({"inventory":{"A":{"b":"c"}}})"), access});
  Open("CloudStorageSasServiceDemo", provider);
  const std::string log = LogUntil("Try Delete");
  EXPECT_THAT(log, HasSubstr("File successfully created.\nfilename : 7\nidentifier : v1\n"));
  EXPECT_THAT(log, HasSubstr("CloudStorageBackendException: HTTP/1.1 503 No\nTry Download\n"));
  EXPECT_THAT(log, HasSubstr("{\"a\":{\"Metadata\":{\"b\":\"c\"}}}\n"));
  EXPECT_THAT(log, Not(HasSubstr("secret")));
  EXPECT_TRUE(engine::Soon([&] { return store.Requests().size() == 5; }));
  EXPECT_THAT(store.Requests()[4], HasSubstr("\r\nif-match: v1\r\n"));
  EXPECT_THAT(provider.Requests()[0], HasSubstr("/profile1/Number%207 HTTP"));
}

TEST_F(CloudStorageDemos, HaveAButtonForEachStep) {
  const std::string metadata = R"({"md5hash":"h1"})";
  WebServer proxy(
      {WebServer::Reply("200 OK", R"({"pathtoresource":"7","metadata":)" + metadata + "}"),
       WebServer::Reply("200 OK", metadata), WebServer::Reply("404 No")});
  Open("CloudStorageFrontEndProxyServiceDemo", proxy);
  rehearsal->Tap("Upload");
  EXPECT_THAT(LogUntil("File successfully uploaded to: 7"), HasSubstr("Progress: 100.00 %\n"));
  rehearsal->Tap("Peek");
  LogUntil(R"({"md5hash":"h1","identifier":"h1"})");
  rehearsal->Tap("Delete");
  LogUntil("CloudStorageBackendException: HTTP/1.1 404 No");
  EXPECT_THAT(proxy.Requests()[2], testing::StartsWith("DELETE /v1/storage/profile1/Number%207 "));
}

/// The rehearsal finds what is left behind.
TEST_F(CloudStorageDemos, MayCloseWhileAServerIsSilent) {
  for (auto* scene : {"CloudStorageSasServiceDemo", "CloudStorageFrontEndProxyServiceDemo"}) {
    WebServer server({{""}});
    Open(scene, server);
    if (scene == std::string("CloudStorageFrontEndProxyServiceDemo")) rehearsal->Tap("Upload");
    EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == 1; }));
    rehearsal.reset();
  }
}

}  // namespace
}  // namespace cloudsync::demo
