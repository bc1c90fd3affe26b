#include <gmock/gmock.h>

#include "backend/userbackend/authenticator_utility.h"
#include "backend/userbackend/doubles/authenticator_stub.h"
#include "backend/userbackend/external_authorization_provider_service.h"
#include "backend/userbackend/group_service.h"
#include "backend/userbackend/user_services.h"
#include "engine/event.h"
#include "engine/web_server_test.h"

namespace backend::userbackend {
namespace {
using engine::WebServer;
using testing::EndsWith;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

class BackendServices : public testing::Test {
 protected:
  BackendServices() {
    login->AuthToken = "key/7";
    engine::OnLog().Add(ear.get(), [this](const engine::LogEntry& entry) { log += entry.text; });
  }
  ~BackendServices() override { engine::CloseConnections(); }

  template <class Service>
  std::shared_ptr<Service> Make(const std::string& endPoint, int timeout = 10) const {
    const auto service = engine::Object::Make<Service>(
        endPoint, std::make_shared<app::storage::JsonSerializor>(), timeout);
    service->SetAuthenticator(login);
    return service;
  }
  template <class T>
  static T Get(const engine::Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    return task.Get();
  }

  const std::shared_ptr<doubles::AuthenticatorStub> login =
      std::make_shared<doubles::AuthenticatorStub>();
  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
  std::string log;
};

TEST_F(BackendServices, AskAsTheBackEndWantsIt) {
  const std::string ann = R"({"id":"s1","identifier":"Ann","age":8})",
                    group = R"({"id":"g1","name":"3b","code":"K7","profiles":[)" + ann + "]}";
  const auto ok = [](const std::string& body) { return WebServer::Reply("200 OK", body); };
  WebServer server({ok(R"({"id":"t1","first_name":"Eva","last_name":null})"), ok(ann), ok(ann),
                    ok(ann), ok("[" + group + R"(,{"id":"g2","profiles":null}])"), ok("[]"),
                    ok(group), ok(group), ok(group), ok("{\"a\": \"b\"}\n")});
  const auto students = Make<UserStudentService>(server.Url(""));
  const auto groups = Make<GroupService>(server.Url(""));
  const UserStudentInfo student("s1", "Ann");
  const GroupInfo known{"g1", "3b", "K7", {student}};

  const auto teacher = Get(Make<UserTeacherService>(server.Url(""))->GetUserInfo({}));
  EXPECT_EQ(teacher->Id() + teacher->UserName(), "t1Eva ");
  EXPECT_EQ(*Get(students->GetUserInfo({})), student);
  EXPECT_EQ(*Get(students->GetStudent("s2", {})), student);
  EXPECT_EQ(*Get(students->UpdateStudent({"s3", "\"Zoë\""}, {})), student);
  EXPECT_EQ(Get(groups->GetGroupsInfo({})), (std::vector{known, GroupInfo{.id = "g2"}}));
  EXPECT_EQ(Get(groups->GetGroupsInfo({})), std::vector<GroupInfo>());
  EXPECT_EQ(Get(groups->GetGroupInfo("g1", {})), known);
  EXPECT_EQ(Get(groups->JoinGroup("K\"\\7\xff", {})), known);
  EXPECT_EQ(Get(groups->AddStudentToGroup("s1", "g1", {})), known);
  const auto storage = Make<ExternalAuthorizationProviderService>(server.Url(""));
  EXPECT_EQ(Get(storage->GetAuthorizationToken("s1", {})), "{\"a\": \"b\"}\n");

  const struct {
    std::string line, body;
  } wanted[] = {
      {"GET /api/v2/users/me", ""},
      {"GET /api/v2/profiles/me", ""},
      {"GET /api/v2/profiles/s2", ""},
      {"PUT /api/v2/profiles/s3", R"({"id":"s3","identifier":"\"Zoë\""})"},
      {"GET /api/v2/groups", ""},
      {"GET /api/v2/groups", ""},
      {"GET /api/v2/groups/g1", ""},
      {"POST /api/v2/groups/join", "{ \"group_code\": \"K\\\"\\\\7\uFFFD\" }"},
      {"POST /api/v2/groups/g1/profiles", R"({ "profile_id": "s1" })"},
      {"GET /api/v2/profiles/s1/token", ""},
  };
  const auto requests = server.Requests();
  ASSERT_EQ(requests.size(), std::size(wanted));
  for (size_t i = 0; i < requests.size(); i++) {
    EXPECT_THAT(requests[i], StartsWith(wanted[i].line + " HTTP/1.1\r\n"));
    EXPECT_THAT(requests[i], HasSubstr("\r\nAuthorization: Bearer key/7\r\n"));
    EXPECT_THAT(requests[i], EndsWith("\r\n\r\n" + wanted[i].body));
    EXPECT_EQ(requests[i].find("\r\nContent-Type: application/json\r\n") != std::string::npos,
              !wanted[i].body.empty());
  }
}

/// Of an error and all that led to it.
std::string TextOf(const std::exception_ptr& error) {
  if (!error) return "";
  try {
    std::rethrow_exception(error);
  } catch (const engine::Exception& exception) {
    return engine::ErrorText(error) + TextOf(exception.Inner());
  }
}

TEST_F(BackendServices, TellWhyTheyFailedWithoutSecretsOrNames) {
  const std::string ann = R"({"id":"s1","identifier":"Ann"})";
  const struct {
    WebServer::Answer answer;
    int status;  // 0 if the server wasn't reached, -1 if its reply can't be read
    std::string text;
  } cases[] = {
      {WebServer::Reply("404 Not Found", "no such class"), 404,
       "BackendException: HTTP/1.1 404 Not Found\nno such class"},
      {WebServer::Reply("503 Busy"), 503, "BackendException: HTTP/1.1 503 Busy\n"},
      {WebServer::Reply("401 No", "key/7 is old"), 401, "BackendException: HTTP/1.1 401 No\n"},
      {{"HTTP/1.1 200 OK\r\nContent-Length: 99\r\n\r\n" + ann}, 200, "BackendException: "},
      {WebServer::Reply("200 OK", std::string(2 << 20, ' ')), 200, "BackendException: "},
      {{""}, 0, "BackendNetworkException: Network Error: Request timeout"},
      {WebServer::Reply("200 OK", "<html>Ann, log in</html>"), -1, "ArgumentException: "},
      {WebServer::Reply("200 OK", ann.substr(0, 25)), -1, "ArgumentException: "},
      {WebServer::Reply("200 OK"), -1, "ArgumentException: "},
      {WebServer::Reply("200 OK", R"({"error":"key/7"})"), -1, "ArgumentException: "},
  };
  for (auto& each : cases) {
    WebServer server({each.answer, each.answer, each.answer});
    const int timeout = each.status ? 10 : 1;
    const auto read = Make<GroupService>(server.Url(""), timeout)->GetGroupInfo("g1", {});
    const auto update =
        Make<UserStudentService>(server.Url(""), timeout)->UpdateStudent({"s1", "no such"}, {});
    const auto join = Make<GroupService>(server.Url(""), timeout)->JoinGroup("no such", {});
    EXPECT_TRUE(engine::Soon([&] { return read.Ended() && update.Ended() && join.Ended(); }));
    int status = -1;
    try {
      read.Get();
    } catch (const BackendException& error) {
      status = error.StatusCode;
    } catch (const BackendNetworkException&) {
      status = 0;
    } catch (const engine::ArgumentException&) {
    }
    EXPECT_EQ(status, each.status) << each.text;
    const std::string text = TextOf(read.result->error);
    EXPECT_THAT(text, StartsWith(each.text));
    log += text;
    for (auto& error : {update.result->error, join.result->error}) {
      const std::string told = TextOf(error);
      log += told;
      EXPECT_THAT(told, StartsWith(each.text.substr(0, each.text.find('\n'))));
      EXPECT_THAT(told, Not(HasSubstr("no such")));
    }
  }
  EXPECT_THAT(log, HasSubstr("Deserialization exception : Data : "));
  for (auto* secret : {"key/7", "Ann"}) EXPECT_THAT(log, Not(HasSubstr(secret)));
}

TEST_F(BackendServices, TakeNoPageForAToken) {
  WebServer server({WebServer::Reply("200 OK", "\n<!DOCTYPE html>"), WebServer::Reply("200 OK")});
  const auto service = Make<ExternalAuthorizationProviderService>(server.Url(""));
  EXPECT_THROW(Get(service->GetAuthorizationToken("s1", {})), BackendException);
  EXPECT_THROW(Get(service->GetAuthorizationToken("s1", {})), BackendException);
}

TEST_F(BackendServices, SendNothingUnlessSomebodyIsLoggedIn) {
  WebServer server({{""}});
  const auto service = Make<UserStudentService>(server.Url(""));
  const auto errorOf = [&] {
    const auto task = service->GetUserInfo({});
    EXPECT_TRUE(task.Ended());
    task.Ignore();
    return TextOf(task.result->error);
  };
  login->canAuthenticate = false;
  EXPECT_EQ(errorOf(), "CannotAuthenticateException: Authentication is not ready");
  service->SetAuthenticator(nullptr);
  EXPECT_EQ(errorOf(), "CannotAuthenticateException: Authenticator is null");
  EXPECT_EQ(server.Requests().size(), 0);

  login->canAuthenticate = true;
  service->SetAuthenticator(login);
  engine::CancellationSource cancellation;
  const auto task = service->GetUserInfo(cancellation);
  EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == 1; }));
  cancellation.Cancel();
  EXPECT_THROW(Get(task), engine::Cancelled);
  EXPECT_EQ(log, "");
}

}  // namespace
}  // namespace backend::userbackend
