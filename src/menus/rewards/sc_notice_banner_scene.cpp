// The banner in front of whatever was on the screen. A touch anywhere sends it away.
#include "app/audio/screen_sounds.h"
#include "app/look/emoji_icon.h"
#include "engine/scene.h"
#include "menus/rewards/look.h"
#include "menus/rewards/notice_banner.h"
#include "menus/rewards/notice_banner_pictures.h"

namespace menus::rewards {
using namespace app::look;
using engine::Ease;
using engine::Node;

namespace {

constexpr int inFront = 500;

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

/// What leaves the medal: first it hardly moves, and it gets small where it goes.
minigames::framework::FlyingItem& BuildFlyingIcon(Node& parent) {
  Node& node = parent.AddChild("FlyingIcon");
  auto& item = node.Add<minigames::framework::FlyingItem>();
  node.Add<Trail>();
  item.animation = &node.Add<NoticeBannerFlyingItemAnimation>();
  item.templateParent = &node.AddChild("Body");
  return item;
}

minigames::framework::FlyingItemSpawner& AddFlight(engine::Scene& scene, Node& icon) {
  auto& flight = scene.AddChild("Flight").Add<minigames::framework::FlyingItemSpawner>();
  flight.flyingItemTemplate = BuildFlyingIcon;
  flight.parent = &AddCanvas(scene, "FlightCanvas", inFront + 1);
  flight.origin = &icon;
  flight.bezierPoint = &icon.AddChild("Way", {0, 420});  // up first, as one who takes a run
  flight.spawnRange = {};
  flight.moveDelay = .12f;
  flight.speed = 13;
  flight.speedCurve = engine::Curve({{0, .25f, 0, 1.2f}, {1, 1.7f}});
  flight.scaleCurve = engine::Curve({{0, 1}, {1, .42f}});
  flight.flyingItemArriveSFX = app::GetFlyingItemSounds().flyingItemArriveSFX;
  return flight;
}

void Animate(engine::Animator& animator, std::shared_ptr<BannerPose> pose, Node& medal,
             Node& ribbon) {
  const auto take = [pose, &medal, &ribbon](const BannerPose& now) {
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
                  take({1, 1, 1 + .012f * std::sin(time * 3), 1, .6f + time});
                }});
  // Whoever touches it too early sees it turn around where it is.
  animator.Add({.name = "Leaves",
                .seconds = .8f,
                .trigger = "hide",
                .pose = [=, from = BannerPose()](float time) mutable {
                  if (!pose->leaves) from = *pose;
                  take({.rays = from.rays * (1 - part(time, .1f, .5f, Ease::OutCubic)),
                        .ribbon = from.ribbon * (1 - part(time, .46f, .24f, Ease::InBack)),
                        .medal = from.medal * (1 - part(time, .14f, .26f, Ease::InBack)),
                        .critters = from.critters * (1 - part(time, .34f, .24f, Ease::InBack)),
                        .seconds = time,
                        .leaves = true});
                }});
}

NoticeBannerView& AddBanner(engine::Scene& scene) {
  const auto pose = std::make_shared<BannerPose>();
  Node& canvas = AddCanvas(scene, "Notices", inFront);
  auto& view = canvas.AddChild("View").Add<NoticeBannerView>();
  view.banner = &canvas.AddChild("Banner");
  view.banner->Add<engine::TouchArea>();
  view.banner->Add<engine::Button>();
  view.banner->AddChild("Rays").Add<BannerRays>().pose = pose.get();
  view.banner->AddChild("Holders").Add<BannerHolders>().pose = pose.get();
  Node& ribbon = AddDrawing(*view.banner, "Ribbon", {0, banner::ribbonAt}, BannerRibbon).node;
  auto& text = ribbon.AddChild("Text", {0, -5}).Add<engine::Label>("", 66.f, palette::white);
  text.maxWidth = 630;
  view.texts = {&text};
  view.banner->AddChild("Paws", {0, banner::ribbonAt}).Add<BannerPaws>().pose = pose.get();
  Node& medal = AddDrawing(*view.banner, "Medal", {0, banner::medalAt}, BannerMedal).node;
  view.icon = &medal.AddChild("Icon");
  view.flyingItemSpawner = &AddFlight(scene, *view.icon);
  view.animator = &view.banner->Add<engine::Animator>();
  Animate(*view.animator, pose, medal, ribbon);
  view.bannerAppearSfx = app::GetHubSounds().bannerAppearSfx;
  view.bannerDisappeareSFX = app::GetHubSounds().bannerDisappeareSFX;
  view.banner->Switch(false);
  return view;
}

}  // namespace

void BuildScNoticeBanner(engine::Scene& scene) {
  auto& controller = scene.AddChild("Controller").Add<NoticeBannerViewController>();
  controller.noticeBannerView = &AddBanner(scene);
  controller.settings->duration = 3.5f;
  controller.settings->infos = {{.description = "Hello!", .icon = EmojiIcon("👋")}};
}

}  // namespace menus::rewards
