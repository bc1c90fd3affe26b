#include "family/login/stub_user_migration.h"

#include "app/profiles/profile_file.h"
#include "cloudsync/profiles/cloud_resource_path.h"
#include "core/activities/activity_play_info.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/application.h"
#include "engine/cause.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/login/publisher_test.h"

namespace family::login {
namespace {
using app::ProfilePtr;

/// Knows the children of an account without a name, 7, and of Ann's, 8. Keeps their progress.
struct Publisher {
  enum class Migration { Works, IsRefused, Renumbers };
  using Kids = std::map<std::string, std::string>;  // names by id

  Migration migration = Migration::Works;
  std::map<std::string, Kids> accounts{{"7", {{"1", "Ben"}, {"2", "Eva"}}}, {"8", {{"3", "Mia"}}}};
  bool isForgotten = false;  // whoever renews a login is refused
  int answers = 1000;        // all later ones get lost
  int lastId = 100;
  std::map<std::string, std::string> files;  // by path: what was told of each, and its text
  std::string movedWith;                     // what was there of Ben then

  std::optional<WebServer::Answer> Choose(const std::string& request) {
    const auto reply = Answer(request);
    return answers-- > 0 ? std::optional(reply) : std::nullopt;
  }

 private:
  WebServer::Answer Answer(const std::string& request) {
    const std::string line = request.substr(0, request.find(" HTTP"));
    const auto is = [&](const char* start) { return line.starts_with(start); };
    const auto ok = [](const std::string& body) { return WebServer::Reply("200 OK", body); };
    const auto kid = [](auto& each) {
      return R"({"id":")" + each.first + R"(","nickname":")" + each.second + "\"}";
    };
    if (is("POST /token") && isForgotten)
      return WebServer::Reply("400 No", R"({"error":"invalid_grant"})");
    if (is("POST /token")) return ok(Token("7", R"(,"refresh_token":"s3cret1","expires_in":3600)"));
    if (is("POST /revoke")) return ok("");
    if (is("POST /users/stub?")) return ok(R"({"access_token":"s3cret"})");
    if (is("GET /users/7/")) return ok(R"({"user":{"uuid":"7","username":"stub_user_7"}})");
    if (is("GET /users/8/")) return ok(R"({"user":{"uuid":"8","username":"ann"}})");
    if (line == "POST /users/stub/7/migrate?destUserId=8") {
      const bool isAsked = request.find("Authorization: Bearer " + OwnToken()) != request.npos;
      if (migration == Migration::IsRefused || accounts["7"].empty() || !isAsked)
        return WebServer::Reply("409 No");
      for (auto& [path, file] : files)
        if (path.starts_with("1/") && path.ends_with("/state")) movedWith = file;
      if (migration == Migration::Renumbers) Renumber(accounts["7"]);
      accounts["8"].merge(accounts["7"]);
      return ok("");
    }
    if (const size_t at = line.find("/v2/storage/"); at != line.npos) {
      const size_t host = request.find("Host: ") + 6;
      return ok(R"({"token":"http://)" + request.substr(host, request.find('\r', host) - host) +
                "/files/" + line.substr(at + 12) + "\"}");
    }
    if (const size_t at = line.find(" /files/"); at != line.npos)
      return AnswerForFile(line.substr(0, at), line.substr(at + 8), request);
    Kids& kids = accounts[line.substr(line.find("families/") + 9, 1)];
    const auto name = [&] {
      const std::string before = "\"nickname\":\"", body = request.substr(request.find(before));
      return body.substr(before.size(), body.find('"', before.size()) - before.size());
    };
    if (is("POST /families/"))
      return ok(kid(*kids.emplace(std::to_string(lastId++), name()).first));
    for (auto& each : kids)
      if (line.ends_with("/family/" + each.first)) {
        if (is("PUT ")) each.second = name();
        return ok(kid(each));
      }
    if (!line.ends_with("/family")) return WebServer::Reply("404 No");
    std::string list;
    for (auto& each : kids) list += (list.empty() ? "" : ",") + kid(each);
    return ok(R"({"profiles":[)" + list + "]}");
  }
  /// With all that is kept of them.
  void Renumber(Kids& kids) {
    for (auto& [id, name] : Kids(std::exchange(kids, {}))) {
      const std::string now = "9" + id;
      kids[now] = name;
      for (auto& [path, file] : std::map(files))
        if (path.starts_with(id + "/")) files[now + path.substr(id.size())] = file;
    }
  }
  WebServer::Answer AnswerForFile(const std::string& method, const std::string& path,
                                  const std::string& request) {
    const bool isThere = files.contains(path);
    std::string& file = files[path];
    if (method == "PUT") {
      file = "\r\netag: " + std::to_string(lastId++) +
             "\r\nlast-modified: Thu, 24 Dec 2026 10:00:00 GMT";
      std::istringstream lines(request.substr(0, request.find("\r\n\r\n") + 2));
      for (std::string each; std::getline(lines, each);)
        if (each.starts_with("x-ms-meta-") || each.starts_with("content-md5"))
          file += "\r\n" + each.substr(0, each.size() - 1);
      file += "\n\n" + request.substr(request.find("\r\n\r\n") + 4);
    } else if (!isThere) {
      files.erase(path);
      return WebServer::Reply("404 No");
    }
    const size_t end = file.find("\n\n");
    return WebServer::Reply("200 OK" + file.substr(0, end),
                            method == "GET" ? file.substr(end + 2) : "");
  }
  static std::string OwnToken() {
    return engine::FromJson<AuthorizationToken>(Token("7")).access_token;
  }
};

/// Ben and Eva play without an account. He did last, and has five brains.
class StubUserMigrationTest : public PublisherLoginVisitTest {
 protected:
  struct Home : Run {
    using Run::Run;
    cloudsync::profiles::ISyncProfileManager& Profiles() const { return *Manager().ProfileManager; }
    std::set<std::string> Kids() const {
      std::set<std::string> names;
      for (auto& kid : Profiles().Profiles()) names.insert(kid->Nickname());
      return names;
    }
    ProfilePtr Kid(const std::string& name) const {
      return *std::ranges::find(Profiles().Profiles(), name, &app::IProfile::Nickname);
    }
    int Brains(const std::string& name) const { return Brains(Kid(name)); }
    int Brains(const ProfilePtr& kid) const {
      const auto state = Manager().ProfileStateManagerFactory->Create(kid);
      const engine::Finally disposed([&] { state->Dispose(); });
      const std::string told = state->GetState()->Metadata().find("progression")->second.value(),
                        before = "\"brainCount\":";
      return std::stoi(told.substr(told.find(before) + before.size()));
    }
    void Play(const ProfilePtr& kid, int brains) const {
      auto& sessions = *Manager().ProfileSessionManager;
      Await(sessions.Start(kid));
      engine::Scene::Find("ScHub")
          ->container.Need<::core::IProgressionMultiplicationTable>()
          .SetBrainCount(brains);
      Await(sessions.Quit(kid));
    }
    engine::Task<void> LogIn() const {
      return Manager().LoginService->LoginWithBrowserToken(
          engine::FromJson<AuthorizationToken>(Token("8", R"(,"expires_in":3600)")));
    }
  };

  StubUserMigrationTest() {
    engine::SetPersistentDataPath(Device());
    Publisher publisher{.accounts = {}, .lastId = 1};
    const WebServer server([&](auto& request) { return publisher.Choose(request); });
    Home home(server);
    Await(home.Manager().LoginService->CreateStubUser());
    for (const char* name : {"Ben", "Eva"}) {
      const auto kid = Await(home.Profiles().SynchronizedCreate(name));
      kids::SetAvatar(*kid, name);
      home.Profiles().Update(*kid);
    }
    for (const char* name : {"Eva", "Ben"}) {
      const auto kid = home.Kid(name);
      home.Profiles().SetCurrent(*kid);
      home.Play(kid, name[0] == 'B' ? 5 : 3);
    }
  }

  std::filesystem::path Device() const { return folder / std::to_string(devices); }
  /// As whoever kills the program now leaves it: one that ends by itself writes more.
  void KeepDisk() const {
    remove_all(kept);
    copy(Device(), kept, std::filesystem::copy_options::recursive);
  }
  /// The next run of the program finds what is on that disk.
  void BeginFrom(const std::filesystem::path& disk) {
    devices++;
    copy(disk, Device(), std::filesystem::copy_options::recursive);
    engine::SetPersistentDataPath(Device());
  }
  struct Attempt {
    bool isIn;
    std::set<std::string> kids;  // who is here when people have given up
  };
  /// At some step the server falls silent, and people give up or kill the program. Then another run
  /// can begin, and the server answers.
  Attempt TryToLogIn(Publisher& publisher, const WebServer& server, bool isKilled) {
    const int step = publisher.answers;
    Attempt attempt;
    {
      Home home(server);
      const auto login = home.LogIn();
      const auto isOver = [&] {
        return login.Ended() || (isKilled ? int(server.Requests().size()) > step
                                          : !app::look::Modal::AllOn().empty());
      };
      EXPECT_TRUE(engine::Soon(isOver, .001));
      attempt.isIn = login.Succeeded();
      if (!attempt.isIn && !isKilled) {
        auto& question = app::look::Modal::AllOn().back()->node.Need<app::look::Dialog>();
        question.Give(question.refusal);
        EXPECT_TRUE(engine::Soon([&] { return login.Ended(); }));
        EXPECT_TRUE(engine::FindCause<engine::WebRequestException>(login.result->error));
      }
      attempt.kids = home.Kids();
      if (isKilled) KeepDisk();
    }
    BeginFrom(isKilled ? kept : Device());
    publisher.answers = 1000;
    return attempt;
  }

  const std::filesystem::path kept = folder / "kept";

 private:
  int devices = 0;
};

TEST_F(StubUserMigrationTest, AllComeAlongWheneverTheNetworkGoesOrTheProgramDies) {
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});  // breaks off flows
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  const std::set<std::string> guests{"Ben", "Eva"}, all{"Ben", "Eva", "Mia"};
  const auto home = Device();
  for (const auto migration : {Publisher::Migration::Works, Publisher::Migration::IsRefused})
    for (const bool isKilled : {false, true})
      for (int step = 0, isIn = false; !isIn; step++) {
        SCOPED_TRACE(testing::Message() << int(migration) << isKilled << " at request " << step);
        BeginFrom(home);
        Publisher publisher{.migration = migration, .answers = step};
        const WebServer server([&](auto& request) { return publisher.Choose(request); });
        const auto attempt = TryToLogIn(publisher, server, isKilled);
        isIn = attempt.isIn;
        if (!isIn && !isKilled) EXPECT_EQ(attempt.kids, guests);
        Home second(server);
        EXPECT_EQ(second.Access().CurrentUserID(), isIn ? "8" : "7");
        EXPECT_EQ(second.Kids(), isIn ? all : guests);
        EXPECT_EQ(second.Brains("Ben"), 5);
        Await(second.Profiles().Synchronize());
        EXPECT_EQ(second.Kids(), isIn ? all : guests) << "whatever the server has done meanwhile";
        if (!isIn) Await(second.LogIn());
        EXPECT_EQ(second.Kids(), all);
        EXPECT_EQ(publisher.accounts["8"].size(), 3);
        EXPECT_EQ(second.Profiles().Current()->Nickname(), "Ben");
        EXPECT_EQ(second.Brains("Ben"), 5);
        EXPECT_EQ(second.Brains("Eva"), 3);
        EXPECT_EQ(kids::GetEmoteId(*second.Kid("Ben")), "Ben");
      }
}

TEST_F(StubUserMigrationTest, WhoPlayedWithoutANetworkComesAlongOnceWheneverThatHappens) {
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});  // breaks off flows
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  const std::string nameless = engine::TextOf("WumbaFamily", "default_child_profile_name");
  const auto device = folder / "new";
  create_directory(device);
  for (const int brains : {0, 5}) {
    BeginFrom(device);
    {
      const WebServer silent([](auto&) { return std::nullopt; });
      const Home first(silent);
      first.Play(std::make_shared<app::Profile>(), brains);
    }
    const auto home = Device();
    const size_t all = brains ? 3 : 2;
    for (const bool isKilled : {false, true})
      for (int step = 0, isIn = false; !isIn; step++) {
        SCOPED_TRACE(testing::Message() << brains << isKilled << " at request " << step);
        BeginFrom(home);
        Publisher publisher{.accounts = {{"8", {{"3", "Mia"}, {"4", nameless}}}}, .answers = step};
        const WebServer server([&](auto& request) { return publisher.Choose(request); });
        isIn = TryToLogIn(publisher, server, isKilled).isIn;
        const Home second(server);
        if (!isIn) Await(second.LogIn());
        EXPECT_EQ(publisher.accounts["8"].size(), all);
        EXPECT_EQ(second.Profiles().Count(), all);
        if (!brains) continue;
        EXPECT_EQ(second.Brains(second.Profiles().Current()), brains);
        EXPECT_FALSE(exists(app::ProfileFile("auto"))) << "the next guest would get it";
      }
  }
}

TEST_F(StubUserMigrationTest, NobodyIsTakenForAnotherChildWithoutAName) {
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});  // refusals
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  const auto device = folder / "new";
  create_directory(device);
  const std::string nameless = engine::TextOf("WumbaFamily", "default_child_profile_name");
  Publisher publisher{.migration = Publisher::Migration::Renumbers,
                      .accounts = {{"8", {{"3", nameless}}}}};
  const WebServer server([&](auto& request) { return publisher.Choose(request); });
  for (const int brains : {2, 5}) {  // in that account, then before a login on another device
    BeginFrom(device);
    Home home(server, true);
    if (brains == 2) Await(home.LogIn());
    const auto kid = home.Profiles().Get("3");
    home.Play(kid ? kid : std::make_shared<app::Profile>(), brains);
    if (kid)
      Await(home.Profiles().Synchronize());
    else
      Await(home.LogIn());
    EXPECT_EQ(home.Brains(home.Profiles().Get("3")), 2);
    EXPECT_EQ(home.Brains(home.Profiles().Current()), brains);
  }
}

TEST_F(StubUserMigrationTest, WhoHasNeitherANameNorProgressStaysBehindWhereOthersAre) {
  const auto device = Device();
  const std::string nameless = engine::TextOf("WumbaFamily", "default_child_profile_name");
  const struct {
    std::string name;
    int rounds;  // that it has played, and lost
    bool hasOthers, comes;
  } cases[] = {{nameless, 0, true, false},
               {nameless, 0, false, true},
               {nameless, 1, true, true},
               {"Zoe", 0, true, true}};
  for (const bool isAlone : {true, false})
    for (const auto& at : cases) {
      SCOPED_TRACE(testing::Message() << at.name << at.rounds << at.hasOthers << isAlone);
      BeginFrom(device);
      Publisher publisher{.migration = isAlone ? Publisher::Migration::Works
                                               : Publisher::Migration::IsRefused};
      if (isAlone) publisher.accounts["7"].clear();
      if (!at.hasOthers) publisher.accounts["8"].clear();
      const WebServer server([&](auto& request) { return publisher.Choose(request); });
      Home home(server);
      std::set<std::string> all;
      if (isAlone)
        home.Profiles().Clear();
      else
        all = home.Kids();
      const auto kid = Await(home.Profiles().SynchronizedCreate(at.name));
      home.Profiles().SetCurrent(*kid);
      Await(home.Manager().ProfileSessionManager->Start(kid));
      engine::Scene::Find("ScHub")
          ->container.Need<::core::IActivityPlayInfoCollection>()
          .GetActivityPlayInfo(**::core::GetActivities().begin())
          ->playCount = at.rounds;
      Await(home.Manager().ProfileSessionManager->Quit(kid));
      Await(home.LogIn());
      if (at.hasOthers) all.insert("Mia");
      if (at.comes) all.insert(at.name);
      EXPECT_EQ(home.Kids(), all);
      EXPECT_EQ(publisher.accounts["8"].size(), all.size());
      if (at.comes) EXPECT_EQ(home.Profiles().Current()->Nickname(), at.name);
    }
}

TEST_F(StubUserMigrationTest, TheServerHasAllProgressBeforeItMovesAnybody) {
  const auto device = Device();
  for (const auto migration : {Publisher::Migration::Works, Publisher::Migration::IsRefused}) {
    BeginFrom(device);
    Publisher publisher{.migration = migration};
    const WebServer server([&](auto& request) { return publisher.Choose(request); });
    Home home(server, true);
    Await(home.LogIn());
    EXPECT_EQ(home.Kids(), (std::set<std::string>{"Ben", "Eva", "Mia"}));
    const auto state = cloudsync::profiles::GetCloudResourcePath(*home.Kid("Ben"), "state");
    EXPECT_THAT(publisher.files[state], testing::HasSubstr("\"brainCount\":5"));
    if (migration == Publisher::Migration::Works)
      EXPECT_EQ(publisher.movedWith, publisher.files[state]);
  }
}

TEST_F(StubUserMigrationTest, WhereNoCloudIsSetFamiliesLogInAndNewNamesReachTheServer) {
  Publisher publisher;
  const WebServer server([&](auto& request) { return publisher.Choose(request); });
  Home home(server, true, false);
  Await(home.LogIn());
  EXPECT_EQ(home.Brains("Ben"), 5);
  const auto mia = home.Kid("Mia");
  mia->SetNickname("Mio");
  Await(home.Profiles().SynchronizedUpdate(mia));
  EXPECT_EQ(publisher.accounts["8"]["3"], "Mio");
}

TEST_F(StubUserMigrationTest, WhatIsReachedAfterASilentStartArrivesOnceTheServerAnswers) {
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});  // breaks off flows
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  Publisher publisher;
  std::atomic<bool> isSilent = true, hasArrived = false;
  const WebServer server([&](auto& request) {
    if (!isSilent && request.starts_with("PUT /files/1/") &&
        request.find("\"brainCount\":9") != request.npos)
      hasArrived = true;
    return isSilent ? std::optional(WebServer::Answer()) : publisher.Choose(request);
  });
  Home home(server, true);
  home.Access().CurrentToken()->issued_at = 1;
  home.Manager().GoToWumbaFamilyIntro();
  ASSERT_TRUE(engine::Soon([] { return engine::Scene::Find("ScHub") != nullptr; }));
  isSilent = false;
  engine::Scene::Find("ScHub")
      ->container.Need<::core::IProgressionMultiplicationTable>()
      .SetBrainCount(9);
  engine::application.Pause(true);  // saves
  engine::application.Pause(false);
  EXPECT_TRUE(engine::Soon([&] { return hasArrived.load(); }));
}

TEST_F(StubUserMigrationTest, WhoWasDeletedOnAnotherDeviceGoesAndLetsOthersComeOrLeave) {
  const auto faults = std::exchange(engine::Rehearsal::onFault, [](auto) {});  // refusals
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  Publisher publisher;
  const WebServer server([&](auto& request) { return publisher.Choose(request); });
  Home home(server, true);
  Await(home.LogIn());
  publisher.accounts["8"] = {{"1", "Ben"}, {"4", "Zoe"}};
  Await(home.Profiles().Synchronize());
  EXPECT_EQ(home.Kids(), (std::set<std::string>{"Ben", "Zoe"}));
  publisher.accounts["8"].erase("1");
  EXPECT_EQ(Await(home.Access().Logout()), "8");
  EXPECT_EQ(home.Brains("Ben"), 5);
}

TEST_F(StubUserMigrationTest, AnAccountThatTheServerHasForgottenBringsItsChildren) {
  Publisher publisher{.isForgotten = true};
  publisher.accounts.erase("7");
  const WebServer server([&](auto& request) { return publisher.Choose(request); });
  Home home(server);
  home.Access().CurrentToken()->issued_at = 1;
  Await(home.LogIn());
  EXPECT_EQ(home.Brains("Ben"), 5);
}

TEST_F(StubUserMigrationTest, ChildrenWithoutAnAccountComeIntoTheFirstOne) {
  const auto device = Device();
  for (const bool isRegistered : {false, true}) {
    SCOPED_TRACE(isRegistered);
    BeginFrom(device);
    Publisher publisher;
    publisher.accounts.erase("7");
    const WebServer server([&](auto& request) { return publisher.Choose(request); });
    {
      Home earlier(server);
      earlier.Manager().Session->Data.backendEnvironment = core::BackendEnvironment::stub;
      earlier.Manager().Session->Save();
    }
    Home home(server);
    ASSERT_FALSE(home.Access().LoggedIn());
    std::set<std::string> all{"Ben", "Eva"};
    auto& logins = *home.Manager().LoginService;
    publisher.answers = 4;  // the network goes halfway
    EXPECT_THROW(Await(logins.CreateStubUser({}, false, LoginService::Failures::Quiet)),
                 engine::Exception);
    EXPECT_EQ(home.Kids(), all);
    publisher.answers = 1000;
    Await(isRegistered ? home.LogIn() : logins.CreateStubUser());
    if (isRegistered) all.insert("Mia");
    EXPECT_EQ(home.Kids(), all);
    EXPECT_EQ(home.Brains("Ben"), 5);
    EXPECT_EQ(home.Profiles().Current()->Nickname(), "Ben");
  }
}

TEST_F(StubUserMigrationTest, WhereThereIsLittleRoomThoseWhoPlayedLastComeFirst) {
  const auto device = Device();
  for (const auto migration : {Publisher::Migration::Works, Publisher::Migration::IsRefused}) {
    BeginFrom(device);
    last_write_time(app::ProfileFile("2"), std::filesystem::file_time_type::min());
    Publisher publisher{.migration = migration};
    for (int i = 0; i < 8; i++) publisher.accounts["8"][std::to_string(10 + i)] = std::to_string(i);
    const WebServer server([&](auto& request) { return publisher.Choose(request); });
    Home home(server);
    Await(home.LogIn());
    EXPECT_EQ(home.Profiles().Count(), 10);
    EXPECT_TRUE(home.Kids().contains("Ben"));
  }
}

/// As where the key of the device is gone, with which their login was kept.
TEST_F(StubUserMigrationTest, ChildrenWhoseLoginIsLostStayWhoeverLogsIn) {
  const std::string unreadable = "The family's session can't be read and is set aside";
  const auto faults = engine::Rehearsal::onFault;
  engine::Rehearsal::onFault = [&](const std::string& fault) {
    if (fault.find(unreadable) == fault.npos) faults(fault);
  };
  const engine::Finally expected([&] { engine::Rehearsal::onFault = faults; });
  const auto device = Device();
  const std::set<std::string> guests{"Ben", "Eva"}, all{"Ben", "Eva", "Mia"};
  for (const bool isNamed : {false, true}) {
    SCOPED_TRACE(isNamed);
    BeginFrom(device);
    engine::preferences.Set("WumbaFamilySession", "encrypted:AAAA");
    Publisher publisher;
    if (isNamed) publisher.accounts["8"]["1"] = "Ben";  // it was this account
    const WebServer server([&](auto& request) { return publisher.Choose(request); });
    Home home(server);
    EXPECT_FALSE(home.Access().LoggedIn());
    EXPECT_EQ(home.Kids(), guests);
    Await(isNamed ? home.LogIn() : home.Manager().LoginService->CreateStubUser());
    EXPECT_EQ(home.Kids(), isNamed ? all : guests);
    EXPECT_EQ(home.Profiles().Count(), isNamed ? 3 : 2);
    EXPECT_EQ(home.Brains("Ben"), 5);
    EXPECT_EQ(home.Brains("Eva"), 3);
    EXPECT_EQ(home.Profiles().Current()->Nickname(), "Ben");
  }
}

}  // namespace
}  // namespace family::login
