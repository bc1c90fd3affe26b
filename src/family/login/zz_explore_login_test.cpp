#include "family/login/stub_user_migration.h"

#include "app/profiles/profile_file.h"
#include "cloudsync/profiles/cloud_resource_path.h"
#include "core/progression/progression_multiplication_table.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/login/publisher_test.h"

namespace family::login {
namespace {
using app::ProfilePtr;
using core::WumbaFamilyManager;

/// Knows the children of an account without a name, 7, and of Ann's, 8. Keeps their progress.
struct Publisher {
  enum class Migration { Works, IsRefused };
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
    if (is("GET /users/9/")) return ok(R"({"user":{"uuid":"9","username":"bob"}})");
    if (line == "POST /users/stub/7/migrate?destUserId=8") {
      const bool isAsked = request.find("Authorization: Bearer " + OwnToken()) != request.npos;
      if (migration == Migration::IsRefused || accounts["7"].empty() || !isAsked)
        return WebServer::Reply("409 No");
      for (auto& [path, file] : files)
        if (path.starts_with("1/") && path.ends_with("/state")) movedWith = file;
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
class ZzLoginTest : public PublisherLoginVisitTest {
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
    int Brains(const std::string& name) const {
      const auto state = Manager().ProfileStateManagerFactory->Create(Kid(name));
      const engine::Finally disposed([&] { state->Dispose(); });
      const std::string told = state->GetState()->Metadata().find("progression")->second.value(),
                        before = "\"brainCount\":";
      return std::stoi(told.substr(told.find(before) + before.size()));
    }
    engine::Task<void> LogInAs(const std::string& id) const {
      return Manager().LoginService->LoginWithBrowserToken(
          engine::FromJson<AuthorizationToken>(Token(id, R"(,"expires_in":3600)")));
    }
    int Play(const std::string& name, int add) const {
      const auto kid = Kid(name);
      auto& sessions = *Manager().ProfileSessionManager;
      Profiles().SetCurrent(*kid);
      Await(sessions.Start(kid));
      auto& progress = engine::Scene::Find("ScHub")
          ->container.Need<::core::IProgressionMultiplicationTable>();
      const int before = progress.BrainCount();
      progress.SetBrainCount(before + add);
      Await(sessions.Quit(kid));
      return before;
    }
    engine::Task<void> LogIn() const {
      return Manager().LoginService->LoginWithBrowserToken(
          engine::FromJson<AuthorizationToken>(Token("8", R"(,"expires_in":3600)")));
    }
  };

  ZzLoginTest() {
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
    auto& sessions = *home.Manager().ProfileSessionManager;
    for (const char* name : {"Eva", "Ben"}) {
      const auto kid = home.Kid(name);
      home.Profiles().SetCurrent(*kid);
      Await(sessions.Start(kid));
      engine::Scene::Find("ScHub")
          ->container.Need<::core::IProgressionMultiplicationTable>()
          .SetBrainCount(name[0] == 'B' ? 5 : 3);
      Await(sessions.Quit(kid));
    }
  }

  std::filesystem::path Device() const { return folder / std::to_string(devices); }
  /// The next run of the program finds what is on that disk.
  void BeginFrom(const std::filesystem::path& disk) {
    devices++;
    copy(disk, Device(), std::filesystem::copy_options::recursive);
    engine::SetPersistentDataPath(Device());
  }

 private:
  int devices = 0;
};


TEST_F(ZzLoginTest, AndBack) {
  Publisher publisher;
  publisher.accounts["9"] = {{"5", "Leo"}};
  std::vector<std::string> requests;
  const WebServer server([&](auto& request) {
    const size_t at = request.find("Bearer e30.");
    std::string who = at == request.npos ? "-" : request.substr(at + 11, request.find('.', at + 11) - at - 11);
    requests.push_back(request.substr(0, request.find(" HTTP")) + "   by " + who);
    return publisher.Choose(request);
  });
  Home home(server, true);
  home.onFrame = nullptr;
  const auto show = [&](const char* what) {
    printf("---- %s: user %s current %s kids", what, home.Access().CurrentUserID().value_or("-").c_str(),
           home.Profiles().Current() ? home.Profiles().Current()->Nickname().c_str() : "none");
    for (auto& kid : home.Profiles().Profiles())
      printf(" %s(%s)=%d", kid->Nickname().c_str(), kid->Id().c_str(), home.Brains(kid->Nickname()));
    printf(" session %s stored %s", home.Manager().ProfileSessionManager->GetCurrent() ? "runs" : "-", home.Manager().Session->Data.userId().value_or("-").c_str());
    printf("\n");
    for (auto& request : std::exchange(requests, {})) printf("   %s\n", request.c_str());
  };
  show("start");
  Await(home.LogInAs("8"));
  show("ann");
  printf("mia %d\n", home.Play("Mia", 9));
  Await(home.Profiles().Synchronize());
  show("mia played");
  Await(home.Access().Logout({}, false, true));
  show("out");
  Await(home.LogInAs("9"));
  show("bob");
  printf("leo %d\n", home.Play("Leo", 2));
  Await(home.Profiles().Synchronize());
  show("leo played");
  Await(home.Access().Logout({}, false, true));
  Await(home.LogInAs("8"));
  show("ann again");
  printf("mia %d ben %d\n", home.Play("Mia", 1), home.Play("Ben", 1));
  Await(home.Profiles().Synchronize());
  show("ann again played");
  // without logging out
  Await(home.LogInAs("9"));
  show("bob over ann");
  printf("leo %d\n", home.Play("Leo", 2));
  Await(home.Profiles().Synchronize());
  show("leo played");
  Await(home.LogInAs("8"));
  show("ann over bob");
}

}  // namespace
}  // namespace family::login
