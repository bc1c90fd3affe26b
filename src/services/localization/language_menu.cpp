#include "services/localization/language_menu.h"

#include "app/look/modal_view.h"
#include "app/start_locale.h"
#include "engine/layout.h"
#include "services/localization/localizer.h"

namespace services::localization {
using namespace app::look;
using engine::Node;

namespace {

constexpr Size panelSize{940, 640};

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

LocaleSelectionMenuButton& AddMenuButton(Node& parent) {
  auto& button = AddLocaleButton(parent, {212, 214}, {0, 26}, 1, {0, -72}, 204);
  button.image->node.AddChild("Chosen", {80, 52}).Add<ChosenMark>().button = &button;
  return button;
}

}  // namespace

engine::Label& AddText(Node& parent, std::string key, Vector2 at, float height, float maxWidth) {
  Node& node = parent.AddChild(key, at);
  auto& label = node.Add<engine::Label>("", height);
  label.maxWidth = maxWidth;
  node.Add<Localizer>().AddField(label, "text", std::move(key));
  return label;
}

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

LocaleSelectionMenu& AddLanguageMenu(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Languages", 500);
  auto& menu = canvas.Add<LocaleSelectionMenu>();
  auto& modal = canvas.Add<ModalView>();
  AddModalPanel(modal, panelSize);
  Node& panel = *modal.panel;
  panel.Add<PanelPicture>(52.f);
  menu.closeButton = &AddCloseButton(panel, 88);
  menu.titleText = &AddText(panel, "languages.title", {0, 252}, 56, 660);
  Node& buttons = AddWidget(panel, "Buttons", {.5f, .5f}, {0, -56}, {panelSize.width - 40, 0}).node;
  auto& grid = buttons.Add<engine::Grid>();
  grid.cell = {212, 214};
  grid.gap = {14, 20};
  grid.columns = 4;
  menu.container = &buttons;
  menu.localeSelectionButtonPrefab = AddMenuButton;
  return menu;
}

void LanguageMenuController::OnLocaleChoice(const std::string& cultureName) {
  app::ChangeLocale(cultureName);
}

}  // namespace services::localization
