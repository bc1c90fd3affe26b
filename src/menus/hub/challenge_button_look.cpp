#include "app/audio/screen_sounds.h"
#include "app/look/bars.h"
#include "app/look/rewards.h"
#include "engine/canvas.h"
#include "engine/particle_effect.h"
#include "menus/hub/hub_hero.h"
#include "menus/hub/parts.h"

namespace menus::hub {
using namespace app::look;
using namespace app::look::palette;
using engine::Ease;
using engine::Eased;
using engine::Node;

void Sinks::LateUpdate() {
  const float pressed = EaseOut(node.FindAbove<engine::Button>()->Pressed());
  node.position.y = -depth * pressed;
  node.scale = {1 + squash / 2 * pressed, 1 - squash * pressed, 1};
}

namespace {

constexpr Size challengeSize{400, 170};
constexpr Color brown = 0x7A4208_rgb;

/// Pressed, it sinks into its lip.
void DrawButton(Painter& paint, float pressed) {
  const float lip = 14 - 12 * pressed;
  paint.SoftBox({0, 12 + lip}, {380, 160}, 64, 22, (0x1E6B4A_rgb).Faded(.45f));
  paint.RoundBox({0, 0}, challengeSize, 66, {0xFFE083_rgb, sun, 0xE58A12_rgb, lip});
  paint.RoundBox({0, -1}, {376, 146}, 56, {white.Faded(.34f), white.Faded(0)});
  paint.Svg(
      "<svg viewBox='0 0 100 100'><path d='M30 20 L78 50 L30 80 Z' fill='#fff' stroke='#fff' "
      "stroke-width='18' stroke-linejoin='round'/></svg>",
      {4, -34}, {78, 78}, brown);
}

/// Light and stars below somebody who takes off.
void DrawTrail(Painter& paint, float seconds) {
  const float length = std::min(1.f, seconds * 3);
  for (float wide : {330.f, 190.f})
    paint.RoundBox({0, 240 + 170 * length}, {wide, 380 * length}, wide / 2,
                   {(0xFFE896_rgb).Faded(.55f), white.Faded(0)});
  for (int i = 0; i < 9; i++) {
    auto place = paint.Place({(i * 5 % 9 - 4) * 44.f, 300 + i * 44 * length},
                             i * 40 + seconds * 300, (.56f - .036f * i) * length);
    Star(paint);
  }
}

/// What moves together.
struct Cast {
  Node &root, &face;
  HubHero& hero;
  engine::Group& canvas;
  engine::ParticleEffect& trail;

  void Grow(float size) const {
    face.scale = {size, size, 1};
    hero.holdsButton = size > .5f;
  }
};

void AddAppearance(engine::Animator& animator, const Cast& cast) {
  animator.Add({.name = "Hidden", .pose = [cast](float) { cast.Grow(0); }});
  animator.Add({.name = "Shown", .seconds = .5f, .trigger = "show", .pose = [cast](float time) {
                  cast.Grow(engine::Mix(.3f, 1.f, Eased(Ease::OutBack, std::min(1.f, time / .4f))));
                  cast.hero.squash = .8f * Hop(std::clamp((time - .15f) / .35f, 0.f, 1.f));
                }});
}

void AddNotices(engine::Animator& animator, const Cast& cast) {
  animator.Add(
      {.name = "Noticed", .seconds = 1.2f, .trigger = "notice", .pose = [cast](float time) {
         const float hop = time < 1 ? Hop(std::fmod(time, .5f) * 2) : 0;
         cast.Grow(1 + .07f * hop);
         cast.hero.stare.reset();
         cast.hero.squash = -.4f * hop;
         cast.hero.mood = time < 1.15f ? HubHero::Mood::Joy : HubHero::Mood::Calm;
       }});
  animator.Add(
      {.name = "Unnoticed", .seconds = .3f, .trigger = "unnotice", .pose = [cast](float time) {
         const float part = EaseOut(time / .3f);
         cast.Grow(1 - .08f * part);
         cast.hero.stare = Vector2{.8f, -.6f};  // there the training is
       }});
}

/// The button shrinks, or the hero crouches and takes off with it.
void AddExit(engine::Animator& animator, const Cast& cast) {
  constexpr float takeOff = .3f;
  animator.Add(
      {.name = "Hiding",
       .seconds = 1.25f,
       .trigger = "hide",
       .pose =
           [=, &animator, faceHome = cast.face.position, home = engine::Vector3(),
            size = 1.f](float time) mutable {
             if (time == 0) home = cast.root.position, size = cast.face.scale.x;
             cast.hero.stare = Vector2();  // ahead: so it also stands behind the next screen
             if (!animator.Truth("challenge"))
               return cast.Grow(size * (1 - Eased(Ease::InBack, std::min(1.f, time / .3f))));
             const float crouch = time < takeOff ? std::min(1.f, time / .2f) : 0,
                         flight = std::max(0.f, time - takeOff);
             cast.hero.mood = HubHero::Mood::Joy;
             cast.hero.squash = time < takeOff ? 1.2f * EaseOut(crouch) : -1;
             cast.face.position = faceHome - engine::Vector3(0, 14 * crouch);
             cast.root.position = home + engine::Vector3(0, 260 * flight + 1100 * flight * flight);
           },
       .events = {{takeOff, [&animator, cast] {
                     if (!animator.Truth("challenge")) return;
                     cast.canvas.order = TakeOff;
                     cast.trail.Play();
                   }}}});
}

}  // namespace

ChallengeButton& AddChallenge(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Hero", Hero);
  Node& root = AddWidget(canvas, "Challenge", heroPlace.anchor, heroPlace.position, {}).node;
  auto& trail = root.AddChild("Trail").Add<engine::ParticleEffect>(DrawTrail, 1.2f);
  auto& challenge = root.Add<ChallengeButton>();
  challenge.button = &root.Add<engine::Button>();
  challenge.transitionSFX = app::GetSounds().tap;
  auto& hero = root.AddChild("Body").Add<HubHero>();
  hero.isTouchable = true;
  Node& face = root.AddChild("Face", {0, -172});
  Node& sinks = face.AddChild("Sinks");
  auto& sinking = sinks.Add<Sinks>();
  sinking.depth = 12, sinking.squash = 0;
  auto& picture = sinks.Add<engine::Drawing>(
      [&challenge](Painter& paint) { DrawButton(paint, EaseOut(challenge.button->Pressed())); });
  picture.size = challengeSize;
  picture.isTouchable = true;
  challenge.text = &sinks.AddChild("Text", {0, -44}).Add<engine::Label>("", 54.f, brown);
  challenge.text->maxWidth = 350;
  for (float side : {-1.f, 1.f})
    AddDrawing(sinks, "Paw", {side * 138, 82}, [side](Painter& paint) { HeroPaw(paint, side); });
  challenge.animator = &root.Add<engine::Animator>();
  const Cast cast{root, face, hero, *canvas.Find<engine::Group>(), trail};
  AddAppearance(*challenge.animator, cast);
  AddNotices(*challenge.animator, cast);
  AddExit(*challenge.animator, cast);
  return challenge;
}

TitleBarView& AddChapterTitle(Node& bars) {
  Node& node = AddWidget(bars, "Title", {.5f, 1}, {0, -668}, {}).node;
  auto& title = node.Add<TitleBarView>();
  title.showOnStart = false;
  Node& plate = node.AddChild("Plate");
  plate.Add<engine::Drawing>([&title](Painter& paint) {
    const float width = Painter::TextWidth(title.text->text, title.text->height);
    Panel(paint, {std::min(width, title.text->maxWidth) + 64, 60}, 28);
  });
  title.text = &plate.AddChild("Text", {0, 1}).Add<engine::Label>("", 40.f);
  title.text->maxWidth = 506;
  title.animator = &node.Add<engine::Animator>();
  float& y = plate.position.y;
  constexpr float away = -140;
  title.animator->Add({.name = "Away", .trigger = "idle", .moves = {{y, {{0, away}}}}});
  title.animator->Add({.name = "Comes",
                       .seconds = .4f,
                       .trigger = "show",
                       .moves = {{y, {{0, away}, {.4f, 0, Ease::OutBack}}}}});
  title.animator->Add({.name = "Goes",
                       .seconds = .2f,
                       .trigger = "hide",
                       .moves = {{y, {{0, 0}, {.2f, away, Ease::InQuad}}}}});
  return title;
}

}  // namespace menus::hub
