// For tests of the frame around the game.
#pragma once

#include <gtest/gtest.h>

#include "accounts/profiles/profile_records.h"
#include "accounts/server/backend_settings.h"
#include "accounts/session/login_access_mode.h"
#include "accounts/session/user_type.h"
#include "app/look/modal.h"
#include "app/profiles/profile_session_manager.h"
#include "cloudsync/profiles/sync_profile_manager.h"
#include "core/progression/progression_multiplication_table.h"
#include "engine/rehearsal.h"
#include "engine/text_field.h"

namespace accounts {

/// That of the whole program.
template <class Service>
Service& Need() {
  return engine::Scene::Application()->container.Need<Service>();
}

/// One run of the program.
class Visit : public engine::Rehearsal {
 public:
  explicit Visit(const std::string& scene = "MainMenu") : Rehearsal(scene) { FollowNewest(); }

  template <class Service>
  Service& Need() const {
    return accounts::Need<Service>();
  }
  cloudsync::profiles::ISyncProfileManager& Children() const {
    return Need<cloudsync::profiles::ISyncProfileManager>();
  }
  void Add(const std::string& name) {
    Children().AddAndSelect(profiles::MakeLocalProfile(name, "oona", {"sv"}));
  }
  core::IProgressionMultiplicationTable& Play(const std::string& name) {
    const auto& all = Children().Profiles();
    const auto child = std::ranges::find(all, name, [](auto& each) { return each->Nickname(); });
    Children().SetCurrent(**child);
    Await(Need<app::IProfileSessionManager>().Start(*child));
    EXPECT_EQ(engine::Scene::Find("ScHub")->container.Need<app::IProfile>().Id(), (*child)->Id());
    return engine::Scene::Find("ScHub")->container.Need<core::IProgressionMultiplicationTable>();
  }
  void Quit() {
    auto& sessions = Need<app::IProfileSessionManager>();
    Await(sessions.GetCurrent()->Quit());
    EXPECT_TRUE(engine::Scene::Find("MainMenu"));
    EXPECT_FALSE(engine::Scene::Find("ScProfile"));
    EXPECT_FALSE(sessions.GetCurrent());
  }
  /// On the keypad, or in the question that was asked last.
  void TapInFront(const std::string& name) {
    Seconds(.5);
    const auto open = app::look::Modal::AllOn();
    ASSERT_FALSE(open.empty()) << name;
    for (auto* widget : open.back()->node.FindAllBelow<engine::Widget>())
      if (widget->node.name == name) return Tap(widget->node);
    ADD_FAILURE() << "Nothing in front has a " << name;
  }
  void Type(const std::string& digits) {
    for (const char digit : digits) TapInFront(std::string("Key") + digit);
  }
  /// Into the editor that is open.
  void Save(const std::string& name) {
    Seconds(.5);
    Get<engine::TextField>("Name").text = name;
    Frames(2);
    Tap("Save");
  }
  /// For at most ten seconds.
  template <class T>
  T Await(const engine::Task<T>& task) {
    EXPECT_TRUE(Until([&] { return task.Ended(); }, 10));
    return task.Get();
  }
};

/// While it lives, programs begin in this mode, with a server at that address, and bind more.
class InMode {
 public:
  InMode(
      const std::string& mode, const std::string& address,
      const std::function<void(engine::Container&)>& bindMore = [](auto&) {}) {
    engine::Rehearsal::applicationSetup = [=, before = before] {
      auto setup = before();
      setup.bindings = [=, bindings = setup.bindings](engine::Container& container) {
        container.Bind(session::FindLoginAccessMode(mode));
        container.Bind(std::make_shared<server::BackendSettings>(server::BackendSettings{
            .host = address,
            .connectionCheck = address,
            .cloudStorage = address,
            .oauthSettings = {
                .authorizationEndpoint = address, .tokenEndpoint = address, .clientId = "game"}}));
        bindings(container);
        bindMore(container);
      };
      return setup;
    };
  }
  ~InMode() { engine::Rehearsal::applicationSetup = before; }

 private:
  const std::function<engine::SceneSetup()> before = engine::Rehearsal::applicationSetup;
};

}  // namespace accounts
