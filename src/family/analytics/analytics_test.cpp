// What is told of the game: to whom, what, and what becomes of it where nobody listens.
#include <nlohmann/json.hpp>

#include "app/profiles/profile_manager.h"
#include "engine/application.h"
#include "engine/files_test.h"
#include "engine/preferences.h"
#include "engine/web_server_test.h"
#include "family/analytics/ab_test_manager.h"
#include "family/analytics/analytics_id_setters.h"
#include "family/analytics/wumba_event_manager.h"
#include "family/service/wumba_family_service_stub.h"
#include "family/visit_test.h"

namespace family::analytics {
namespace {
using engine::Object;
using engine::WebServer;
using nlohmann::json;

struct Heard : app::IAnalytics {
  std::vector<std::string> events, users;
  Properties user, last;
  void Initialize(const std::string&, const std::string&) override {}
  void LogEvent(const std::string& eventName) override { LogEvent(eventName, {}); }
  void LogEvent(const std::string& eventName, const Properties& properties) override {
    events.push_back(eventName);
    last = properties;
  }
  void SetUserProperty(const std::string& name, const Value& value) override { user[name] = value; }
  void SetUserProperties(const Properties&) override {}
  void SetUserID(const std::string& id) override { users.push_back(id); }
};

struct FamilyAnalyticsTest : engine::FilesTest {
  FamilyAnalyticsTest() {
    engine::preferences.DeleteAll();
    visit.emplace();
    manager().Analytics = heard;
    manager().ProfileManager->AddAndSelect(std::make_shared<app::Profile>("7", "Ann"));
  }
  core::WumbaFamilyManager& manager() const { return visit->Manager(); }

  const std::shared_ptr<Heard> heard = std::make_shared<Heard>();
  std::optional<FamilyVisit> visit;
};

// ---------------------------------------------------------------- experiments

TEST_F(FamilyAnalyticsTest, ExperimentsAreThoseOfTheLastAnswer) {
  WebServer server({WebServer::Reply("200 OK", R"({"result":{"code":0},"Content":{
      "game.experiments.hearts":"five","game.experiments.speed":3,"game.Experiments":"a",
      "region":"eu"}})"),
                    WebServer::Reply("500 Busy"), WebServer::Reply("200 OK", "<html>"),
                    WebServer::Reply("200 OK", R"({"result":{"code":0}})")});
  manager().BackendSettings().splitToolEndPoint = server.Url("/split");
  const auto fetch = [&] {
    const auto fetching = manager().ABTestingManager->FetchExperiments();
    EXPECT_TRUE(engine::Soon([&] { return fetching.Ended(); }));
    fetching.Get();
    const auto hearts = manager().ABTestingManager->GetExperimentValue("game.experiments.hearts");
    visit->TakeLog();  // one that is missing is an error there
    return hearts;
  };
  EXPECT_EQ(fetch(), "five");
  EXPECT_EQ(heard->user.size(), 1);
  EXPECT_EQ(server.Requests()[0].substr(0, 69),
            "GET /split?uuid=UserStub&primary_usage=social&lang=en&app_store= HTTP");
  EXPECT_TRUE(heard->events.empty());
  EXPECT_EQ(fetch(), "five");
  EXPECT_EQ(ToText(heard->last["result"]), "Protocol");
  EXPECT_EQ(fetch(), "five");
  EXPECT_EQ(heard->events, std::vector<std::string>(2, "Get SplitTool A/B groups Failed"));
  EXPECT_EQ(fetch(), std::nullopt);
}

// ---------------------------------------------------------------- milestones

TEST_F(FamilyAnalyticsTest, MilestonesWaitInTheirOrderUntilTheServerTakesThem) {
  manager().Session->Data.token.emplace().access_token = "s3cret";
  const auto begin = [&](const std::string& url) {
    auto events = Object::Make<WumbaEventManager>(manager(), url);
    events->Initialize();
    return events;
  };
  const auto offline = begin("");
  for (const char* name : {"one", "two", "three"}) offline->TriggerMilestoneEvent(name);

  WebServer server({WebServer::Reply("200 OK"), WebServer::Reply("500 Busy", "Ann who?"),
                    WebServer::Reply("200 OK"), WebServer::Reply("200 OK"),
                    WebServer::Reply("200 OK")});
  const auto first = begin(server.Url());
  ASSERT_TRUE(engine::Soon([&] { return server.Requests().size() == 2; }));
  visit->Seconds(.1);
  const auto second = begin(server.Url());
  EXPECT_EQ(second->UnsentEvents().size(), 2);
  second->TriggerMilestoneEvent("four");  // while another is on its way
  ASSERT_TRUE(engine::Soon([&] { return second->UnsentEvents().empty(); }));
  EXPECT_TRUE(begin("")->UnsentEvents().empty());

  std::vector<std::string> names;
  for (auto& request : server.Requests()) {
    const auto event = json::parse(request.substr(request.find("\r\n\r\n")));
    names.push_back(event["event_properties"]["milestone_name"]);
    EXPECT_EQ(event["event_properties"]["player_name"], "Ann");
    EXPECT_NE(request.find("Authorization: Bearer s3cret"), request.npos);
  }
  EXPECT_EQ(names, (std::vector<std::string>{"one", "two", "two", "three", "four"}));
  for (auto& entry : visit->TakeLog())
    EXPECT_EQ(entry.text.find("Ann"), entry.text.npos) << entry.text;
}

TEST_F(FamilyAnalyticsTest, AQueueThatCantBeReadKeepsNobodyFromNewMilestones) {
  for (const char* broken : {"[{\"event_type\":\"Ann", "{\"a\":1}", "[7]", ""}) {
    engine::WriteFile(folder / "queuedWumbaEvents.json", broken);
    const auto events = Object::Make<WumbaEventManager>(manager(), "");
    events->Initialize();
    EXPECT_TRUE(events->UnsentEvents().empty()) << broken;
    events->TriggerMilestoneEvent("one");
    EXPECT_EQ(events->UnsentEvents().size(), 1);
  }
  for (auto& entry : visit->TakeLog())
    EXPECT_EQ(entry.text.find("Ann"), entry.text.npos) << entry.text;
}

// ---------------------------------------------------------------- who plays, and how long

TEST_F(FamilyAnalyticsTest, WhatIsToldGoesWithTheChildAndTheLastAccount) {
  const auto session = manager().Session;
  const auto user = Object::Make<AnalyticsUserIdSetter>(session, heard);
  user->Initialize();
  const auto children = std::make_shared<app::ProfileManager>(2);
  const auto profile = Object::Make<AnalyticsProfileIdSetter>(children, heard);
  profile->Initialize();
  EXPECT_EQ(ToText(heard->user["profile_id"]), "not_set");
  children->AddAndSelect(std::make_shared<app::Profile>("8", "Ben"));
  EXPECT_EQ(ToText(heard->user["profile_id"]), "8");

  session->OnUserIdModified("parent");
  session->OnUserIdModified("auto_1");
  session->OnUserIdModified(std::nullopt);
  user->Dispose();
  session->OnUserIdModified("other");
  EXPECT_EQ(heard->users, std::vector<std::string>{"parent"});
}

TEST_F(FamilyAnalyticsTest, EachStretchInFrontOfSomebodyIsTold) {
  struct Server : service::WumbaFamilyServiceStub {
    std::vector<service::LearningPathPayload> sent;
    Text PostLearningPath(std::string userId, std::string profileId, std::string,
                          service::LearningPathPayload payload, engine::Token) override {
      EXPECT_EQ(userId + profileId, "parent7");
      sent.push_back(payload);
      co_return "";
    }
  };
  const auto server = Object::Make<Server>();
  manager().Service = server;
  manager().Session->Data.userData = core::UserData{.user = {.uuid = "parent"}};
  visit->Frames(1);
  engine::application.Focus(false);
  engine::application.Focus(true);
  visit->Seconds(12.9);
  engine::application.Focus(false);
  engine::application.Focus(true);
  EXPECT_EQ(heard->events, std::vector<std::string>(2, "Session"));
  EXPECT_EQ(ToText(heard->last["sessionSeconds"]), "12");
  ASSERT_EQ(server->sent.size(), 2);
  EXPECT_EQ(server->sent[1].lastPlayDuration, 12000);
  EXPECT_NEAR(server->sent[1].lastPlayTime / 1000., double(time(nullptr)), 60);

  manager().Session->Data.userData.reset();
  manager().Session->Save();
  manager().Session->Load();  // as at the next start
  engine::application.Focus(false);
  engine::application.Focus(true);
  EXPECT_EQ(server->sent.size(), 2);
  EXPECT_EQ(heard->events.size(), 3);
}

}  // namespace
}  // namespace family::analytics
