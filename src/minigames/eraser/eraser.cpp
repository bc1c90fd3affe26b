#include "minigames/eraser/eraser.h"

#include "engine/painter.h"
#include "engine/random.h"
#include "engine/tween.h"

namespace minigames::eraser {
using namespace app::look;
using namespace app::look::palette;
using engine::Delay;
using engine::Task;
using engine::Tween;

// ---------------------------------------------------------------- crumbs

void Crumbs::Play(Vector2 place, Vector2 way) {
  using engine::random;
  const Vector2 push = way.Length() > 0 ? way / way.Length() * .35f : Vector2();
  for (int i = 0; i < 3; i++) {
    const Vector2 from = place + random.InDisc(.3f);
    const Vector2 to = from + push * random.Float(0, 1) +
                       Vector2{random.Float(-.25f, .25f), random.Float(-.9f, -.3f)};
    crumbs.push_back({from, to, random.Float(5, 11), random.Float(0, 180), random.Element(colors),
                      engine::loop.time});
  }
  while (crumbs.size() > most) crumbs.pop_front();
}

void Crumbs::Draw(Painter& paint) {
  constexpr float flight = .35f, life = 1.6f;
  while (!crumbs.empty() && engine::loop.time - crumbs.front().began > life) crumbs.pop_front();
  for (const auto& [from, to, size, turn, color, began] : crumbs) {
    const float age = engine::loop.time - began, part = std::min(1.f, age / flight);
    Vector2 at = Mix(from, to, part) * perWorldUnit;
    at.y += 22 * Hop(part) - 30 * (part * part - part);
    paint.RoundBox({at.x, -at.y}, {size * 1.7f, size}, size / 2,
                   color.Faded(std::min(1.f, (life - age) * 2.5f)), turn + 200 * part);
  }
}

// ---------------------------------------------------------------- its face

void EraserPicture::Draw(Painter& paint) {
  constexpr Color light = 0xFFB3C6_rgb, pink = 0xFF8FAB_rgb, rim = 0xD9607F_rgb;
  paint.SoftBox({0, 12}, {130, 92}, 24, 14, ink.Faded(.25f));
  paint.RoundBox({0, 0}, {136, 96}, 26, {light, pink, rim, 6});
  paint.RoundBox({0, -30}, {140, 40}, 14, {0x6FA8F5_rgb, 0x4B86DE_rgb});  // its sleeve
  paint.RoundBox({0, -30}, {140, 8}, 0, white.Faded(.8f));
  for (float side : {-1.f, 1.f}) {
    const float x = side * 27;
    paint.SoftSpot({side * 47, 24}, {28, 18}, (0xFF5F86_rgb).Faded(.7f), .2f);
    if (face == Glad) {
      paint.Arc({x, 14}, 10, 6, 0, 150, ink);
    } else if (face == Tickled) {
      paint.Line({x + side * 9, 2}, {x - side * 7, 8}, 6, ink);
      paint.Line({x + side * 9, 14}, {x - side * 7, 8}, 6, ink);
    } else {
      paint.Ellipse({x, 8}, {24, 27}, white);
      paint.Ellipse({x, face == Sorry ? 12.f : 7.f}, {15, 17}, ink);
      paint.Ellipse({x - 3, face == Sorry ? 8.f : 3.f}, {5, 5}, white);
    }
  }
  if (face == Sorry) {
    paint.Arc({0, 38}, 8, 5, 0, 120, ink);
    return paint.Ellipse({44, 26}, {9, 13}, 0x8FD8F7_rgb);
  }
  if (face == Calm) return paint.Arc({0, 20}, 9, 5, 180, 130, ink);
  paint.Ellipse({0, 28}, {22, 18}, ink);
  paint.Ellipse({0, 32}, {13, 8}, coral);
}

// ---------------------------------------------------------------- what it does

void Eraser::Awake() {
  controller->onDragStart.Add(this, &Eraser::DragStart);
  controller->onDrag.Add(this, &Eraser::Drag);
  controller->onDragEnd.Add(this, &Eraser::DragEnd);
  home = node.position;
}

/// While nobody holds it, it shows what it is there for.
void Eraser::Update() {
  if (isJudged) return;
  const double now = engine::loop.time;
  picture->face = now - tickled < .25 ? EraserPicture::Tickled : EraserPicture::Calm;
  if (isHeld || Tween::IsAnyOn(&node)) return;
  const float beat = std::fmod(now, 2.4);
  const float swing = beat < .9f ? std::sin(beat * 21) : 0;
  node.position = home + engine::Vector3(.16f * swing, 0);
  if (swing != 0) picture->face = EraserPicture::Glad;
}

void Eraser::DragStart(Vector2 place) {
  Tween::KillAll(&node);
  isHeld = true;
  node.position = place;
  lastTriggerFXPos = place;
}

void Eraser::Drag(Vector2 place) {
  const Vector2 way = place - node.position.Flat();
  node.position = place;
  Erasable* hit = drawer->At(place);
  if (!hit) return void(shouldRefreshTriggerFXPos = true);
  if (std::exchange(lastHit, hit) != hit) shouldRefreshTriggerFXPos = true;
  if (std::exchange(shouldRefreshTriggerFXPos, false)) lastTriggerFXPos = place;
  if (!(lastTriggerFXPos == place) && !isTriggerFXPosDifferentThanCurrentPos) RefreshTriggerFXPos();
  if ((place - lastTriggerFXPos).Length() <= sheetUnit) return;
  isTriggerFXPosDifferentThanCurrentPos = false;
  lastTriggerFXPos = place;
  tickled = engine::loop.time;
  particleSystem->Play(place, way);
  if (!isDrawPointFXPlaying) PlayDrawPointFX();
}

/// A hand that creeps makes no noise.
Task<void> Eraser::RefreshTriggerFXPos() {
  isTriggerFXPosDifferentThanCurrentPos = true;
  co_await Delay(.05);
  if (std::exchange(isTriggerFXPosDifferentThanCurrentPos, false)) shouldRefreshTriggerFXPos = true;
}

/// Two sounds take turns for as long as it is rubbed.
Task<void> Eraser::PlayDrawPointFX() {
  constexpr float quartertone = 1.0293022f;
  isDrawPointFXPlaying = true;
  auto& sound = *(shouldPlayFx1 ? eraserFX1 : eraserFX2);
  shouldPlayFx1 = !shouldPlayFx1;
  sound.GetComponent<app::AudioSourceSettings>()->pitch =
      std::pow(quartertone, float(4 + engine::random.Integer(0, 3)));
  const auto* clip = co_await sound.Load();
  co_await audioManager->Play(sound);
  co_await Delay(clip->Seconds());
  isDrawPointFXPlaying = false;
}

void Eraser::GoHome() {
  isHeld = false;
  if (isJudged) return;
  Tween::Position(node, home, .25f).Eases(engine::Ease::OutCubic);
}

void Eraser::Judge(bool isRight) {
  isJudged = true;
  picture->face = isRight ? EraserPicture::Glad : EraserPicture::Sorry;
  Tween::KillAll(&node);
  if (isRight)
    Tween::Jump(node, home, .9f, 3, 1.2f);
  else
    Tween::Position(node, home, .25f).Eases(engine::Ease::OutCubic);
}

}  // namespace minigames::eraser
