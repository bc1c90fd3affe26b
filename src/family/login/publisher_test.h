// For tests of a family's login with everything that is real in the program, and a server.
#pragma once

#include <gmock/gmock.h>

#include "backend/oauth/pkce.h"
#include "engine/web_server_test.h"
#include "family/core/internet_gate.h"
#include "family/kids/profile_system_installer.h"
#include "family/login/household_test.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/login/login_service.h"

namespace family::login {
using engine::WebServer;

inline constexpr char secret[] = "s3cret";

inline std::string Token(const std::string& user, const std::string& more = "") {
  const auto payload = backend::oauth::Base64Url::Encode("{\"sub\":\"" + user + "\"}");
  return R"({"access_token":"e30.)" + payload + ".s3cret\"" + more + "}";
}

class PublisherLoginVisitTest : public NewDeviceTest {
 protected:
  PublisherLoginVisitTest() {
    engine::OnLog().Add(ear.get(), [this](auto& entry) { said += entry.text + "\n"; });
  }
  ~PublisherLoginVisitTest() override {
    engine::CloseConnections();
    EXPECT_THAT(said, testing::Not(testing::HasSubstr(secret)));
  }
  /// One run of the program, whose servers are that one. Most tests count what a login asks, and
  /// need no progress from the cloud.
  struct Run : engine::Rehearsal {
    explicit Run(const WebServer& server, bool isInStep = false, bool hasCloud = true)
        : Rehearsal("FamilyCharacters",
                    {.bindings = [&](auto&) { Install(server, isInStep, hasCloud); }}) {
      engine::Soon([this] { return Manager().Initialized(); });
      Manager().InternetReachabilityProvider =
          std::make_shared<core::InternetReachabilityProvider>([] { return true; });
    }
    static void Install(const WebServer& server, bool isInStep, bool hasCloud) {
      const auto& program = engine::Scene::Application()->container;
      auto& product = program.Need<core::WumbaFamilyProductSettings>();
      if (hasCloud) product.profileSystemInstaller->cloudStorageProduction = server.Url("/cloud");
      if (!isInStep) product.profileSystemInstaller->syncMode = core::SyncMode::Local;
      auto& settings = product.backendSettings;
      settings.SetEnvironment(core::BackendEnvironment::qa);
      settings.userDataEndPoint = server.Url("/users");
      settings.familyServiceRoute = server.Url("/families");
      settings.oauthSettings->tokenEndpoint = server.Url("/token");
      settings.oauthSettings->revokeTokenEndpoint = server.Url("/revoke");
      frame::InstallFamily();
    }
    core::WumbaFamilyManager& Manager() const { return core::WumbaFamilyManager::Need(); }
    ILoginAccess& Access() const { return *Manager().LoginAccessController; }
  };
  template <class T>
  static T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(engine::Soon([&] { return task.Ended(); }));
    return task.Get();
  }

  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
  std::string said;
};

}  // namespace family::login
