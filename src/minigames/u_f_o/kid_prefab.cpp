#include "minigames/u_f_o/kid_prefab.h"

#include "app/look/critters.h"
#include "minigames/framework/round_set.h"

namespace minigames::u_f_o {
using namespace app::look;
using namespace palette;
using engine::Node;
using engine::Quaternion;
using framework::AddDrawing;
using framework::unit;

namespace {

struct KidPicture : engine::Picture {
  const UFOKid* kid = nullptr;
  Face face = Face::Right;
  void Draw(Painter& paint) override {
    const bool blinks = std::fmod(float(engine::loop.time) + kid->critter * .7f, 3.f) < .12f;
    const auto body = paint.Place({0, -45}, 0, .9f);
    CritterFigure(paint, kid->critter,
                  kid->IsFalling()                ? Face::Oops
                  : face == Face::Right && blinks ? Face::Blink
                                                  : face);
  }
};

/// In the hands of whoever carries it.
void DrawSign(Painter& paint, int critter) {
  const auto& [light, body, rim] = CoatOf(critter);
  paint.Figure("ufo sign " + std::to_string(critter), {122, 104}, [&] {
    paint.RoundBox({0, 0}, {118, 74}, 18, {white, cream, creamLip, 5});
    for (float side : {-1.f, 1.f}) paint.Ellipse({side * 42, 36}, {26, 22}, {light, body, rim, 3});
  });
}

void AnimateKid(UFOKid& kid, Node& figure, KidPicture& picture) {
  const auto add = [&](std::string name, std::string trigger, float seconds, Face face,
                       std::string speedBy, float height, float degrees) {
    const auto pose = [=, &figure, &picture](float time) {
      const float step = std::sin(time / seconds * 360 * engine::radian);
      picture.face = face;
      figure.position.y = height * std::abs(step) * unit;
      figure.rotation = Quaternion::Euler(0, 0, degrees * step);
    };
    kid.animator->Add({.name = std::move(name),
                       .seconds = seconds,
                       .trigger = std::move(trigger),
                       .loops = true,
                       .speedBy = std::move(speedBy),
                       .pose = pose});
  };
  add("Walking", "walk", .5f, Face::Right, "speed", 7, 5);
  add("Rising", "attract", .7f, Face::Call, "", 0, 13);
  add("Running", "run", .22f, Face::Oops, "", 16, 9);
}

}  // namespace

UFOKid& BuildKid(Node& parent) {
  Node& node = parent.AddChild("Kid");
  node.layer = UFOKid::layer;
  auto& kid = node.Add<UFOKid>();
  kid.critter = 1 + parent.Children().size() * 4 % critterCount;  // neighbours look different
  kid.sortingGroup = &node.Add<engine::Group>();
  node.Add<engine::Body>().freezesRotation = true;
  node.Add<engine::Collider>(Size{1.2f, 2.2f}, Vector2{0, 1.1f});
  AddDrawing(node, "Shadow", {}, 0, [&kid](Painter& paint) {
    if (kid.node.position.y <= UFOKid::maxYPos + .1f) GroundShadow(paint, {0, 0}, {100, 24});
  });
  Node& figure = node.AddChild("Figure");
  kid.body = &figure.AddChild("Body");
  auto& picture = kid.body->Add<KidPicture>();
  picture.kid = &kid;
  picture.order = 1;
  Node& sign = AddDrawing(figure, "Number", {0, 124}, 2, [&kid](Painter& paint) {
                 DrawSign(paint, kid.critter);
               }).node;
  auto& number = sign.Add<engine::Label>("", 66.f, ink);
  number.order = 3;
  number.maxWidth = 104;
  kid.answer = &sign.Add<framework::MultAnswer3DBase>();
  kid.answer->textValue = &number;
  kid.animator = &node.Add<engine::Animator>();
  AnimateKid(kid, figure, picture);
  return kid;
}

}  // namespace minigames::u_f_o
