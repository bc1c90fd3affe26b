#include "menus/hub/clouds.h"

#include "engine/canvas.h"
#include "menus/hub/hub_hero.h"
#include "menus/hub/parts.h"

namespace menus::hub {
using engine::Ease;

namespace {

struct CloudFrame : engine::Component {
  float closed = 1;
};

struct Curtain : engine::Picture {
  const CloudFrame* frame = nullptr;
  void Draw(Painter& paint) override {
    if (frame->closed <= 0) return;
    const float screen = engine::Canvas::GetSize().width, half = screen / 2 + 300;
    for (int row = 0; row < curtainRows; row++)
      for (float side : {1.f, -1.f}) {
        const float out = (1 - frame->closed) * (half + 40) * (1 + .08f * (curtainRows - row));
        auto place = paint.Transform(engine::Matrix::Placed(
            {side * (screen / -2 - out), row * 118.f - 430}, {}, {side, 1, 1}));
        paint.Cached("hub curtain " + std::to_string(row), {half, curtainRowHeight},
                     [&] { CloudCurtain(paint, row, half); });
      }
  }
};

struct BankPicture : engine::Picture {
  const CloudFrame* frame = nullptr;
  void Draw(Painter& paint) override {
    const float screen = engine::Canvas::GetSize().width;
    auto place = paint.Place({screen / -2, 302 - 252 * frame->closed});
    paint.Cached("hub bank", {screen, cloudBankHeight}, [&] { CloudBank(paint, screen); });
  }
};

}  // namespace

engine::Node& AddClosedHub(engine::Scene& scene, int order) {
  engine::Node& canvas = AddCanvas(scene, "ClosedHub", order);
  const auto& frame = canvas.Add<CloudFrame>();
  canvas.AddChild("Curtain").Add<Curtain>().frame = &frame;
  AddWidget(canvas, "Hero", heroPlace.anchor, heroPlace.position, {}).node.Add<HubHero>();
  canvas.AddChild("Bank").Add<BankPicture>().frame = &frame;
  return canvas;
}

engine::Animator& AddFrame(engine::Scene& scene) {
  engine::Node& node = scene.AddChild("Frame");
  auto& frame = node.Add<CloudFrame>();
  AddCanvas(scene, "Clouds", Clouds).AddChild("Curtain").Add<Curtain>().frame = &frame;
  AddCanvas(scene, "Bank", Bank).AddChild("Bank").Add<BankPicture>().frame = &frame;
  auto& animator = node.Add<engine::Animator>();
  animator.Add({.name = "Closed"});
  animator.Add({.name = "Open",
                .seconds = .5f,
                .trigger = "show",
                .moves = {{frame.closed, {{0, 1}, {.5f, 0, Ease::InOutQuad}}}}});
  animator.Add({.name = "Closing",
                .seconds = .3f,
                .trigger = "hide",
                .moves = {{frame.closed, {{0, 0}, {.3f, 1, Ease::OutCubic}}}}});
  return animator;
}

}  // namespace menus::hub
