#include "accounts/login/grown_up_steps.h"

#include "accounts/login/slide.h"
#include "app/look/critters.h"

namespace accounts::login {
using namespace app::look;
using engine::Node;

namespace {

void DrawHost(Painter& paint, float seconds) {
  const float hop = seconds < .6f ? 40 * Hop(seconds / .6f) : 0;
  GroundShadow(paint, {0, -4}, {230 - hop, 36});
  auto place = paint.Place({0, -104 - hop}, 0, 2);
  CritterFigure(paint, Nib, seconds < 1.2f ? Face::Joy : Face::Ahead);
}

template <class Kind>
CardColumn AddCardTo(Kind& view, float height) {
  auto& steps = view.node.template Add<Steps>();
  const auto step = AddStep(steps, *view.node.FindChild("Safe"), "Step", height, DrawHost);
  steps.Show(step.node);
  return CardColumn(step.card);
}

}  // namespace

// ---------------------------------------------------------------- no class yet

void UnconventionalOnboardingMenuView::SetUserName(const std::string& userName) {
  onboardingMessage->Say({"Login", "NeedsClass", {userName}});
}

UnconventionalOnboardingMenuView& AddUnconventionalOnboarding(engine::Scene& scene) {
  auto& view = AddStepView<UnconventionalOnboardingMenuView>(scene, "UnconventionalOnboarding");
  CardColumn card = AddCardTo(view, 290);
  view.onboardingMessage = &card.Text({"Login", "NeedsClass", {""}}, 120);
  card.Way("ManageClasses", {"Login", "MakeClass"}, confirmButton, icons::out)
      .onClick.Add(&view, [&view] { view.OnGoToPexaroAccount(); });
  return view;
}

// ---------------------------------------------------------------- only teachers

LoginAccessTeacherMenuView& AddLoginAccessTeacherMenu(engine::Scene& scene) {
  auto& view = AddStepView<LoginAccessTeacherMenuView>(scene, "TeacherLogin");
  CardColumn card = AddCardTo(view, 220);
  card.Title({"Login", "Welcome"});
  card.Way("LogIn", {"Login", "LogIn"}, confirmButton, icons::person).onClick.Add(&view, [&view] {
    view.onLoginClicked();
  });
  return view;
}

}  // namespace accounts::login
