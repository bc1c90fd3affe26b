// Leads parents to an account: one that this device knows, or one in the browser.
#pragma once

#include "app/look/cards.h"
#include "family/core/wumba_family_manager.h"

namespace family::login {

class WumbaFamilyLoginMenuController : public engine::Component {
 public:
  using Actions = LoginScreenLaunchData::Actions;
  using Action = std::function<void()>;
  enum class Choice { Continue, LogIn, SignUp, Back };

  // ---- set by whoever opens the scene, before `Initialize`

  Actions Destination = Actions::ChooseSignupLoginOrSkip;
  bool SkipSharedLogin = false, SkipWebLogin = false;
  /// One of them is called in the end, once. Without them the program begins anew.
  Action OnLoginSuccessCallback, OnLoginFailedCallback;
  /// An ArgumentException tells that everything is skipped.
  void Initialize();

  // ---- its cards

  app::look::Steps* steps = nullptr;
  engine::Node *known = nullptr, *choices = nullptr, *benefits = nullptr, *browser = nullptr,
               *failed = nullptr;
  engine::Label* account = nullptr;
  engine::Node* cancel = nullptr;  // comes when the wait gets long

  /// What somebody taps on the card that is shown. Only the first tap counts.
  void Choose(Choice choice) { answer.Complete(choice); }
  void Start() override { BeginAlone(); }
  void Update() override;

 private:
  engine::Task<void> BeginAlone();
  engine::Task<void> GoToLogin();
  engine::Task<Choice> Ask(engine::Node& card);
  /// The event tells what parents want, a new account by that name.
  engine::Task<Choice> AskForWay(engine::Node& card, std::string event, std::string signUp);
  engine::Task<bool> RunSharedLogin();
  engine::Task<void> RunWebLogin();
  /// LogIn once somebody is logged in, Continue if it didn't work, or Back.
  engine::Task<Choice> OpenBrowser(bool isNew);
  std::string PageAddress(bool isNew) const;
  void Tell(const std::string& event, const app::IAnalytics::Properties& properties = {}) const;
  /// Who hasn't registered isn't.
  bool IsLoggedIn() const;

  core::WumbaFamilyManager* manager = nullptr;
  engine::CompletionSource<Choice> answer;
  bool isInBrowser = false;
};

}  // namespace family::login
