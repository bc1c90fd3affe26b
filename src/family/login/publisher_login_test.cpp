// A family's login from its first day on, with everything that is real in the program, and a
// server.
#include "family/frame/missing_device_secret_patch.h"
#include "family/login/publisher_test.h"
#include "family/service/requests.h"
#include "family/service/wumba_family_service.h"

namespace family::login {
namespace {
using testing::HasSubstr;

/// Makes an account for somebody who hasn't registered.
std::deque<WebServer::Answer> WithAccount(std::deque<WebServer::Answer> more = {},
                                          const std::string& id = "7",
                                          const std::string& name = "stub_user_7") {
  const std::string user = R"({"user":{"uuid":")" + id + R"(","username":")" + name + "\"}}";
  for (const auto& body : {user, Token(id, R"(,"refresh_token":"s3cret1")"),
                           std::string(R"({"access_token":"s3cret"})")})
    more.push_front(WebServer::Reply("200 OK", body));
  return more;
}

TEST_F(PublisherLoginVisitTest, AnAccountIsTakenUpWholeOrNotAtAll) {
  const auto ann = WebServer::Reply("200 OK", R"({"user":{"uuid":"8","username":"ann"}})");
  const WebServer server(WithAccount(
      {WebServer::Reply("200 OK", R"({"profiles":[]})"), ann, WebServer::Reply("500 No"), ann,
       WebServer::Reply("200 OK", R"({"profiles":[{"id":"2","nickname":"Mia"}]})")},
      "7", "ben"));
  const auto logIn = [] {
    return core::WumbaFamilyManager::Need().LoginService->LoginWithBrowserToken(
        engine::FromJson<AuthorizationToken>(Token("8")));
  };
  {
    Run run(server);
    Await(run.Manager().LoginService->CreateStubUser());
    run.Manager().ProfileManager->AddAndSelect(std::make_shared<app::Profile>("1", "Ben"));
    run.Access().AddUserToSharedKeystore({.username = "ann", .uuid = "8"}, true);
    const auto login = logIn();
    ASSERT_TRUE(engine::Soon([] { return !app::look::Modal::AllOn().empty(); }, .001));
    app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>().Give(0);
    EXPECT_THROW(Await(login), engine::WebRequestException);
    EXPECT_EQ(run.Access().GetUsersFromSharedKeystore(true, false, "").users.size(), 1u)
        << "other apps need it";
  }
  {
    Run run(server);
    EXPECT_EQ(run.Access().CurrentUserID(), "7");
    EXPECT_EQ(run.Manager().ProfileManager->Current()->Id(), "1");
    Await(logIn());
  }
  Run run(server);
  EXPECT_EQ(run.Access().CurrentUserID(), "8");
  ASSERT_EQ(run.Manager().ProfileManager->Count(), 1u);
  EXPECT_EQ(run.Manager().ProfileManager->Profiles().front()->Nickname(), "Mia");
}

TEST_F(PublisherLoginVisitTest, WhoeverOnlyFailedToLogInStaysKnownToOtherApps) {
  const WebServer server([](const std::string& request) {
    return std::optional(
        request.starts_with("GET /users/8/")
            ? WebServer::Reply("500 No")
            : WebServer::Reply("200 OK",
                               R"({"user":{"uuid":"9","username":"bob"},"profiles":[]})"));
  });
  Run run(server);
  run.Access().AddUserToSharedKeystore({.username = "ann", .uuid = "8"}, true);
  const auto logIn = [&](const std::string& id) {
    return run.Manager().LoginService->LoginWithBrowserToken(
        engine::FromJson<AuthorizationToken>(Token(id)));
  };
  const auto ann = logIn("8");
  ASSERT_TRUE(engine::Soon([] { return !app::look::Modal::AllOn().empty(); }, .001));
  app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>().Give(0);
  EXPECT_THROW(Await(ann), engine::WebRequestException);
  Await(logIn("9"));
  EXPECT_EQ(run.Access().GetUsersFromSharedKeystore(true, false, "").users.size(), 1u);
}

TEST_F(PublisherLoginVisitTest, TheProgramEndsAlsoWhileAServerIsSilent) {
  const WebServer server(WithAccount({WebServer::Answer()}));
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  Run run(server);  // logs what was broken off
  Await(run.Manager().LoginService->CreateStubUser());
  run.Manager().LoginService->RefreshUserData();
  ASSERT_TRUE(engine::Soon([&] { return server.Requests().size() == 4; }));
}

TEST_F(PublisherLoginVisitTest, LastsUntilTheServerItselfEndsIt) {
  const auto reply = [](const std::string& body) { return WebServer::Reply("200 OK", body); };
  {
    const WebServer server({reply(R"({"access_token":"s3cret"})"),
                            reply(Token("7", R"(,"refresh_token":"s3cret1")")),
                            reply(R"({"user":{"uuid":"7","username":"stub_user_7"}})")});
    Run first(server);
    Await(first.Manager().LoginService->CreateStubUser());
    EXPECT_TRUE(first.Access().CurrentUserIsStubUser());
    EXPECT_THAT(server.Requests().at(2), HasSubstr("Authorization: Bearer e30."));
  }
  {
    const WebServer server({WebServer::Reply("500 No", secret),
                            reply(Token("7", R"(,"refresh_token":"s3cret2","expires_in":60)"))});
    Run second(server);
    EXPECT_TRUE(second.Access().SessionExpired());
    EXPECT_THROW(Await(second.Access().RefreshSession()), engine::Exception);
    EXPECT_TRUE(second.Access().LoggedIn());
    Await(second.Access().RefreshSession());
    EXPECT_FALSE(second.Access().SessionExpired());
    EXPECT_THAT(server.Requests().at(1), HasSubstr("refresh_token=s3cret1"));
  }
  const WebServer server({WebServer::Reply("500 No"), WebServer::Reply("500 No")});
  Run third(server);
  EXPECT_EQ(third.Access().CurrentUserID(), "7");
  EXPECT_EQ(Await(third.Access().Logout({}, true, true)), "7");
  EXPECT_FALSE(third.Access().LoggedIn());
  EXPECT_TRUE(engine::Soon([&] { return server.Requests().size() == 2; }));
  EXPECT_THAT(server.Requests().at(0) + server.Requests().at(1), HasSubstr("s3cret2"));
}

TEST_F(PublisherLoginVisitTest, AnExpiredSessionIsRenewedBeforeWhateverIsAsked) {
  std::atomic<int> renewals = 0;
  std::atomic<const char*> refusal = nullptr;
  const WebServer server([&](const std::string& request) {
    const bool isRenewal = request.find("grant_type=refresh_token") != request.npos;
    if (isRenewal && refusal) return std::optional(WebServer::Reply(refusal.load()));
    if (isRenewal) renewals++;
    const std::string more = R"(,"refresh_token":"s3cret1","expires_in":"60")";
    return std::optional(WebServer::Reply(
        "200 OK", request.starts_with("POST /token") ? Token("7", more)
                  : request.starts_with("POST /users/stub")
                      ? R"({"access_token":"s3cret"})"
                      : R"({"user":{"uuid":"7","username":"stub_user_7"},"profiles":[]})"));
  });
  Run run(server);
  Await(run.Manager().LoginService->CreateStubUser());
  const auto expire = [&] { run.Access().CurrentToken()->issued_at = 1; };
  const auto ask = [&] { return run.Manager().Service->GetUserData("7"); };
  const size_t before = server.Requests().size();
  expire();
  const auto first = ask(), second = ask();
  const auto children = run.Manager().ProfileManager->Synchronize();
  Await(first);
  Await(second);
  Await(children);
  EXPECT_EQ(renewals, 1);
  EXPECT_EQ(server.Requests().size(), before + 4);

  expire();
  const auto hasAnswered = service::HasAnswered();
  Await(service::RenewExpiredSession(run.Manager().LoginAccessController, {}));
  EXPECT_TRUE(hasAnswered()) << "a server that has renewed it isn't silent";

  for (const auto& [answer, status] : {std::pair{"500 No", 0}, std::pair{"401 No", 401}}) {
    expire();
    refusal = answer;
    try {
      Await(ask());
      ADD_FAILURE() << answer;
    } catch (const engine::WebRequestException& error) {
      EXPECT_EQ(error.reply.status, status);
    }
  }
  EXPECT_EQ(server.Requests().size(), before + 7) << "nothing goes out with an expired login";
}

TEST_F(PublisherLoginVisitTest, ChildrenKeepAnAccountThatOtherAppsCantShare) {
  const WebServer server(WithAccount(WithAccount({}, "9")));
  Run run(server);
  const auto patch = [&] { Await(frame::MissingDeviceSecretPatch::Patch(run.Manager(), {})); };
  Await(run.Manager().LoginService->CreateStubUser());
  run.Manager().ProfileManager->AddAndSelect(std::make_shared<app::Profile>("1", "Ben"));
  patch();
  EXPECT_EQ(run.Access().CurrentUserID(), "7");
  EXPECT_EQ(run.Manager().ProfileManager->Count(), 1u);
  run.Manager().ProfileManager->Clear();
  patch();
  EXPECT_EQ(run.Access().CurrentUserID(), "9");
}

TEST_F(PublisherLoginVisitTest, NoServerKeepsAChildFromPlayingOn) {
  {
    const WebServer server(WithAccount());
    Run run(server);
    Await(run.Manager().LoginService->CreateStubUser());
    run.Manager().ProfileManager->AddAndSelect(std::make_shared<app::Profile>("1", "Ben"));
  }
  struct Launch : Run {
    Launch(const WebServer& server, bool isExpired) : Run(server) {
      Access().CurrentToken()->expires_in = isExpired ? 0 : 600;
      const double start = engine::loop.unscaledTime;
      Manager().GoToWumbaFamilyIntro();
      EXPECT_TRUE(engine::Soon([] { return engine::Scene::Find("ScHub") != nullptr; }));
      EXPECT_LT(engine::loop.unscaledTime - start, 11);
      EXPECT_TRUE(app::look::Modal::AllOn().empty());
    }
  };
  const auto fault = engine::Rehearsal::onFault;
  const engine::Finally back([&] { engine::Rehearsal::onFault = fault; });
  engine::Rehearsal::onFault = [fault](const std::string& what) {
    if (what.find("aborted") == what.npos) fault(what);  // some runs end before the answer
  };
  for (auto& answer : {WebServer::Reply("500 No"), WebServer::Answer()})
    for (const bool isExpired : {true, false}) {
      const WebServer server([&](auto&) { return std::optional(answer); });
      const Launch run(server, isExpired);
      EXPECT_EQ(engine::Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), "1");
      EXPECT_EQ(run.Access().CurrentUserID(), "7");
    }
  const WebServer refuses([](auto&) {
    return std::optional(WebServer::Reply("400 No", R"({"error":"invalid_grant"})"));
  });
  const Launch run(refuses, true);
  EXPECT_EQ(engine::Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), "1");
  EXPECT_TRUE(run.Access().CurrentUserIsStubUser()) << "nothing else leads to the child";
}

}  // namespace
}  // namespace family::login
