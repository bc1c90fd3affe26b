// Somebody greets in the chosen language, and a menu of flags changes it.
#include "app/look/critters.h"
#include "app/look/widgets.h"
#include "engine/layout.h"
#include "services/localization/language_menu.h"
#include "services/localization/localizer.h"

namespace services::localization {
using namespace app::look;
using engine::Node;

namespace {

/// Hops whenever the text beside it is in another language.
class Greeter : public engine::Component, public ILocalizerCallbackReceiver {
 public:
  void OnBeforeLocalize(Davuzar*, Localizer&, LocalizationManager&) override {}
  void OnAfterLocalize(Davuzar*, Localizer&, LocalizationManager&) override {
    greeted = engine::loop.unscaledTime;
  }
  void Draw(Painter& paint) const {
    const float part = std::min(1.f, float(engine::loop.unscaledTime - greeted) / .45f);
    GroundShadow(paint, {0, 122}, {200 - 60 * Hop(part), 32});
    const auto place = paint.Place({0, -70 * Hop(part)}, 0, 2.4f);
    CritterFigure(paint, Oona, part < 1 ? Face::Joy : Face::Left);
  }

 private:
  double greeted = -1;
};

void AddGreeting(Node& canvas) {
  AddDrawing(canvas, "Bubble", {-150, 80}, [](Painter& paint) { SpeechBubble(paint, {600, 250}); });
  auto& hello = AddText(canvas, "languages.hello", {-150, 120}, 116, 540);
  AddText(canvas, "languages.sentence", {-150, 20}, 44, 540);
  auto& greeter = hello.node.Add<Greeter>();
  AddDrawing(canvas, "Greeter", {310, -150}, [&](Painter& paint) { greeter.Draw(paint); });
}

}  // namespace

void BuildLanguages(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  AddGreeting(canvas);
  Node& corner =
      AddWidget(engine::AddSafeArea(canvas).node, "Corner", {1, 1}, {-206, -76}, {}).node;
  auto& controller = canvas.Add<LanguageMenuController>();
  controller.myLocaleChoiceMenuLauncher =
      &AddLocaleButton(corner, {364, 108}, {-114, 0}, .6f, {61, 0}, 212);
  controller.myLocaleChoiceMenuLauncher->node.name = "Launcher";
  controller.myLocaleChoiceMenu = &AddLanguageMenu(scene);
}

}  // namespace services::localization
