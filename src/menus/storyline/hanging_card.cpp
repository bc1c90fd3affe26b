#include "menus/storyline/hanging_card.h"

#include "app/look/widgets.h"
#include "menus/storyline/story_garden.h"
#include "menus/storyline/story_spread.h"

namespace menus::storyline {
using namespace app::look;
using namespace core::stories;
using engine::Mix;
using engine::Node;

namespace {

// ---------------------------------------------------------------- what is on it

/// Its lines come one after another: a new one takes the painter a while.
class StoryText : public engine::Label {
 public:
  float shown = 0;  // from 0 to 1, all of it

  /// For this screen.
  const CardLayout& Layout() {
    const float width = engine::Canvas::GetSize().width;
    if (std::exchange(setFor, {text, width}) != setFor) spread = OpenSpread(text, width);
    return spread.layout;
  }
  void Draw(Painter& paint) override {
    if (text.empty() || shown <= 0) return;
    if (shown == 1) return paint.Text(spread.text, {0, 0}, color);
    constexpr float atOnce = 3;  // lines that are on their way
    float turn = shown * (spread.text.pieces.size() + atOnce);
    for (auto& piece : spread.text.pieces)
      if (turn > 0)
        paint.Text({.pieces = {piece}}, {0, 0}, color.Faded(std::min(1.f, turn-- / atOnce)));
  }

 private:
  Spread spread;
  std::pair<std::string, float> setFor;
};

/// The picture in its window. On a dark card it is a riddle.
struct StoryWindow : engine::SpriteRenderer {
  const StorylineItemView* view = nullptr;
  bool isResting = true;
  void Draw(Painter& paint) override {
    view->Data().icon->Draw(paint, size, !view->Disabled(), isResting);
  }
};

struct CardPaper : engine::SpriteRenderer {
  CardPaper() { isTouchable = true; }
  void Draw(Painter& paint) override { DrawCard(paint, *GetSprite(), size); }
};

// ---------------------------------------------------------------- how it hangs

/// Cards that grow or shrink leave the middle of the screen where it is between them.
class CardLine : public engine::Row {
 public:
  void Arrange() override;
  /// One card a frame comes into sight: the painter needs a while for each.
  bool LetsIn() {
    return std::exchange(last, engine::loop.unscaledTime) < engine::loop.unscaledTime;
  }

 private:
  double last = 0;
};

/// Its node is the peg, from which it grows and swings.
class HangingCard : public engine::Component,
                    public engine::IPointerDown,
                    public engine::IPointerClick {
 public:
  float x = NAN;  // of the peg, from the middle of the screen
  // ---- set by the template
  StorylineItemView* view = nullptr;
  CardPaper* paper = nullptr;
  StoryWindow* picture = nullptr;
  StoryText* text = nullptr;
  engine::Group* group = nullptr;  // brings it in front of its neighbours

  /// How far it is open, from 0 to 1.
  float Part() const { return EaseOut(std::min(1.f, time / growing)); }
  /// What it takes on the line.
  float Width() const { return layout.paper.width * node.scale.x; }
  void DrawNew(Painter& paint, float seconds) const;
  void DrawFocus(Painter& paint) const;
  void DrawPegs(Painter& paint) const;

  /// A finger pushes a dark one.
  void OnPointerDown(const engine::PointerEvent&) override {
    if (view->Disabled()) speed += angle < 0 ? -pushed : pushed;
  }
  /// Comes to the middle.
  void OnPointerClick(const engine::PointerEvent&) override {
    node.FindAbove<engine::ScrollArea>()->GoTo(int(node.SiblingIndex()), .25f);
  }
  void LateUpdate() override;

 private:
  static constexpr float growing = .3f, reading = .18f, all = .45f;  // seconds
  static constexpr float pushed = 90;                                // degrees a second
  void Swing(float seconds);
  void Arrange();

  engine::Inject<common::IdleClock> clock;
  CardLayout layout = closedLayout;
  float time = 0, tilt = NAN;
  float lastX = NAN, angle = 0, speed = 0;
};

void HangingCard::LateUpdate() {
  const float seconds = float(engine::loop.delta);
  const bool opens = view->Focused() && !view->Disabled();
  group->order = view->Focused();
  time = opens ? std::min(time + seconds, all) : std::max(0.f, std::min(time, growing) - seconds);
  const bool isInSight = std::abs(x) - Width() / 2 < engine::Canvas::GetSize().width / 2 + 40;
  const bool isSeen = isInSight && (view->root->IsOn() || node.FindAbove<CardLine>()->LetsIn());
  view->root->Switch(isSeen);
  if (!isSeen) {
    lastX = NAN;
    angle = speed = 0;
    return;
  }
  if (seconds > 0) Swing(seconds);
  Arrange();
}

/// As the line moves. A spread hangs from two pegs, and straight.
void HangingCard::Swing(float seconds) {
  const float pull = std::isnan(lastX) ? 0 : (x - lastX) / seconds;
  lastX = x;
  speed += (-pull * .32f - 130 * angle - 9 * speed) * seconds;
  angle = std::clamp(angle + speed * seconds, -9.f, 9.f);
  if (pull == 0 && std::abs(angle) < .04f && std::abs(speed) < .4f) angle = speed = 0;
  node.rotation = engine::Quaternion::Euler(0, 0, angle * (1 - Part()));
}

void HangingCard::Arrange() {
  const float part = Part();
  const CardLayout& open = part > 0 ? text->Layout() : closedLayout;
  const auto between = [part](Size one, Size other) {
    return Size{Mix(one.width, other.width, part), Mix(one.height, other.height, part)};
  };
  layout.paper = paper->size = between(closedLayout.paper, open.paper);
  layout.picture = picture->size = between(closedLayout.picture, open.picture);
  layout.pictureMiddle = Mix(closedLayout.pictureMiddle, open.pictureMiddle, part);
  picture->isResting = part == 0 || (part == 1 && node.scale.x == view->focusScale);
  picture->node.Parent()->position = {layout.pictureMiddle.x, -layout.pictureMiddle.y};
  if (std::isnan(tilt)) tilt = std::remainder(view->root->rotation.EulerAngles().z, 360.f);
  view->root->position = {0, 6 - layout.paper.height / 2};
  view->root->rotation = engine::Quaternion::Euler(0, 0, tilt * (1 - part));

  text->node.position = {open.textMiddle.x,
                         (layout.paper.height - open.paper.height) / 2 - open.textMiddle.y};
  text->shown = std::clamp((time - reading) / (all - reading), 0.f, 1.f);
  // The category's medal and the count stand together on the lower edge.
  const float low = 6 * part - 2 - layout.paper.height / 2, side = layout.pictureMiddle.x;
  view->categoryView->position = {side - 68, low};
  view->textCount->node.Parent()->position = {side + 18 * part, low};
}

// ---------------------------------------------------------------- how it shines

void HangingCard::DrawNew(Painter& paint, float seconds) const {
  const auto [width, height] = layout.paper;
  paint.RoundBox({0, 0}, {width + 90 * seconds, height + 90 * seconds}, 46,
                 (0xFFF3C8_rgb).Faded(std::max(0.f, .9f - 2.4f * seconds)));
  const float far = width * (.44f + .22f * EaseOut(seconds)), size = std::min(1.f, 3 - 3 * seconds);
  Sparks(paint, 14, far, far * 1.14f, 17 * size,
         {palette::sun, palette::coral, palette::aqua, palette::white, palette::lilac});
  for (int i = 0; i < 7; i++) {
    auto ray = paint.Place({0, 0}, i * 360.f / 7 + 12);
    PaperStar(paint, {0, -far * 1.06f}, 44 * size, i % 2 ? palette::sun : palette::white,
              seconds * 160);
  }
}

/// Stars come out from behind the card that is read.
void HangingCard::DrawFocus(Painter& paint) const {
  const float now = clock->Seconds();
  for (int i = 0; i < 8; i++) {
    const float phase = std::fmod(now * .55f + i * .37f, 1.f), side = i % 2 ? 1 : -1;
    const Vector2 at{side * (layout.paper.width / 2 + 14 + i * 37 % 26),
                     -210 + i * 61 % 300 - 26 * phase};
    PaperStar(paint, at, 30 * Hop(phase), (0xFFE9A8_rgb).Faded(.95f), phase * 60);
  }
}

/// One, or two that stand beside the buttons.
void HangingCard::DrawPegs(Painter& paint) const {
  if (!view->root->IsOn()) return;
  const float part = Part(), width = layout.paper.width;
  const float apart = part * width * (width > 1000 ? .36f : .24f);
  for (float side : {-1.f, 1.f}) {
    if (side > 0 && apart < 1) continue;
    auto place = paint.Place({side * apart, -28 * part});
    Peg(paint);
  }
}

// ---------------------------------------------------------------- the line

void CardLine::Arrange() {
  const auto items = Items();
  if (items.empty()) return;
  std::vector<float> before;
  for (auto* item : items) {
    before.push_back(item->node.position.x);
    item->sizeDelta.width = item->node.Find<HangingCard>()->Width();
  }
  Row::Arrange();
  auto& scroll = *node.FindAbove<engine::ScrollArea>();
  const float half = engine::Canvas::GetSize().width / 2, middle = scroll.Offset() + half;
  const size_t right =
      std::min<size_t>(std::ranges::upper_bound(before, middle) - before.begin(), items.size() - 1);
  const size_t left = right > 0 ? right - 1 : 0;
  const float way = before[right] - before[left];
  const float part = way > 0 ? std::clamp((middle - before[left]) / way, 0.f, 1.f) : 0;
  const auto moved = [&](size_t i) { return items[i]->node.position.x - before[i]; };
  scroll.SetOffset(scroll.Offset() + Mix(moved(left), moved(right), part));
  for (auto* item : items) {
    const float x = item->node.Find<HangingCard>()->x =
        item->node.position.x - scroll.Offset() - half;
    item->SetAnchoredPosition({item->AnchoredPosition().x, engine::Canvas::height / 2 + LineAt(x)});
  }
}

}  // namespace

engine::ScrollArea& AddCardLine(engine::Widget& window) {
  engine::AddScrolledContent(window, true).node.Add<CardLine>().gap = 22;
  auto& scroll = window.node.Need<engine::ScrollArea>();
  scroll.snaps = true;
  return scroll;
}

// ---------------------------------------------------------------- the template

StorylineItemView& BuildHangingCard(Node& parent) {
  Node& node = AddWidget(parent, "Card", {}).node;
  auto& view = node.Add<StorylineItemView>();
  auto& card = node.Add<HangingCard>();
  card.group = &node.Add<engine::Group>();
  card.view = &view;
  node.scale = {view.unFocusScale, view.unFocusScale, 1};
  Node& root = node.AddChild("Root");
  view.root = &root;
  view.minAngle = -1.4f;
  view.maxAngle = 1.4f;
  view.unFocusColor = 0xC3BCE6_rgb;
  view.backgroundDisable = &darkCard;

  view.vfxFocus = &root.AddChild("Focus").Add<engine::ParticleEffect>(
      [&card](Painter& paint, float) { card.DrawFocus(paint); }, 0.f, true);
  view.imageBackground = card.paper = &root.AddChild("Background").Add<CardPaper>();
  view.imageBackground->tint = view.unFocusColor;
  view.icon = card.picture = &root.AddChild("Window").AddChild("Icon").Add<StoryWindow>();
  card.picture->view = &view;
  // From afar a text is only lines.
  AddDrawing(root, "FarText", {0, -134}, [&card](Painter& paint) {
    const float part = 1 - 4 * card.Part();
    if (card.view->Disabled() || part <= 0) return;
    for (int i = 0; i < 3; i++)
      paint.RoundBox({i == 2 ? -60.f : 0, -48 + i * 44.f}, {i == 2 ? 210.f : 330, 18}, 9,
                     (0xD9D3CC_rgb).Faded(part));
  });
  view.text = card.text = &root.AddChild("Text").Add<StoryText>();

  Node& badge = root.AddChild("Badge");
  view.categoryView = &badge;
  AddDrawing(badge, "Ground", {}, [](Painter& paint) {
    paint.Ellipse({0, 0}, {50, 50}, {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 5});
  });
  Node& sign = badge.AddChild("Sign");
  sign.scale = {.36f, .36f, 1};
  view.categoryIcon = &sign.Add<engine::SpriteRenderer>();
  view.categoryIcon->tint = 0x7A4208_rgb;
  Node& count = root.AddChild("Count");
  count.Add<engine::Drawing>([&view](Painter& paint) {
    paint.RoundBox({0, 0}, {112, 50}, 25,
                   view.Disabled() ? Fill{0x8587CC_rgb, 0x7375BE_rgb, 0x35376F_rgb, 5}
                                   : Fill{0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 5});
  });
  view.textCount = &count.AddChild("Text", {0, 1}).Add<engine::Label>("", 42.f);
  view.vfxActive = &root.AddChild("New").Add<engine::ParticleEffect>(
      [&card](Painter& paint, float seconds) { card.DrawNew(paint, seconds); }, 1.f);
  AddDrawing(node, "Pegs", {0, -4}, [&card](Painter& paint) { card.DrawPegs(paint); });
  return view;
}

}  // namespace menus::storyline
