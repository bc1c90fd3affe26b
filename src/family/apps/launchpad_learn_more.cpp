#include "family/apps/launchpad_learn_more.h"

#include "app/look/column.h"
#include "app/look/notes.h"
#include "engine/scene.h"
#include "engine/scroll_area.h"
#include "family/apps/launchpad_screenshot.h"
#include "family/apps/open_app.h"

namespace family::apps {
using namespace app::look;
using namespace app::look::palette;
using engine::Node;

namespace {

constexpr float room = columnWidth - 72, gap = 16, above = 34, below = 132;

void AddHead(Node& rows, const LaunchpadAppItem& app) {
  Node& head = AddWidget(rows, "Head", {room, 128}).node;
  head.Add<engine::Drawing>([&app](Painter& paint, Size size) {
    auto place = paint.Place({size.width / -2 + 62, 0}, 0, 1.2f);
    AppIcon(paint, app);
  });
  AddWidget(head, "Name", {.5f, .5f}, {46, 22}, {room - 198, 56})  // beside the cross
      .node.Add<engine::Label>(app.GetDisplayName(), 46.f)
      .align = {0, .5f};
  AddWidget(head, "Ages", {.5f, .5f}, {70, -26}, {room - 150, 36})
      .node.Add<Note>("", 28.f)
      .Say({"WumbaFamily", "launchpad_menu_age", {app.ageSpan}});
}

void AddText(Node& rows, const LaunchpadAppItem& app) {
  const auto text = app.GetText("description");
  if (!text) return;
  constexpr float letters = 28;
  const auto lines = engine::SetText(*text, {.size = letters, .isBold = false}, {room, 0});
  AddWidget(rows, "Text", {room, lines.size.height + 6}).node.Add<Note>(*text, letters).color = ink;
}

/// There is room for them as soon as one has come.
void AddScreenshots(Node& rows, const LaunchpadAppItem& app) {
  Node& pictures = AddWidget(rows, "Pictures", {room, 220}).node;
  auto& strip = engine::AddScrollArea<engine::Row>(engine::AddFilling(pictures, "Strip"));
  strip.gap = 14;
  for (const std::string& id : app.screenshotIds) {
    Node& node = AddWidget(strip.node, "Picture", {0, 210}).node;
    auto& picture = node.Add<LaunchpadScreenshot>();
    picture.onImageLoaded.Add(&picture, [&pictures] { pictures.Switch(true); });
    picture.LoadImageFromWeb(id);
    node.Switch(false);
  }
  pictures.Switch(false);
}

/// Whoever translates a quote may leave it out with a full stop.
bool IsUsable(const std::optional<std::string>& text) {
  return text && *text != "." && *text != "。";
}

void AddQuote(Node& rows, const LaunchpadAppItem& app) {
  const auto text = app.GetText("quote_text"), author = app.GetText("quote_author");
  if (!IsUsable(text) || !IsUsable(author)) return;
  Node& quote = AddWidget(rows, "Quote", {room, 132}).node;
  quote.Add<engine::Drawing>([&app](Painter& paint, Size size) {
    paint.RoundBox({0, 0}, size, 26, Mix(app.light, white, .72f));
    paint.Text("“", {size.width / -2 + 36, 14}, 90, app.deep.Faded(.5f));
  });
  AddFilling(quote, "Words", {.left = 72, .right = 20, .top = 12, .bottom = 46})
      .node.Add<Note>(*text, 27.f)
      .color = ink;
  AddFilling(quote, "Author", {.left = 72, .right = 20, .top = 88, .bottom = 10})
      .node.Add<Note>(*author, 24.f);
}

/// As high as the screen allows, or as all that there is to read.
void FitHeight(Node& sheet, const engine::Column& rows) {
  float wanted = above + below + rows.after;
  for (Node* row : rows.node.Children())
    wanted += row->Need<engine::Widget>().GetSize().height + gap;
  const float high = engine::Canvas::GetSize().height, free = high > 1000 ? 440 : 74;
  sheet.Need<engine::Widget>().SetHeight(std::min(wanted, high - free));
}

}  // namespace

void LaunchpadLearnMore::Update() {
  Drawer::Update();
  if (panel->FindBelow<engine::ScrollArea>()->Offset() < -70) Close();  // pulled down
}

LaunchpadLearnMore& OpenLearnMore(engine::Scene& scene, const LaunchpadAppItem& app) {
  using LearnMore = LaunchpadLearnMore;
  auto& drawer = OpenModal<LearnMore>(scene, "LearnMore", 500, [&](LearnMore& drawer) {
    drawer.isForOnce = true;
    AddDrawerPanel(drawer, Drawer::Below, {columnWidth + 40, 0});
    Node& sheet = *drawer.panel;
    sheet.Add<engine::Drawing>([](Painter& paint, Size size) {
      paint.SoftBox({0, 0}, {size.width - 10, size.height}, 44, 24, ink.Faded(.35f));
      paint.RoundBox({0, 60}, {size.width, size.height + 120}, 44, white);
      paint.RoundBox({0, size.height / -2 + 16}, {76, 8}, 4, 0xD5DAEA_rgb);
    });
    auto& rows = engine::AddScrollArea<engine::Column>(engine::AddFilling(
        sheet, "Rows", {.left = 36, .right = 36, .top = above, .bottom = below}));
    rows.gap = gap;
    rows.after = 24;
    AddHead(rows.node, app);
    AddText(rows.node, app);
    if (!app.screenshotIds.empty()) AddScreenshots(rows.node, app);
    AddQuote(rows.node, app);
    FitHeight(sheet, rows);
    Node& place = AddWidget(sheet, "PlayPlace", {.5f, 0}, {0, 72}, {}).node;
    const bool isInstalled = IsInstalled(app);
    auto& play = AddPlayButton(place, "PlayIt", {"Family", isInstalled ? "Play" : "Get"},
                               isInstalled ? skipButton : confirmButton,
                               isInstalled ? icons::play : icons::fetch);
    play.onClick.Add(&drawer, [&drawer] {
      drawer.onPlay();
      drawer.Close();
    });
    AddCloseButton(sheet).onClick.Add(&drawer, &LearnMore::Close);
  });
  drawer.Open();
  return drawer;
}

}  // namespace family::apps
