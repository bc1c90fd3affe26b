// What only grown-ups see on their way in: a card each.
#pragma once

#include "app/look/cards.h"
#include "app/views/view.h"

namespace accounts::login {

/// A teacher or parent has no class yet.
class UnconventionalOnboardingMenuView : public app::View {
 public:
  engine::Event<> OnGoToPexaroAccount;
  app::look::Note* onboardingMessage = nullptr;

  void SetUserName(const std::string& userName);
};
UnconventionalOnboardingMenuView& AddUnconventionalOnboarding(engine::Scene& scene);

/// Where only teachers log in.
class LoginAccessTeacherMenuView : public app::View {
 public:
  engine::Event<> onLoginClicked;
};
LoginAccessTeacherMenuView& AddLoginAccessTeacherMenu(engine::Scene& scene);

}  // namespace accounts::login
