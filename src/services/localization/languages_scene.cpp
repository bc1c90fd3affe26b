// Somebody greets in the chosen language, and a menu of flags changes it.
#include "app/look/critters.h"
#include "app/look/widgets.h"
#include "app/start_locale.h"
#include "app/views/view_handlers.h"
#include "engine/layout.h"
#include "engine/scene.h"
#include "services/localization/locale_selection_menu.h"
#include "services/localization/localizer.h"

namespace services::localization {
using namespace app::look;
using engine::Ease;
using engine::Node;

namespace {

constexpr Size panelSize{940, 640};

engine::Label& AddText(Node& parent, std::string key, Vector2 at, float height, float maxWidth) {
  Node& node = parent.AddChild(key, at);
  auto& label = node.Add<engine::Label>("", height);
  label.maxWidth = maxWidth;
  node.Add<Localizer>().AddField(label, "text", std::move(key));
  return label;
}

// ---------------------------------------------------------------- the greeting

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

// ---------------------------------------------------------------- its buttons

/// On the flag of the language that is spoken.
class ChosenMark : public engine::Picture {
 public:
  const LocaleSelectionMenuButton* button = nullptr;
  void Draw(Painter& paint) override {
    if (localeManager->CurrentLocaleUI()->cultureName != button->cultureName) return;
    paint.Ellipse({0, 0}, {56, 56}, palette::white);
    paint.Ellipse({0, 0}, {46, 46}, palette::deepLeaf);
    paint.Line({-11, 1}, {-3, 9}, 7, palette::white);
    paint.Line({-3, 9}, {12, -9}, 7, palette::white);
  }

 private:
  engine::Inject<LocaleManager> localeManager;
};

LocaleSelectionMenuButton& AddLocaleButton(Node& parent, Size size, Vector2 flagAt, float flagScale,
                                           Vector2 nameAt, float nameWidth) {
  const Card card = AddCard(parent, "Language", size);
  auto& button = card.button.node.Add<LocaleSelectionMenuButton>();
  button.button = &card.button;
  Node& flag = card.face.AddChild("Flag", flagAt);
  flag.scale = {flagScale, flagScale, 1};
  button.image = &flag.Add<engine::SpriteRenderer>();
  button.text = &card.face.AddChild("Name", nameAt).Add<engine::Label>("", 38.f);
  button.text->maxWidth = nameWidth;
  return button;
}

LocaleSelectionMenuButton& AddMenuButton(Node& parent) {
  auto& button = AddLocaleButton(parent, {212, 214}, {0, 26}, 1, {0, -72}, 204);
  button.image->node.AddChild("Chosen", {80, 52}).Add<ChosenMark>().button = &button;
  return button;
}

// ---------------------------------------------------------------- the menu

void Animate(LocaleSelectionMenu& menu, Node& panel) {
  auto& group = menu.node.Add<engine::Group>();
  auto& animator = menu.node.Add<engine::Animator>();
  menu.node.Add<app::ViewAnimator>().animator = &animator;
  const auto touchable = [&group](bool to) { return [&group, to] { group.isTouchable = to; }; };
  animator.Add(
      {.name = "Hidden", .moves = {{group.alpha, {{0, 0}}}}, .events = {{0, touchable(false)}}});
  animator.Add({.name = "Shown",
                .seconds = .3f,
                .truth = "visible",
                .moves = {{group.alpha, {{0, 0}, {.1f, 1}}},
                          {panel.scale, {{0, {.8f, .8f, 1}}, {.3f, {1, 1, 1}, Ease::OutBack}}}},
                .events = {{0, touchable(true)}}});
  animator.Add({.name = "Hiding",
                .seconds = .18f,
                .truth = "visible",
                .truthIs = false,
                .moves = {{group.alpha, {{0, 1}, {.18f, 0}}}},
                .events = {{0, touchable(false)}}});
}

LocaleSelectionMenu& AddMenu(Node& canvas) {
  Node& node = AddFilling(canvas, "Languages").node;
  auto& menu = node.Add<LocaleSelectionMenu>();
  AddDim(node);
  Node& panel = AddWidget(node, "Panel", panelSize).node;
  panel.Add<PanelPicture>(52.f);
  menu.titleText = &AddText(panel, "languages.title", {0, 252}, 56, 660);
  Node& close = panel.AddChild("Close", {400, 252});
  menu.closeButton = &close.Add<engine::Button>();
  close.Add<ButtonFace>(closeButton, 88.f);

  Node& buttons = AddWidget(panel, "Buttons", {.5f, .5f}, {0, -56}, {panelSize.width - 40, 0}).node;
  auto& grid = buttons.Add<engine::Grid>();
  grid.cell = {212, 214};
  grid.gap = {14, 20};
  grid.columns = 4;
  menu.container = &buttons;
  menu.localeSelectionButtonPrefab = AddMenuButton;
  Animate(menu, panel);
  return menu;
}

/// What is chosen here lasts.
struct Chooser : LocaleSelectionMenuController {
  void OnLocaleChoice(const std::string& cultureName) override { app::ChangeLocale(cultureName); }
};

}  // namespace

void BuildLanguages(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Canvas", 0);
  canvas.AddChild("Place").Add<Place>(Meadow);
  AddGreeting(canvas);
  Node& corner =
      AddWidget(engine::AddSafeArea(canvas).node, "Corner", {1, 1}, {-206, -76}, {}).node;
  auto& controller = canvas.Add<Chooser>();
  controller.myLocaleChoiceMenuLauncher =
      &AddLocaleButton(corner, {364, 108}, {-114, 0}, .6f, {61, 0}, 212);
  controller.myLocaleChoiceMenuLauncher->node.name = "Launcher";
  controller.myLocaleChoiceMenu = &AddMenu(canvas);
}

}  // namespace services::localization
