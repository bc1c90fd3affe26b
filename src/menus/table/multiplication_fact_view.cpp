#include "menus/table/multiplication_fact_view.h"

#include "app/look/kit.h"

namespace menus::table {
using engine::Ease;
using engine::Eased;
using engine::Node;
using namespace app::look;

// ---------------------------------------------------------------- its face

void FactFace::DrawAtRest(TreasureSheet& sheet, Vector2 at) const {
  sheet.Add(sheet.Gems + level, at);
  sheet.AddNumber(number, at, {1, 1}, levelItemSettings.GetTextColor(level));
}

void FactFace::Draw(Painter& paint) {
  const Size size = cell->GetSize();
  const Vector2 at = cell->node.position.Flat();
  const float time = clock->Seconds();
  TreasureSheet sheet(paint, node, size);
  if (IsAtRest()) {  // light goes over the gems, now here, now there
    const float chance =
        std::fmod(std::abs(std::sin(at.x * 12.99f + at.y * 78.23f)) * 4375.85f, 1.f);
    const float part = std::fmod(time / .7f + 18 * chance, 18.f);
    if (level > 0 && part < 1)
      sheet.Add(sheet.Sparkle, {size.width * -.3f, size.height * -.24f}, Vector2{1, 1} * Hop(part),
                palette::white, 60 * part);
    return;
  }
  // Those that wait breathe, in a wave that goes over the table.
  const float wave = std::sin(time * 4.4f - (at.x - at.y) * .008f);
  const float breath = (1 + glow * (.02f + .045f * wave)) * (1 - .1f * button->Pressed());
  const Vector2 scale = stretch * breath, middle{0, -rise};
  if (const float light = std::max(halo, glow * (.9f + .1f * wave)); light > 0)
    sheet.Add(sheet.Glow, middle, scale, palette::white.Faded(light));
  sheet.Add(sheet.Gems + level, middle, scale);
  sheet.AddNumber(number, middle, scale, levelItemSettings.GetTextColor(level));
  if (flash > 0) sheet.Add(sheet.Flashes + level, middle, scale, palette::white.Faded(flash));
  if (glow > 0)
    sheet.Add(sheet.Shine, middle + Vector2{size.width / 2 - 13, size.height / -2 + 13} * breath,
              Vector2{1, 1} * glow, palette::white, 14 * std::sin(time * 5 + at.x));
}

// ---------------------------------------------------------------- what it does

void MultiplicationFactView::SetFactors(core::Multiplication to) {
  factors = to;
  face->number = to.Product();
}

engine::Task<void> MultiplicationFactView::Init(int level, bool canLevelUp) {
  canvasGroup->alpha = level < 0 ? 0 : 1;
  cacheLevel = std::max(level, 0);
  canTouch = canLevelUp;
  if (level < 0) co_return;
  animator->SetTrigger("idle");
  animator->SetTruth("canLevelUp", canLevelUp);
  co_await engine::Delay(.01);
  SetView(cacheLevel);
}

void MultiplicationFactView::Refresh(int level, bool canLevelUp) {
  canvasGroup->alpha = level < 0 ? 0 : 1;
  if (level < 0) return void(cacheLevel = 0);
  canTouch = canLevelUp;
  animator->SetTruth("canLevelUp", canLevelUp);
  if (std::exchange(cacheLevel, level) < level) return void(LevelUp());
  animator->SetTrigger("idle");
  SetView(cacheLevel);
}

engine::Task<void> MultiplicationFactView::LevelUp() {
  canTouch = false;
  fxColor = levelItemSettings.GetItem(cacheLevel).fxColor;
  animator->SetTrigger("levelup");
  co_await engine::Delay(.25);
  fxLevelUp->Play();
  canTouch = animator->Truth("canLevelUp");
  SetView(cacheLevel);
  onLevelUp(*this);
}

engine::Task<void> MultiplicationFactView::LineCompleteFeedback(
    int level, engine::CompletionSource<void> signal) {
  fxColor = levelItemSettings.GetItem(level).fxColor;
  fxLineComplete->Play();
  animator->SetTrigger("linecomplete");
  SetView(level);
  co_await signal;
  animator->SetTrigger("linecomplete2");
}

void MultiplicationFactView::Reset() {
  animator->SetTrigger("idle");
  SetView(cacheLevel);
}

/// What moves stands in front of its neighbours.
void MultiplicationFactView::LateUpdate() {
  const bool moves = animator->CurrentState() != "Idle" || fxLevelUp->IsPlaying();
  canvasGroup->order = moves ? 2 : animator->Truth("canLevelUp") ? 1 : 0;
}

// ---------------------------------------------------------------- its template

namespace {

// Effects get the part of their time that has passed, and the number of their fact, so that no two
// neighbours look the same.

/// Splinters and a ring, in the colour of the new level.
void DrawLevelUp(TreasureSheet& sheet, float part, Color color, int seed) {
  const float out = EaseOut(part), fade = 1 - part;
  const Color pale = Mix(color, palette::white, .45f);
  sheet.Add(sheet.Ring, {0, 0}, Vector2{1, 1} * (.8f + .75f * out), pale.Faded(fade * fade));
  for (int i = 0; i < 10; i++) {
    const float turn = (i * 36 + seed * 17) * engine::radian, far = 30 + (34 + i % 3 * 16) * out;
    const Vector2 at{far * 1.2f * std::cos(turn), far * std::sin(turn) + 46 * part * part};
    sheet.Add(sheet.Splinter, at, Vector2{1, 1} * ((.8f + i % 3 * .25f) * fade),
              i % 2 ? color : pale, i * 40 + 240 * part);
  }
}

/// Sparks that rise from the gem.
void DrawLineComplete(TreasureSheet& sheet, float part, Color color, int seed) {
  sheet.Add(sheet.Beam, {0, -40 * part}, {1, .7f + .8f * part}, color.Faded(.4f * (1 - part)));
  for (int i = 0; i < 4; i++) {
    const int chance = (seed * 37 + i * 61) % 100;
    const float start = chance * .005f, own = std::max(0.f, part - start) / (1 - start);
    const float x = -36.f + 24 * i + chance % 17 - 8, height = 44.f + chance % 7 * 13;
    sheet.Add(sheet.Shine, {x * (1 + .5f * own), -10 - height * EaseOut(own)},
              Vector2{1, 1} * (Hop(own) * (.5f + chance % 5 * .1f)), palette::white,
              chance + 200 * own);
  }
}

void Animate(engine::Animator& animator, FactFace& face) {
  auto pose = [&face](float width, float height, float rise, float flash, float halo = 0) {
    face.stretch = {width, height};
    face.rise = rise;
    face.flash = flash;
    face.halo = halo;
  };
  animator.Add({.name = "Idle", .trigger = "idle", .pose = [=](float) { pose(1, 1, 0, 0); }});
  // It shrinks into white, and the new gem bursts out of it.
  animator.Add({.name = "LevelUp",
                .seconds = .7f,
                .trigger = "levelup",
                .next = "Idle",
                .pose = [=](float time) {
                  if (time < .25f) {
                    const float part = time / .25f, squeeze = Hop(std::min(1.f, part * 1.6f));
                    const float size = 1 - .38f * part * part;
                    return pose(size + .1f * squeeze, size - .16f * squeeze, 0, part * part);
                  }
                  const float part = (time - .25f) / .45f;
                  const float swing = .42f * std::exp(-4 * part) * std::cos(part * 10) * (1 - part);
                  const float size = engine::Mix(.62f, 1 + swing, std::min(1.f, part * 8));
                  pose(size, size, 0, std::max(0.f, 1 - part * 4));
                }});
  // It rises into the light, and hops when all of its line are there.
  animator.Add(
      {.name = "LineComplete", .seconds = .2f, .trigger = "linecomplete", .pose = [=](float time) {
         const float part = Eased(Ease::OutBack, std::min(1.f, time / .18f));
         pose(1 + .1f * part, 1 + .1f * part, 8 * part, std::max(0.f, .8f - time * 8),
              std::min(1.f, time * 10));
       }});
  animator.Add({.name = "LineComplete2",
                .seconds = .5f,
                .trigger = "linecomplete2",
                .next = "Idle",
                .pose = [=](float time) {
                  const float part = time / .5f, hop = Hop(std::min(1.f, part / .7f));
                  const float land = part > .7f ? Hop((part - .7f) / .3f) : 0;
                  pose(1 + .12f * land + .06f * hop, 1 + .1f * hop - .16f * land,
                       8 * (1 - part) + 22 * hop, 0, std::max(0.f, 1 - part * 2.5f));
                }});
  animator.Add({.name = "Calm",
                .seconds = .15f,
                .truth = "canLevelUp",
                .truthIs = false,
                .track = 1,
                .pose = [&face](float time) { face.glow = face.glow * (1 - time / .15f); }});
  animator.Add({.name = "Glow",
                .seconds = .2f,
                .truth = "canLevelUp",
                .track = 1,
                .pose = [&face](float time) { face.glow = Eased(Ease::OutBack, time / .2f); }});
}

}  // namespace

MultiplicationFactView& BuildFactView(Node& parent) {
  Node& node = parent.AddChild();
  auto& cell = node.Add<engine::Widget>();
  auto& view = node.Add<MultiplicationFactView>();
  view.canvasGroup = &node.Add<engine::Group>();
  view.canvasGroup->order = 0;
  view.button = &node.Add<engine::Button>();
  view.face = &node.AddChild("Face").Add<FactFace>();
  view.face->cell = &cell;
  view.face->button = view.button;
  view.animator = &view.face->node.Add<engine::Animator>();
  Animate(*view.animator, *view.face);
  auto add = [&view, &cell](auto draw, float length) {
    return &view.face->node.Add<engine::ParticleEffect>(
        [&view, &cell, draw, length](Painter& paint, float seconds) {
          TreasureSheet sheet(paint, view.face->node, cell.GetSize());
          draw(sheet, seconds / length, view.fxColor, view.face->number);
        },
        length);
  };
  view.fxLineComplete = add(DrawLineComplete, .6f);
  view.fxLevelUp = add(DrawLevelUp, .5f);
  return view;
}

}  // namespace menus::table
