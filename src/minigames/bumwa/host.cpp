#include "minigames/bumwa/host.h"

#include "app/look/critters.h"
#include "minigames/bumwa/bumwa_sounds.h"

namespace minigames::bumwa {
using namespace app::look;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Vector3;

void SockPuppet::Draw(Painter& paint) {
  constexpr Color light = 0xFFE27A_rgb, sock = 0xFFC62E_rgb, rim = 0xD98A12_rgb;
  const float jaw = 8 + 46 * mouth;
  paint.RoundBox({0, -66}, {100, 132}, 20, {sock, 0xF5B11F_rgb});
  for (float y : {-12.f, -40.f}) paint.RoundBox({0, y}, {100, 15}, 4, {0xFF8A7C_rgb, coral});
  for (float side : {-1.f, 1.f})  // a sweet was in it
    paint.Superellipse({side * 27, -58}, {46, 40}, 2.6f, {0x8CE6E6_rgb, aqua, deepAqua, 3});
  paint.Ellipse({0, -58}, {22, 24}, deepAqua);
  paint.Superellipse({0, -116 + jaw * .7f}, {158, 66}, 2.5f, {sock, 0xF5B11F_rgb, rim, 5});
  paint.Ellipse({0, -126 + jaw * .45f}, {138, 30 + jaw * 1.1f}, 0x8C2644_rgb);
  paint.Ellipse({0, -118 + jaw * .95f}, {80, 14 + jaw * .4f}, 0xFF8A9C_rgb);
  const Vector2 lift{0, -jaw * .35f};
  auto head = paint.Place(lift);
  paint.Superellipse({0, -160}, {190, 96}, 2.5f, {light, sock, rim, 5});
  paint.Superellipse({0, -140}, {96, 46}, 2.4f, {0xFF9C8F_rgb, coral});  // the toes
  for (int i = -3; i <= 3; i++)
    paint.Line({i * 13.f, -167 + i * i * .7f}, {i * 13.f, -159 + i * i * .7f}, 3, rim);
  for (int i = -3; i <= 3; i++)  // wool
    paint.Curve({i * 7.f, -200}, {i * 15.f, -238 - i % 2 * 8.f}, {i * 24.f, -232 + i * i * 3.f}, 9,
                i % 2 ? lilac : 0x8C6AD8_rgb);
  for (float side : {-1.f, 1.f}) {  // they were never a pair
    const float size = side < 0 ? 66 : 54;
    const Vector2 at{side * 48, -190};
    paint.Ellipse(at + Vector2{0, 3}, {size + 4, size + 4}, rim);
    paint.Ellipse(at, {size, size}, white);
    paint.Ellipse(at + look * (size * .22f), Size{1, 1} * (size * .46f), ink);
    paint.Ellipse(at + look * (size * .22f) + Vector2{-4, -5}, {8, 8}, white);
  }
  if (!isGlad) return;
  constexpr char crown[] = R"(<svg viewBox='0 0 120 80'>
    <path d='M12 70 L6 18 L36 42 L60 8 L84 42 L114 18 L108 70 Z' fill='#ffdb73' stroke='#e58a12'
      stroke-width='7' stroke-linejoin='round'/></svg>)";
  paint.Svg(crown, {0, -244}, {108, 72});
}

void Rabbit::Draw(Painter& paint) { Critter(paint, Flip, isFoundOut ? Face::Oops : Face::Joy); }

// ---------------------------------------------------------------- what they do

namespace {

/// How far a move has come that begins at `from`.
float Part(float time, float from, float seconds) {
  return std::clamp((time - from) / seconds, 0.f, 1.f);
}
/// It arrives with a swing.
float Rise(float time, float from) { return Eased(Ease::OutBack, Part(time, from, .35f)); }

void Put(Node& node, Vector3 at, float size, float degrees = 0) {
  node.position = at;
  node.scale = {size, size, 1};
  node.rotation = engine::Quaternion::Euler(0, 0, degrees);
}

constexpr Vector3 behindTheEdge{0, -5};
constexpr float below = -145, close = 1.04f;  // from the lower edge of the screen

}  // namespace

void Host::Awake() {
  game->onFeedback.Add(this, &Host::OnFeedback);
  animator->Add({.name = "Asking", .seconds = 1.8f, .next = "Waiting", .pose = [this](float time) {
                   sock->mouth = time < 1.7f ? std::abs(std::sin(time * 13)) : 0;
                   sock->look = {.5f * std::sin(time * 4), .3f};
                   Put(sock->node, behindTheEdge + Vector3(0, 240 * (Rise(time, 0) - 1)), close,
                       3 * std::sin(time * 9));
                   Put(rabbit->node, {0, below}, 1);
                 }});
  animator->Add({.name = "Waiting", .seconds = 6, .loops = true, .pose = [this](float time) {
                   const bool talks = time > 4.5f;
                   sock->mouth = talks ? .8f * std::abs(std::sin(time * 13)) : 0;
                   sock->look = talks ? Vector2{} : Vector2{time < 2.3f ? -.6f : .6f, .7f};
                   Put(sock->node, behindTheEdge, close, 4 * std::sin(time * 60 * engine::radian));
                 }});
  animator->Add({.name = "Cheering",
                 .seconds = 6,
                 .trigger = "win",
                 .pose =
                     [this](float time) {
                       const float up = Rise(time, .45f);
                       const Vector3 hop{0, 14 * std::abs(std::sin(time * 8))};
                       sock->isGlad = true;
                       sock->mouth = .5f + .5f * std::sin(time * 18);
                       sock->look = {.8f * std::cos(time * 16), .8f * std::sin(time * 16)};
                       Put(sock->node, Mix(behindTheEdge, Vector3(0, 118), up) + hop,
                           engine::Mix(close, .6f, up), 8 * std::sin(time * 11));
                       Put(rabbit->node, Vector3(-30, engine::Mix(below, 62.f, up)) + hop, 1.45f);
                     },
                 .events = {{.45f, [this] {
                               audio->Play(*GetBumwaSounds().fanfare);
                               audio->Play(*app::GetCalls(Flip).yay);
                             }}}});
  // The sock falls off. In the end somebody looks over the notice that explains the answer.
  animator->Add(
      {.name = "Found out",
       .seconds = 6,
       .trigger = "lose",
       .pose =
           [this](float time) {
             const float fall = Part(time, .1f, .5f), peek = Rise(time, 1.5f);
             rabbit->isFoundOut = true;
             sock->look = {0, 1};
             Put(sock->node, behindTheEdge + Vector3(60 * fall, -320 * fall * fall), close,
                 -50 * fall);
             const float shown = engine::Mix(below, 95.f, Rise(time, .3f));
             Put(rabbit->node, {0, engine::Mix(shown, 207.f, peek)}, engine::Mix(1.6f, 1.2f, peek));
           },
       .events = {{.35f, [this] { audio->Play(*app::GetCalls(Flip).ohNo); }},
                  {.6f, [this] { audio->Play(*GetBumwaSounds().pillow); }},
                  // Its tape doesn't hold any longer, and the notice needs the room.
                  {1.1f, [this] {
                     engine::Tween::Position(*question, {-60, -700}, .6f).Eases(Ease::InBack);
                     engine::Tween::Rotation(*question, {0, 0, 14}, .5f);
                   }}}});
}

void Host::OnFeedback(bool isRight) {
  engine::Tween::Jump(*television, television->position, isRight ? 16 : 6, isRight ? 4 : 1,
                      isRight ? 1.2f : .2f);
  animator->SetTrigger(isRight ? "win" : "lose");
  audio->Play(*(isRight ? app::GetSounds().right : app::GetSounds().wrong));
}

}  // namespace minigames::bumwa
