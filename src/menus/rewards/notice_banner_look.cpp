// How the banner looks: a ribbon that two critters hold up, with a medal above it.
#include "app/audio/screen_sounds.h"
#include "app/look/critters.h"
#include "app/look/widgets.h"
#include "engine/scene.h"
#include "menus/rewards/look.h"
#include "menus/rewards/notice_banner_view.h"

namespace menus::rewards {
using namespace app::look;
using engine::Ease;
using engine::Node;
using palette::ink, palette::white;

namespace {

constexpr int inFront = 500;
constexpr Size ribbonSize{700, 116};
constexpr float ribbonAt = -74, medalAt = 102;  // above the middle of the screen

/// How far each part has come, from 0 to 1.
struct Pose {
  float rays = 0, ribbon = 0, medal = 0, critters = 0;
  float seconds = 0;  // since it began to come
  bool leaves = false;
};

// ---------------------------------------------------------------- pictures

struct Holder {
  int who;
  float side;
};
constexpr Holder holders[] = {{Flip, -1}, {Moss, 1}};
constexpr float apart = 248;  // from the middle

Face FaceOf(const Holder& holder, const Pose& pose, float beat) {
  if (pose.leaves) return Face::Call;
  if (pose.seconds < 1.3f) return Face::Joy;
  if (beat < .12f) return Face::Blink;
  return holder.side < 0 ? Face::Right : Face::Left;
}

void DrawShine(Painter& paint, const Pose& pose) {
  paint.Gradient({0, 0}, engine::Canvas::GetSize(), (0x35338A_rgb).Faded(.46f * pose.rays));
  const float turn = 30 * EaseOut(std::min(1.f, pose.seconds));
  {
    auto turned = paint.Place({0, -medalAt}, turn, pose.rays);
    paint.Figure("banner's rays", {860, 860}, [&] {
      paint.SoftSpot({0, 0}, {840, 840}, (0xFFE08A_rgb).Faded(.85f), .1f);
      Rays(paint, 430, white.Faded(.5f));
    });
  }
  if (!pose.leaves) Confetti(paint, {0, -medalAt}, pose.seconds - .2f);
}

void DrawHolders(Painter& paint, const Pose& pose) {
  for (auto& holder : holders) {
    const float beat = std::fmod(pose.seconds + (holder.side < 0 ? 0 : .25f), 1.f);
    const float hop = pose.leaves ? 0 : 9 * Hop(std::min(1.f, beat * 2));
    auto place = paint.Place({holder.side * apart, 40 - ribbonAt - 150 * pose.critters - hop},
                             holder.side * 5, 1.3f);
    if (pose.critters > 0) CritterFigure(paint, holder.who, FaceOf(holder, pose, beat));
  }
}

void DrawPaws(Painter& paint, const Pose& pose) {
  const float up = std::clamp(pose.critters * 2 - 1, 0.f, 1.f);
  for (auto& holder : holders)
    for (float finger : {-42.f, 42.f}) {
      const auto& [light, body, rim] = CoatOf(holder.who);
      if (up > 0)
        paint.Ellipse({holder.side * apart + finger, 5 - ribbonSize.height / 2}, Size{34, 30} * up,
                      {light, body, rim, 4});
    }
}

void DrawMedal(Painter& paint) {
  paint.SoftBox({0, 14}, {262, 262}, 131, 18, ink.Faded(.3f));
  paint.Ellipse({0, 0}, {270, 270}, {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 9});
  paint.Ellipse({0, 0}, {232, 232}, {white, 0xFFF3D8_rgb});
  paint.Arc({0, 0}, 125, 6, -38, 60, white.Faded(.75f));
}

/// Its ends are folded back.
void DrawRibbon(Painter& paint) {
  const float x = ribbonSize.width / 2, y = ribbonSize.height / 2;
  paint.SoftBox({0, 16}, {ribbonSize.width + 60, ribbonSize.height}, 24, 18, ink.Faded(.3f));
  for (float side : {-1.f, 1.f}) {
    auto half = paint.Transform(engine::Matrix::Placed({side * x, 0}, {}, {side, 1, 1}));
    constexpr char tail[] = R"(<svg viewBox='0 0 100 130'><path fill='#c94a55' stroke='#c94a55'
      stroke-width='8' stroke-linejoin='round' d='M4 26 H92 L70 74 L92 122 H4 Z'/>
      <path fill='#8e2f42' d='M0 118 L44 118 L0 140 Z'/></svg>)";
    paint.Svg(tail, {16, 18}, {100, 130});
  }
  paint.RoundBox({0, 0}, ribbonSize, 22, {0xFF8E7E_rgb, 0xF9685C_rgb, 0xC94A55_rgb, 8});
  for (float edge : {11 - y, y - 9})
    paint.RoundBox({0, edge}, {ribbonSize.width - 44, 4}, 2, white.Faded(.35f));
}

// ---------------------------------------------------------------- the picture leaves

/// Stars that stay behind something that flies.
class Trail : public engine::Picture {
 public:
  void LateUpdate() override {
    way.push_front(node.position.Flat());
    if (way.size() > 20) way.pop_back();
  }
  void Draw(Painter& paint) override {
    const float turn = float(engine::loop.time) * 200;
    for (size_t i = 2; i < way.size(); i += 2) {
      const Vector2 back = way[i] - way[0];
      const float left = 1 - float(i) / 20, sway = 15 * std::sin(i * 1.05f);
      if (back.Length() > 20)
        Spark(paint, {back.x + sway, -back.y - sway}, 46 * left, turn + i * 20);
    }
  }

 private:
  std::deque<Vector2> way;
};

/// It hardly moves at first, and gets small where it goes.
minigames::framework::FlyingItem& BuildFlyingIcon(Node& parent) {
  Node& node = parent.AddChild("FlyingIcon");
  auto& item = node.Add<minigames::framework::FlyingItem>();
  node.Add<Trail>();
  item.animation = &node.Add<NoticeBannerFlyingItemAnimation>();
  item.templateParent = &node.AddChild("Body");
  return item;
}

minigames::framework::FlyingItemSpawner& AddFlight(engine::Scene& scene, Node& medal) {
  auto& flight = scene.AddChild("Flight").Add<minigames::framework::FlyingItemSpawner>();
  flight.flyingItemTemplate = BuildFlyingIcon;
  flight.parent = &AddCanvas(scene, "FlightCanvas", inFront + 1);
  flight.origin = &medal;
  flight.bezierPoint = &medal.AddChild("Way", {0, 420});  // up first, as one who takes a run
  flight.spawnRange = {};
  flight.moveDelay = .12f;
  flight.speed = 13;
  flight.speedCurve = engine::Curve({{0, .25f, 0, 1.2f}, {1, 1.7f}});
  flight.scaleCurve = engine::Curve({{0, 1}, {1, .42f}});
  flight.flyingItemArriveSFX = app::GetFlyingItemSounds().flyingItemArriveSFX;
  return flight;
}

void Animate(engine::Animator& animator, std::shared_ptr<Pose> pose, Node& medal, Node& ribbon) {
  const auto take = [pose, &medal, &ribbon](const Pose& now) {
    *pose = now;
    medal.scale = {now.medal, now.medal, 1};
    ribbon.scale = {now.ribbon, std::min(1.f, .3f + now.ribbon * .7f), 1};
  };
  const auto part = [](float time, float from, float seconds, Ease ease) {
    return engine::Eased(ease, std::clamp((time - from) / seconds, 0.f, 1.f));
  };
  animator.Add({.name = "Hidden", .pose = [=](float) { take({}); }});
  animator.Add({.name = "Comes",
                .seconds = .6f,
                .trigger = "show",
                .next = "Stays",
                .pose = [=](float time) {
                  take({.rays = part(time, 0, .35f, Ease::OutCubic),
                        .ribbon = part(time, .04f, .3f, Ease::OutBack),
                        .medal = part(time, .14f, .32f, Ease::OutBack),
                        .critters = part(time, .28f, .3f, Ease::OutBack),
                        .seconds = time});
                }});
  animator.Add({.name = "Stays", .seconds = 60, .loops = true, .pose = [=](float time) {
                  take({1, 1, 1, 1, .6f + time});
                }});
  // Whoever touches it too early sees it turn around where it is.
  animator.Add({.name = "Leaves",
                .seconds = .8f,
                .trigger = "hide",
                .pose = [=, from = Pose()](float time) mutable {
                  if (!pose->leaves) from = *pose;
                  take({.rays = from.rays * (1 - part(time, .1f, .5f, Ease::OutCubic)),
                        .ribbon = from.ribbon * (1 - part(time, .46f, .24f, Ease::InBack)),
                        .medal = from.medal * (1 - part(time, .14f, .26f, Ease::InBack)),
                        .critters = from.critters * (1 - part(time, .34f, .24f, Ease::InBack)),
                        .seconds = from.seconds + time,
                        .leaves = true});
                }});
}

}  // namespace

NoticeBannerView& AddNoticeBanner(engine::Scene& scene) {
  const auto pose = std::make_shared<Pose>();
  Node& canvas = AddCanvas(scene, "Notices", inFront);
  auto& view = canvas.AddChild("View").Add<NoticeBannerView>();
  view.banner = &canvas.AddChild("Banner");
  view.banner->Add<engine::TouchArea>();
  view.banner->Add<engine::Button>();
  const auto addPosed = [&](std::string name, Vector2 at, auto draw) {
    AddDrawing(*view.banner, std::move(name), at, [=](Painter& paint) { draw(paint, *pose); });
  };
  const auto addStill = [&](std::string name, Vector2 at, Size size, auto draw) -> auto& {
    return AddDrawing(*view.banner, name, at, [=](Painter& paint) {
      paint.Figure("banner's " + name, size, [&] { draw(paint); });
    });
  };
  addPosed("Shine", {}, DrawShine);
  addPosed("Holders", {}, DrawHolders);
  Node& ribbon = addStill("Ribbon", {0, ribbonAt}, {940, 220}, DrawRibbon).node;
  auto& text = ribbon.AddChild("Text", {0, -5}).Add<engine::Label>("", 66.f, palette::white);
  text.maxWidth = 630;
  view.texts = {&text};
  addPosed("Paws", {0, ribbonAt}, DrawPaws);
  Node& medal = addStill("Medal", {0, medalAt}, {290, 330}, DrawMedal).node;
  view.icon = &medal.AddChild("Icon");
  view.flyingItemSpawner = &AddFlight(scene, medal);
  view.animator = &view.banner->Add<engine::Animator>();
  Animate(*view.animator, pose, medal, ribbon);
  view.bannerAppearSfx = app::GetHubSounds().bannerAppearSfx;
  view.bannerDisappeareSFX = app::GetHubSounds().bannerDisappeareSFX;
  view.banner->Switch(false);
  return view;
}

}  // namespace menus::rewards
