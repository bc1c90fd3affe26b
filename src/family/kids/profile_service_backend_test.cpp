#include "family/kids/profile_service_backend.h"

#include <gmock/gmock.h>

#include "engine/date_time.h"
#include "engine/web_server_test.h"
#include "family/kids/wumba_profile_data_synchronizer.h"
#include "family/login/login_access_controller_stub.h"

namespace family::kids {
namespace {
using app::Profile;
using app::ProfilePtr;
using engine::WebServer;
using testing::HasSubstr;

struct ProfileServiceBackendTest : testing::Test {
  struct Parent : core::IUserIdProvider {
    std::string GetUserIdOrDefault() const override { return "42"; }
  };
  const std::shared_ptr<login::LoginAccessControllerStub> login =
      engine::Object::Make<login::LoginAccessControllerStub>(nullptr, nullptr);
  std::shared_ptr<ProfileServiceBackend> service;

  ~ProfileServiceBackendTest() override { engine::CloseConnections(); }
  ProfileServiceBackend& Ask(const WebServer& server) {
    service = engine::Object::Make<ProfileServiceBackend>(server.Url("/families"), "App/7", login,
                                                          std::make_shared<Parent>());
    return *service;
  }
  void LogIn() {
    const auto token = std::make_shared<login::AuthorizationToken>();
    token->access_token = "s3cret";
    login->SetCurrentToken(token);
  }
  template <class T>
  static T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    return task.Get();
  }
};

TEST_F(ProfileServiceBackendTest, SendsOnlyWhatSomebodyHasTold) {
  const std::string child = R"({"id":"7","nickname":"Mia"})";
  const WebServer server({WebServer::Reply("200 OK", child), WebServer::Reply("200 OK", child),
                          WebServer::Reply("200 OK", child), WebServer::Reply("204 No Content")});
  auto& asked = Ask(server);
  EXPECT_THROW(Await(asked.Create("Mia", {})), engine::InvalidOperationException);
  LogIn();
  const ProfilePtr mia = Await(asked.Create("M\"ia", {}));
  EXPECT_EQ(mia->Id(), "7");
  SetBirthday(*mia, {2015, 14, 0});
  SetAvatar(*mia, "panda");
  Await(asked.Update(mia, {}));
  const auto today = engine::DateTime::Now().Parts();
  SetBirthday(*mia, {today.year - 1, today.month, today.day});
  SetAvatar(*mia, "  ");
  Await(asked.Update(mia, {}));
  EXPECT_EQ(Await(asked.Delete(mia, {})), mia);
  const auto sent = server.Requests();
  EXPECT_THAT(sent[0], HasSubstr("POST /families/42/family HTTP"));
  EXPECT_THAT(sent[0], HasSubstr("Authorization: Bearer s3cret"));
  EXPECT_THAT(sent[0], HasSubstr("X-Wumba-Tracking: App/7"));
  EXPECT_THAT(sent[0], HasSubstr(R"({"nickname":"M\"ia"})"));
  EXPECT_THAT(sent[1], HasSubstr("PUT /families/42/family/7 HTTP"));
  EXPECT_THAT(
      sent[1],
      HasSubstr(R"({"nickname":"Mia","birthday":[2015,11,1],"avatar":{"emoteId":"panda"}})"));
  EXPECT_THAT(sent[2], HasSubstr(R"({"nickname":"Mia"})"));
  EXPECT_THAT(sent[3], HasSubstr("DELETE /families/42/family/7 HTTP"));
}

TEST_F(ProfileServiceBackendTest, NobodyIsTakenForGoneBecauseOfAReplyThatTellsNothing) {
  const std::vector<std::string> strange{"{}",
                                         "",
                                         R"({"error":"busy"})",
                                         R"({"profiles":[{"nickname":"Mia"}]})",
                                         R"({"profiles":[{"id":"auto"}]})",
                                         R"({"profiles":[{"id":"../7"}]})"};
  std::deque<WebServer::Answer> answers{WebServer::Reply(
      "200 OK",
      R"({"profiles":[{"id":"7","nickname":"Mia","avatar":{"emoteId":"crab"},"birthday":[2015,3,1]},)"
      R"({"id":"8","nickname":"Ben"}]})")};
  for (auto& body : strange) answers.push_back(WebServer::Reply("200 OK", body));
  const WebServer server(answers);
  auto& asked = Ask(server);
  LogIn();
  const auto all = Await(asked.GetProfiles({}));
  ASSERT_EQ(all.size(), 2);
  EXPECT_EQ(GetEmoteId(*all[0]), "crab");
  EXPECT_EQ(GetBirthday(*all[0]), (std::vector{2015, 3, 1}));
  EXPECT_EQ(GetEmoteId(*all[1]), "");
  for (auto& body : strange) EXPECT_THROW(Await(asked.GetProfiles({})), engine::Exception) << body;
}

TEST(WumbaProfileDataSynchronizerTest, TheLastChangeWinsOnWhicheverSideItWas) {
  struct Server : app::ProfileServiceStub {
    using ProfileServiceStub::ProfileServiceStub;
    ProfilePtr child = std::make_shared<Profile>("7", "Mia");
    bool isBusy = false;
    std::function<void()> onGet = [] {};
    engine::Task<ProfilePtr> Get(std::string, engine::Token) override {
      onGet();
      if (isBusy) throw engine::IOException("Busy");
      co_return child;
    }
    engine::Task<ProfilePtr> Update(ProfilePtr profile, engine::Token) override {
      SetAvatar(*child, GetEmoteId(*profile));
      co_return profile;
    }
  };
  const auto server = std::make_shared<Server>();
  const auto mia = std::make_shared<Profile>("7", "Mia");
  const auto manager = std::make_shared<app::ProfileManager>(std::vector<ProfilePtr>{mia});
  const auto synchronizer = engine::Object::Make<WumbaProfileDataSynchronizer>(
      mia, server, manager, cloudsync::synchronization::Triggers(),
      WumbaProfileDataSynchronizer::DebugSettings());
  const auto synchronize = [&] { return Synchronize(*synchronizer).Get(); };
  using enum cloudsync::synchronization::SynchronizationState;

  SetAvatar(*mia, "panda");
  EXPECT_EQ(synchronize(), Synchronized);
  EXPECT_EQ(GetEmoteId(*server->child), "panda");
  SetAvatar(*server->child, "crab");
  server->isBusy = true;
  EXPECT_EQ(synchronize(), Faulted);
  EXPECT_EQ(GetEmoteId(*mia), "panda");
  server->isBusy = false;
  EXPECT_EQ(synchronize(), Synchronized);
  EXPECT_EQ(GetEmoteId(*mia), "crab");
  server->onGet = [&] { SetAvatar(*mia, "robot"); };  // meanwhile
  synchronize();
  EXPECT_EQ(GetEmoteId(*mia), "robot");
  synchronize();
  EXPECT_EQ(GetEmoteId(*server->child), "robot");
}

/// Made without a network: then the program ended.
TEST(WumbaProfileDataSynchronizerTest, AChangeThatTheServerNeverHeardOfOutlastsTheNextStart) {
  struct Server : app::ProfileServiceStub {
    using ProfileServiceStub::ProfileServiceStub;
    std::string told;
    engine::Task<ProfilePtr> Get(std::string, engine::Token) override {
      auto child = std::make_shared<Profile>("7", "Mia");
      SetBirthday(*child, {2016, 1, 2});
      co_return child;
    }
    engine::Task<ProfilePtr> Update(ProfilePtr profile, engine::Token) override {
      told = GetEmoteId(*profile);
      co_return profile;
    }
  };
  const auto server = std::make_shared<Server>();
  const auto mia = std::make_shared<Profile>("7", "Mia");
  SetAvatar(*mia, "panda");
  SetBirthday(*mia, {2015, 1, 2});
  const auto synchronizer = engine::Object::Make<WumbaProfileDataSynchronizer>(
      mia, server, std::make_shared<app::ProfileManager>(std::vector<ProfilePtr>{mia}),
      cloudsync::synchronization::Triggers(), WumbaProfileDataSynchronizer::DebugSettings());
  Synchronize(*synchronizer).Get();
  EXPECT_EQ(GetEmoteId(*mia), "panda");
  EXPECT_EQ(server->told, "panda");
  EXPECT_EQ(GetBirthday(*mia).front(), 2016);
}

}  // namespace
}  // namespace family::kids
