#include "app/look/waiting.h"

#include "app/look/critters.h"
#include "engine/canvas.h"

namespace app::look {
using engine::Node;

namespace {

/// The last one leaps to the front; all others move up.
class Leaper : public engine::Picture {
 public:
  Leaper(const Spinner& spinner, int value) : spinner(spinner), value(value) {}

  void LateUpdate() override {
    const float x = node.Need<engine::Widget>().anchorMin.x;
    if (x != last) leaps = x < last;
    last = x;
  }
  void Draw(Painter& paint) override {
    const float part = spinner.Progress(), hop = Hop(part) * (leaps ? 190 : 12);
    GroundShadow(paint, {0, 56}, {110 - hop * .25f, 22});
    auto place = paint.Place({0, -hop}, leaps ? -360 * part : 0, 1.1f);
    CritterFigure(paint, value, leaps && part < 1 ? Face::Joy : Face::Right);
  }

 private:
  const Spinner& spinner;
  const int value;
  float last = 0;
  bool leaps = false;
};

/// Nothing dims for what takes only a moment. Touches are caught at once.
struct ComesLate : engine::Component {
  double begun = 0;
  void OnEnable() override {
    begun = engine::loop.unscaledTime;
    Update();
  }
  void Update() override {
    constexpr double unseen = .3, comes = .2;
    node.Need<engine::Group>().alpha =
        std::clamp(float((engine::loop.unscaledTime - begun - unseen) / comes), 0.f, 1.f);
  }
};

}  // namespace

SpinnerView& BuildWaiting(Node& parent) {
  Node& node = parent.AddChild("Waiting");
  node.Add<engine::Canvas>();
  node.Add<engine::Group>().order = 1;  // in front of a cover
  auto& view = node.Add<SpinnerView>();
  view.invisibleOnStart = true;
  Node& content = node.AddChild("Content");
  node.Add<CanvasGroupViewAnimator>().canvas = &content;
  content.Add<engine::Group>();
  content.Add<ComesLate>();
  content.Add<engine::TouchArea>();
  content.Add<engine::Drawing>([](Painter& paint) {
    paint.Gradient({0, 0}, engine::Canvas::GetSize(), (0x35338A_rgb).Faded(.5f));
    paint.SoftSpot({0, 20}, {1000, 560}, (0xFFE3A0_rgb).Faded(.4f));
  });
  Node& row = AddWidget(content, "Row", {.5f, .5f}, {0, -30}, {560, 120}).node;
  auto& spinner = row.Add<Spinner>();
  for (int value : {Moss, Oona, Nib, Flip}) {
    const float place = (spinner.items.size() + .5f) / 4;
    auto& item = AddWidget(row, "Critter", {place, .5f}, {}, {120, 120});
    item.node.Add<Leaper>(spinner, value);
    spinner.items.push_back(&item);
  }
  content.Switch(false);
  return view;
}

}  // namespace app::look
