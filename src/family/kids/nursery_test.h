// For tests of screens on which children are made.
#pragma once

#include "app/look/dialogs.h"
#include "app/profiles/profile_service.h"
#include "cloudsync/synchronization/profile_synchronizer_factory.h"
#include "engine/web_request.h"
#include "family/core/internet_gate.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/visit_test.h"

namespace family::kids {

/// A family whose server can be told to refuse, or to say nothing.
struct Nursery : FamilyVisit {
  struct Server : app::ProfileServiceStub {
    Server() : ProfileServiceStub({}, 0) {}
    bool refuses = false, isSilent = false;
    engine::Task<app::ProfilePtr> Create(std::string nickname, engine::Token token) override {
      Judge();
      return ProfileServiceStub::Create(std::move(nickname), std::move(token));
    }
    engine::Task<std::vector<app::ProfilePtr>> GetProfiles(engine::Token token) override {
      Judge();
      if (isSilent) return Nothing(std::move(token));
      return ProfileServiceStub::GetProfiles(std::move(token));
    }
    static engine::Task<std::vector<app::ProfilePtr>> Nothing(engine::Token token) {
      co_await engine::Until([] { return false; }, token);
      co_return {};
    }
    void Judge() const {
      using Error = engine::WebRequestException;
      if (!refuses) return;
      if (!core::WumbaFamilyManager::Need().LoginAccessController->LoggedIn())
        throw engine::InvalidOperationException("Nobody is logged in");
      throw Error(Error::Kind::Protocol, "Busy", {.status = 500});
    }
  };
  const std::shared_ptr<Server> server = std::make_shared<Server>();

  Nursery() {
    using namespace cloudsync::synchronization;
    Manager().ProfileSynchronizerManager = engine::Object::Make<ProfileSynchronizerManager>(
        std::make_shared<ProfileSynchronizerFactoryStub>());
    Manager().ProfileManager = engine::Object::Make<cloudsync::profiles::SyncProfileManager>(
        std::make_shared<app::ProfileManager>(10), server, Manager().ProfileSynchronizerManager);
  }
  const std::vector<app::ProfilePtr>& Kids() const { return Manager().ProfileManager->Profiles(); }
  void LoseNetwork() {
    server->refuses = true;
    Manager().InternetReachabilityProvider =
        std::make_shared<core::InternetReachabilityProvider>([] { return false; });
  }
  /// Whether people are told something. They read it.
  bool ReadAlert() {
    Seconds(.8);
    for (auto* dialog : engine::Scene::FindAll<app::look::Dialog>()) {
      dialog->Give(0);
      Seconds(.5);
      return true;
    }
    return false;
  }
};

}  // namespace family::kids
