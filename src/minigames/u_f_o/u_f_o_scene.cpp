// A farm at night, above which a cow from space looks for the right kid.
#include "app/look/calculation.h"
#include "app/look/critters.h"
#include "engine/random.h"
#include "minigames/framework/round_set.h"
#include "minigames/u_f_o/cow.h"
#include "minigames/u_f_o/farm.h"
#include "minigames/u_f_o/hold_hint.h"
#include "minigames/u_f_o/kid_prefab.h"
#include "minigames/u_f_o/saucer.h"
#include "minigames/u_f_o/u_f_o_game.h"
#include "minigames/u_f_o/u_f_o_sounds.h"

namespace minigames::u_f_o {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Quaternion;
using engine::Vector3;

/// What stands in front, from the back. The confetti is at -1.
enum Order { Scenery = -9, Cows, Beam = 0, Kids, Ship, Question };

/// From the middle of the upper edge, in units of what is drawn.
constexpr Vector2 FromTop(float x, float y) { return {x, engine::Canvas::height / 2 - y}; }
constexpr Vector2 hoveringPlace = FromTop(landingPlace, 150);
/// From there into the circle, beneath the notice.
constexpr float fallDepth = 400 * unit;

// ---------------------------------------------------------------- the UFO

/// Beside the pilot, once it was caught.
struct Passenger : engine::Picture {
  int critter = 0;
  Face face = Face::Ahead;
  void Draw(Painter& paint) override {
    if (critter) CritterFigure(paint, critter, face);
  }
};

void AnimateUfo(UFO& ufo, Node& ship, Cow& pilot, Passenger& passenger, Node& banner) {
  const auto put = [&ship](Vector2 at, float degrees) {
    ship.position = at * unit;
    ship.rotation = Quaternion::Euler(0, 0, degrees);
  };
  ufo.UfoAnimator->Add(
      {.name = "Hovering", .seconds = 4, .loops = true, .pose = [=, &pilot](float time) {
         const float wave = std::sin(time * 90 * engine::radian);
         pilot.look = {wave, -1};
         put({0, 7 * std::sin(time * 180 * engine::radian)}, 2.5f * wave);
       }});
  // To the middle of the screen, where a banner rolls out.
  ufo.UfoAnimator->Add(
      {.name = "Celebrating",
       .seconds = 60,
       .trigger = "win",
       .pose = [=, &pilot, &passenger, &banner](float time) {
         pilot.mood = Cow::Happy;
         passenger.face = Face::Joy;
         const float way = Eased(Ease::InOutSine, std::min(1.f, time / .5f));
         const float unrolled = std::clamp((time - .35f) / .3f, 0.f, 1.f);
         banner.scale = {1, Eased(Ease::OutBack, unrolled), 1};
         const float wave = std::sin(time * 5);
         put(Vector2{-landingPlace + 14 * wave, -150 + 10 * std::cos(time * 10)} * way, 4 * wave);
       }});
  ufo.UfoAnimator->Add({.name = "Tumbling",
                        .seconds = 1.1f,
                        .trigger = "lose",
                        .pose = [=, &pilot, &passenger](float time) {
                          pilot.mood = Cow::Shocked;
                          pilot.look = {};
                          passenger.face = Face::Oops;
                          put({0, fallDepth / -unit * Eased(Ease::OutBounce, time / 1.1f)},
                              10 * std::min(1.f, time * 2) +
                                  8 * std::sin(time * 14) * (1.1f - time));
                        }});
}

UFO& AddUfo(engine::Scene& scene, const UFOGame& game) {
  Node& node = scene.AddChild("Ufo", hoveringPlace * unit);
  auto& ufo = node.Add<UFO>();
  node.Add<engine::Collider>(.25f, Vector2{0, .6f}).isTrigger = true;
  const auto& sounds = GetUFOSounds();
  ufo.audioIdle = sounds.idle;

  Node& beam = AddDrawing(node, "Laser", {0, -30}, Beam, [](Painter& paint) {
                 DrawBeam(paint, beamLength);
               }).node;
  beam.Add<engine::Collider>(Size{.5f, beamLength * unit}, Vector2{0, beamLength * unit / -2})
      .isTrigger = true;
  ufo.laser = &beam.Add<UFOLaser>();
  ufo.laser->audioLaser = sounds.laser;

  Node& ship = node.AddChild("Ship");
  AddDrawing(node, "Shadow", {0, -456}, Cows, [&ship](Painter& paint) {
    GroundShadow(paint, {ship.position.x / unit, 0},
                 Size{340, 70} * (.4f + .6f * ship.position.y / -fallDepth));
  });
  ship.Add<engine::Group>().order = Ship;
  Node& banner = AddDrawing(ship, "Banner", {0, -40}, 0, [&game](Painter& paint) {
                   const auto fact = game.Target();
                   DrawBanner(paint, engine::Format("{0}={1}", fact, fact.Product()));
                 }).node;
  banner.scale = {1, 0, 1};
  AddDrawing(ship, "Dome", {}, 1, DrawDome);
  auto& pilot = ship.AddChild("Pilot", Vector2{0, 8} * unit).Add<Cow>();
  pilot.node.scale = {.7f, .7f, 1};
  pilot.isFromSpace = true;
  auto& passenger = ship.AddChild("Passenger", Vector2{50, 50} * unit).Add<Passenger>();
  passenger.node.scale = {0, 0, 1};
  pilot.order = passenger.order = 2;
  AddDrawing(ship, "Hull", {}, 3, DrawHull);
  ufo.onCatchChild.Add(&passenger, [&](UFOKid& kid) {
    passenger.critter = kid.critter;
    engine::Tween::Scale(passenger.node, .62f, .3f).Eases(Ease::OutBack).After(.1f);
    engine::Tween::Position(pilot.node, Vector2{-36, 6} * unit, .2f);
    engine::Tween::Scale(pilot.node, .56f, .2f);
  });
  ufo.UfoAnimator = &ship.Add<engine::Animator>();
  AnimateUfo(ufo, ship, pilot, passenger, banner);

  ufo.fxSuccess = &ship.AddChild("Stars").Add<engine::ParticleEffect>(DrawStars, 2.f);
  ufo.fxFailed = &ship.AddChild("Smoke").Add<engine::ParticleEffect>(DrawSmoke, 6.f);
  ufo.fxSuccess->order = -1;
  return ufo;
}

// ---------------------------------------------------------------- the cows

/// Those on the right are mirrored, so that no two look the same.
engine::Animator& AddCow(engine::Scene& scene, const UFO& ufo, Vector2 at, float size) {
  auto& cow = scene.AddChild("Cow", at * unit).Add<Cow>();
  Node& node = cow.node;
  const float side = at.x > landingPlace ? -1 : 1;
  node.scale = {side * size, size, 1};
  cow.order = Cows;
  auto& animator = node.Add<engine::Animator>();
  animator.speed = engine::randomScenery.Float(.8f, 1.2f);
  animator.Add({.name = "Watching", .seconds = 3, .loops = true, .pose = [&, side](float time) {
                  const Vector3 way = ufo.InSight() - node.WorldPosition() - Vector3(0, 1);
                  cow.look = Vector2{way.x * side, way.y} / way.Length();
                  cow.chewing = time < 2 ? std::sin(time * 360 * engine::radian) : 0;
                }});
  animator.Add({.name = "Dancing",
                .seconds = .5f,
                .trigger = "happy",
                .loops = true,
                .pose = [&cow, &node, rest = node.position](float time) {
                  const float up = Hop(time / .5f);
                  cow.mood = Cow::Happy;
                  cow.spots = .12f * up;
                  node.position = rest + Vector3(0, .5f * up);
                }});
  // It jumps out of its spots. They come back.
  animator.Add({.name = "Startled", .seconds = 4, .trigger = "shock", .pose = [&cow](float time) {
                  cow.mood = Cow::Shocked;
                  const float back = std::clamp((time - 3) / .6f, 0.f, 1.f);
                  cow.spots = Eased(Ease::OutBack, std::min(1.f, time / .3f)) *
                              (1 - Eased(Ease::InBack, back));
                }});
  return animator;
}

UFOSpeechBubble& AddSpeechBubble(engine::Scene& scene) {
  static constexpr Size size{290, 108};
  auto& drawing =
      AddDrawing(scene.root, "Bubble", Vector3(FromTop(190, 80)), Question, [](Painter& paint) {
        const auto mirrored = paint.Transform(engine::Matrix::Placed({}, {}, {-1, 1, 1}));
        SpeechBubble(paint, size);
      });
  auto& bubble = drawing.node.Add<UFOSpeechBubble>();
  bubble.text = &drawing.node.AddChild("Question").Add<Calculation>("", 84.f, ink);
  bubble.text->order = Question;
  bubble.text->maxWidth = size.width - 40;
  bubble.textWrongColor = deepLeaf;
  return bubble;
}

}  // namespace

void BuildUFO(engine::Scene& scene) {
  RoundSet round(
      scene, DrawFarm,
      {.hasFormula = false, .fact = {}, .task = {{0, 1}, {118, -206}, 176}});  // the UFO asks
  auto& game = scene.AddChild("Game").Add<UFOGame>();
  game.kidPrefab = BuildKid;
  game.kidParent = &scene.AddChild("Kids");
  game.kidParent->Add<engine::Group>().order = Kids;
  game.speechBubble = &AddSpeechBubble(scene);
  game.ufo = &AddUfo(scene, game);
  auto& hint =
      game.kidParent->AddChild("Hint", {landingPlace * unit, UFOKid::minYPos}).Add<HoldHint>();
  hint.laser = &game.ufo->laser->node;

  auto& feedback = scene.AddChild("Feedback").Add<UFOResultFeedback>();
  game.resultFeedback = &feedback;
  feedback.ufo = game.ufo;
  feedback.audioScream = GetUFOSounds().scream;
  feedback.audioWin = GetUFOSounds().win;
  feedback.audioLose = GetUFOSounds().lose;
  const float width = engine::Canvas::GetSize().width;
  for (auto& [side, size] : {std::pair{-.3f, .8f}, {-.17f, .68f}, {.17f, .74f}, {.3f, .62f}})
    feedback.cowsAnimator.push_back(
        &AddCow(scene, *game.ufo, FromTop(landingPlace + side * width, pasture), size));
  const Vector2 windmill = WindmillPlace(width);
  AddDrawing(scene.root, "Windmill", FromTop(windmill.x, windmill.y), Scenery, DrawWheel);
  AddDrawing(scene.root, "Fireflies", {}, Scenery, DrawFireflies);
  round.Play(game);
}

}  // namespace minigames::u_f_o
