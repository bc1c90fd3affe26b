#include "cloudsync/storage/service.h"

#include <gmock/gmock.h>

#include "cloudsync/storage/cloud_storage_front_end_proxy_service.h"
#include "cloudsync/storage/cloud_storage_sas_service.h"
#include "engine/event.h"
#include "engine/web_server_test.h"

namespace cloudsync::storage {
namespace {
using engine::Task;
using engine::WebServer;
using testing::ElementsAre;
using testing::HasSubstr;
using Answers = std::deque<WebServer::Answer>;

WebServer::Answer Ok(const std::string& body) { return WebServer::Reply("200 OK", body); }
/// As the store of blobs gives it.
WebServer::Answer Blob(const std::string& body, const std::string& headers = "") {
  return WebServer::Reply("200 OK\r\nETag: \"v1\"" + headers, body);
}
const std::string update = R"({"PathToResource":"a/b","Metadata":{"MD5Hash":"h1","size":7}})";
const std::string read = R"({"file":"YQ==","metadata":{"md5hash":"h1"}})";
const std::string list = R"({"Inventory":{"A/b":{"md5hash":"h1","Size":null}}})";

class CloudServers : public testing::Test {
 protected:
  CloudServers() {
    engine::OnLog().Add(ear.get(), [this](const engine::LogEntry& entry) { told += entry.text; });
  }
  ~CloudServers() override { engine::CloseConnections(); }

  static std::shared_ptr<ICloudStorageService> SasService(const WebServer& provider,
                                                          int timeout = 10) {
    return engine::Object::Make<CloudStorageSasService>(
        engine::Object::Make<SasProviderWithAuthTokenService>("secret", provider.Url("//"),
                                                              timeout),
        engine::Object::Make<BlobStorageService>(timeout));
  }
  static std::shared_ptr<ICloudStorageService> ProxyService(const WebServer& proxy) {
    return engine::Object::Make<CloudStorageFrontEndProxyWithAuthTokenService>("secret",
                                                                               proxy.Url("/"));
  }
  static std::string Access(const WebServer& store) {
    return R"({"TOKEN":")" + store.Url("/box/a%20b/state?sig=secret&x=%2F") + "\"}";
  }

  template <class T>
  static T Get(const Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    return task.Get();
  }
  /// Of the error and all that led to it.
  template <class T>
  std::string ErrorOf(const Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    task.Ignore();
    const std::string text = TextOf(task.result->error);
    told += text;
    return text;
  }
  static std::string TextOf(const std::exception_ptr& error) {
    if (!error) return "";
    try {
      std::rethrow_exception(error);
    } catch (const engine::Exception& exception) {
      return engine::ErrorText(error) + TextOf(exception.Inner());
    }
  }
  /// Without what any client sends, and with its lines parted by "|".
  static std::vector<std::string> Requests(const WebServer& server) {
    std::vector<std::string> requests;
    for (std::string text : server.Requests()) {
      for (auto* header : {" HTTP/1.1", "Host:", "Accept:", "Content-Length:"}) {
        const size_t begin = text.find(header);
        const bool isLine = *header != ' ';
        if (begin < text.size())
          text.erase(begin, isLine ? text.find("\n", begin) + 1 - begin : strlen(header));
      }
      for (size_t end; (end = text.find("\r\n")) != text.npos;) text.replace(end, 2, "|");
      requests.push_back(text);
    }
    return requests;
  }

  std::string told;  // in the log and by errors

 private:
  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
};

TEST_F(CloudServers, GiveASignedAddressForEachStep) {
  WebServer store({Blob(""), Blob("", "\r\nX-MS-Meta-Data_Generation: 3"),
                   Blob("file", "\r\nContent-MD5: jH3ZIq1HSU/ALDiOEsAOrA=="), Blob(""), Blob("")});
  const auto access = Ok(Access(store));
  WebServer provider({access, access, access, access, access, Ok(list)});
  const auto cloud = SasService(provider);

  const auto created = Get(cloud->Create(
      {.File = "new", .Metadata = {{"b", "2"}, {"none", std::nullopt}, {"a", "1"}}}, "Ann/state"));
  EXPECT_EQ(created.PathToResource, "/box/a%20b/state");
  EXPECT_EQ(GetText(created, "filename") + GetIdentifier(created) + GetText(created, "a"),
            "state\"v1\"1");
  EXPECT_EQ(created.metadata.find("createdon")->second, std::nullopt);
  EXPECT_EQ(DataGeneration(Get(cloud->GetMetadata("Ann/state"))), 3);
  EXPECT_EQ(Get(cloud->Read("Ann/state")).File, "file");
  Get(cloud->Update({.Identifier = "\"v1\"", .File = "", .ContentType = "json"}, "Ann/state"));
  Get(cloud->Delete("Ann/state", "\"v1\""));
  const auto inventory = Get(cloud->GetMetadataList()).Inventory;
  EXPECT_EQ(inventory.begin()->first, "a/b");
  EXPECT_EQ(inventory.begin()->second.metadata,
            (MetadataMap{{"md5hash", "h1"}, {"Size", std::nullopt}}));

  const std::string path = " /box/a%20b/state?sig=secret&x=%2F|";
  EXPECT_THAT(
      Requests(store),
      ElementsAre("PUT" + path +
                      "if-none-match: *|content-md5: Iq9kXRhZy1ym2gxITx836g==|"
                      "x-ms-meta-b: 2|x-ms-meta-a: 1|"
                      "x-ms-blob-type: BlockBlob|Content-Type: application/octet-stream||new",
                  "HEAD" + path + "|", "GET" + path + "|",
                  "PUT" + path +
                      "if-match: \"v1\"|content-md5: 1B2M2Y8AsgTpgAmY7PhCfg==|"
                      "x-ms-blob-type: BlockBlob|Content-Type: json||",
                  "DELETE" + path + "if-match: \"v1\"||"));
  const auto asked = Requests(provider);
  const std::string headers = asked[0].substr(asked[0].find("|X-ClientId: "));
  EXPECT_THAT(headers, testing::MatchesRegex(
                           "\\|X-ClientId: [-0-9a-f]{36}\\|Authorization: bearer secret\\|\\|"));
  EXPECT_THAT(
      asked,
      ElementsAre("POST /v2/storage/Ann/state" + headers, "GET /v2/storage/Ann/state" + headers,
                  "GET /v2/storage/Ann/state" + headers, "PUT /v2/storage/Ann/state" + headers,
                  "DELETE /v2/storage/Ann/state" + headers, "GET /v2/storage/" + headers));
}

TEST_F(CloudServers, TakeAndGiveWholeFiles) {
  WebServer proxy({Ok(update), Ok(R"({"Generation":3,"generation":4,"md5hash":"h2"})"), Ok(read),
                   Ok(update), Ok(""), Ok(list)});
  const auto cloud = ProxyService(proxy);

  const auto created =
      Get(cloud->Create({.File = "new", .Metadata = {{"b", "2"}, {"a", "\"1\""}}}, "Ann/state"));
  EXPECT_EQ(created.PathToResource, "a/b");
  EXPECT_EQ(created.metadata,
            (MetadataMap{{"md5hash", "h1"}, {"size", "7"}, {"identifier", "h1"}}));
  EXPECT_EQ(GetText(Get(cloud->GetMetadata("Ann/state")), "generation"), "4");
  EXPECT_EQ(Get(cloud->Read("Ann/state")).File, "a");
  EXPECT_THAT(told, Not(HasSubstr("YQ=="))) << "what is stored of a child";
  Get(cloud->Update({.Identifier = "h1"}, "Ann/state"));
  Get(cloud->Delete("Ann/state", "h1", [](float) { ADD_FAILURE(); }));
  EXPECT_EQ(GetIdentifier(Get(cloud->GetMetadataList()).Inventory.find("a/b")->second), "h1");

  const std::string login = "|authorization: bearer secret|",
                    json = "Content-Type: application/json||";
  EXPECT_THAT(
      Requests(proxy),
      ElementsAre(
          "POST /v1/storage/Ann/state" + login + json +
              R"({"File":"bmV3","Metadata":{"b":"2","a":"\"1\""},)"
              R"("Md5HashOfFileToReplace":"Iq9kXRhZy1ym2gxITx836g==",)"
              R"("Identifier":"Iq9kXRhZy1ym2gxITx836g=="})",
          "GET /v1/storage/meta/Ann/state" + login + "|", "GET /v1/storage/Ann/state" + login + "|",
          "POST /v1/storage/Ann/state" + login + json +
              R"({"File":"","Metadata":null,"Md5HashOfFileToReplace":"h1","Identifier":"h1"})",
          "DELETE /v1/storage/Ann/state" + login + json + R"({"Md5HashOfFileToDelete":"h1"})",
          "GET /v1/storage/" + login + "|"));
}

TEST_F(CloudServers, AreNotBelievedWhenOthersAnswer) {
  const struct {
    std::function<std::string(ICloudStorageService&)> ask;
    std::string proxyReply;
  } steps[] = {
      {[&](auto& cloud) { return ErrorOf(cloud.Create({.File = "a"}, "a")); }, update},
      {[&](auto& cloud) { return ErrorOf(cloud.Update({.Identifier = "v"}, "a")); }, update},
      {[&](auto& cloud) { return ErrorOf(cloud.Read("a")); }, read},
      {[&](auto& cloud) { return ErrorOf(cloud.GetMetadata("a")); }, R"({"md5hash":"h1"})"},
      {[&](auto& cloud) { return ErrorOf(cloud.Delete("a", "v")); }, ""},
      {[&](auto& cloud) { return ErrorOf(cloud.GetMetadataList()); }, list},
  };
  const std::string page = "\n<html>Pay for bearer secret, ?sig=secret</html>";
  const WebServer::Answer bad[] = {
      Ok(page),
      WebServer::Reply("403 No", page),
      {"HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n{\"Token\":\"secret"},
      {"nothing"},
  };
  for (auto& step : steps) {
    const bool isList = step.proxyReply == list;
    for (auto& answer : bad) {
      WebServer store({answer, Blob("")}), proxy({answer, Ok(step.proxyReply)});
      const auto access = Ok(Access(store));
      WebServer provider(isList ? Answers{answer, Ok(list)} : Answers{answer, access, access});
      const auto sas = SasService(provider), whole = ProxyService(proxy);
      const std::string where = std::to_string(&step - steps) + " " + answer.text;
      EXPECT_NE(step.ask(*sas), "") << where;
      EXPECT_EQ(store.Requests().size(), 0) << where;
      if (!isList) EXPECT_NE(step.ask(*sas), "") << where;
      EXPECT_EQ(step.ask(*sas), "") << where;
      EXPECT_NE(step.ask(*whole), "") << where;
      EXPECT_EQ(step.ask(*whole), "") << where;
    }
  }
  EXPECT_THAT(told, HasSubstr("CloudStorageBackendException: HTTP/1.1 403 No"));
  EXPECT_THAT(told, Not(HasSubstr("secret")));
}

TEST_F(CloudServers, GiveOnlyWhatIsWhole) {
  const std::string html = "\r\nContent-Type: text/html";
  WebServer store({Blob("<html>", html), Blob("fi", "\r\nContent-MD5: jH3ZIq1HSU/ALDiOEsAOrA=="),
                   Blob("<html>", html)});
  const auto access = Ok(Access(store));
  WebServer provider({access, access, access, Ok("{}")});
  const auto cloud = SasService(provider);
  const std::string others = "CloudStorageBackendException: The reply isn't the store's";
  EXPECT_EQ(ErrorOf(cloud->Read("a")), others);
  EXPECT_EQ(ErrorOf(cloud->Read("a")), others);
  EXPECT_EQ(ErrorOf(cloud->Create({}, "a")), others);
  EXPECT_EQ(ErrorOf(cloud->Read("a")),
            "InvalidOperationException: The reply has no signed address");
}

TEST_F(CloudServers, RefuseOrStaySilent) {
  WebServer provider({WebServer::Reply("401 No"), {""}});
  const auto cloud = SasService(provider, 1);
  try {
    Get(cloud->Read("a"));
    ADD_FAILURE();
  } catch (const CloudStorageBackendException& error) {
    EXPECT_EQ(error.StatusCode, 401);
    EXPECT_EQ(error.WebRequestException()->reply.status, 401);
  }
  try {
    Get(cloud->Read("a"));
    ADD_FAILURE();
  } catch (const CloudStorageNetworkException& error) {
    EXPECT_TRUE(error.IsTimeoutError());
  }
}

TEST_F(CloudServers, GetNothingThatTheyWouldRefuse) {
  WebServer store({});
  WebServer provider({Ok(Access(store)), Ok(Access(store)), Ok(Access(store)), Ok(Access(store)),
                      Ok(Access(store))});
  const auto sas = SasService(provider), proxy = ProxyService(store);
  const CreateRequest loud{.Metadata = {{"appVersion", "1"}}};
  const std::string tooLoud =
      "InvalidOperationException: Metadata KeyValuePair Key: \"appVersion\" contains uppercase "
      "letters! Metadata keys MUST be lowercase.";
  EXPECT_EQ(ErrorOf(sas->Create(loud, "a")), tooLoud);
  EXPECT_EQ(ErrorOf(proxy->Create(loud, "a")), tooLoud);
  EXPECT_EQ(ErrorOf(sas->Create({.Metadata = {{"etag", "1"}}}, "a")),
            "ArgumentException: The store itself writes etag");
  EXPECT_EQ(ErrorOf(sas->Create({.ContentType = ""}, "a")),
            "ArgumentException: ContentType cannot be null or empty!");
  EXPECT_EQ(ErrorOf(sas->Update({.Identifier = " "}, "a")),
            "ArgumentNullException: Identifier can't be null.");
  EXPECT_EQ(ErrorOf(sas->Delete("a", "")), "ArgumentNullException: identifier can't be null.");
  EXPECT_EQ(store.Requests().size(), 0);
}

}  // namespace
}  // namespace cloudsync::storage
