// A child who is known from last time is welcomed.
#include "accounts/login/slide.h"
#include "accounts/login/steps.h"
#include "app/look/text_buttons.h"
#include "engine/canvas.h"
#include "engine/layout.h"

namespace accounts::login {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

namespace {

/// A meadow with light behind whoever comes back.
void Greeting(Painter& paint, float width) {
  Meadow(paint, width);
  auto middle = paint.Place({width / 2, 374});
  for (int i = 0; i < 12; i++) {
    auto ray = paint.Place({0, 0}, i * 30.f + 8);
    paint.Pie({0, 0}, 1200, 14, white.Faded(.16f));
  }
  paint.SoftSpot({0, 0}, {620, 560}, white.Faded(.7f), .3f);
}

/// A long name leaves room for the button beside it.
struct FitsBeside : engine::Component {
  const engine::Node* other = nullptr;
  void Update() override {
    auto& face = node.Need<TextButton>();
    const float room =
        (engine::Canvas::GetSize().width - other->Need<engine::Widget>().GetSize().width) / 2;
    face.width = std::min(Painter::TextWidth(face.text.Text(), face.letters) + face.letters * 1.8f,
                          room - 40);
  }
};

}  // namespace

void WelcomeBackMenuView::SetProfile(ProfileViewData to) {
  profile = std::move(to);
  title->text->Say({"Accounts", "WelcomeBack", {profile.name}});
  wrongUserButton->node.Need<TextButton>().text = {"Accounts", "WrongUser", {profile.name}};
}

WelcomeBackMenuView& AddWelcomeBack(engine::Scene& scene) {
  auto& step = AddStepView<WelcomeBackMenuView>(scene, "WelcomeBack");
  step.node.AddChild("Place").Add<Place>(Greeting).order = -1;
  Node& safe = *step.node.FindChild("Safe");
  Node& hero = AddWidget(safe, "Hero", {.5f, .5f}, {0, -14}, {420, 420}).node;
  auto& button = hero.Add<engine::Button>();
  hero.Add<engine::TouchArea>();
  button.onClick.Add(&step, [&step] { step.OnProfileLaunched(); });
  hero.Add<engine::Drawing>([&step, &button](Painter& paint) {
    const auto* known = step.GetProfile().avatar;
    const auto& avatar = known ? *known : Avatars()[0];
    const float seconds = float(engine::loop.time), pressed = EaseOut(button.Pressed());
    GroundShadow(paint, {0, 190}, {420, 60});
    paint.Ellipse({0, 158}, {380, 84}, {avatar.coat.light, avatar.coat.body, avatar.coat.rim, 22});
    paint.Ellipse({0, 156}, {330, 64}, Mix(avatar.coat.light, white, .4f));
    const float wave = std::fmod(seconds, 3.f),
                hop = 30 * Hop(std::min(1.f, wave / .5f)) * (seconds < 20);
    auto place = paint.Place({0, -2 - hop}, 0, 3.2f - .15f * pressed);
    AvatarFigure(paint, avatar, wave < 1.1f && seconds < 20 ? Face::Joy : Face::Ahead);
  });
  step.title = &AddTitleBar(safe, {"Accounts", "WelcomeBack", {""}});
  Node& place = AddWidget(safe, "LaunchPlace", {.5f, 0}, {0, 84}, {}).node;
  auto& launch = AddPlayButton(place, "Launch", {"Accounts", "Play"});
  launch.onClick.Add(&step, [&step] { step.OnProfileLaunched(); });
  Node& wrong = AddWidget(safe, "WrongPlace", {1, 0}, {-24, 60}, {0, 64}).node;
  wrong.Need<engine::Widget>().pivot = {1, .5f};
  wrong.Add<engine::Row>();
  step.wrongUserButton =
      &AddTextButton(wrong, "WrongUser", {"Accounts", "WrongUser", {""}}, quietButton, nullptr, 80);
  step.wrongUserButton->node.Add<FitsBeside>().other = &launch.node;
  step.wrongUserButton->onClick.Add(&step, [&step] { step.OnWrongUserClick(); });
  return step;
}

}  // namespace accounts::login
