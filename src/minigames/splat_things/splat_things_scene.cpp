#include "engine/random.h"
#include "minigames/framework/round_set.h"
#include "minigames/splat_things/party.h"
#include "minigames/splat_things/splat_things_sounds.h"
#include "minigames/splat_things/test_assistant.h"

namespace minigames::splat_things {
namespace {
using namespace app::look;
using namespace framework;
using engine::Ease;
using engine::Node;
using engine::Vector3;

FallingHand& BuildFallingHand(Node& parent) {
  Node& node = parent.AddChild("FallingHand", {0, 9});
  node.Add<engine::Drawing>(DrawHand);
  auto& hand = node.Add<FallingHand>();
  hand.seconds = .95f;
  node.Add<engine::Animator>().Add({.name = "Fall",
                                    .seconds = hand.seconds,
                                    .moves = {{node.position,
                                               {{.1f, {0, 9}},
                                                {.5f, {0, .3f}, Ease::InQuad},
                                                {.62f, {0, .3f}},
                                                {.95f, {0, 10}, Ease::InQuad}}}}});
  return hand;
}

void Animate(engine::Animator& animator, Node& body) {
  const auto pose = [&body](float wide, float high, float up = 0) {
    body.scale = {wide, high, 1};
    body.position.y = up + (high - 1) * jellySize.height / 2 * unit;
  };
  animator.Add({.name = "Walking", .seconds = .5f, .loops = true, .pose = [=](float time) {
                  const float wobble = .06f * std::sin(time * 720 * engine::radian);
                  pose(1 - wobble, 1 + wobble);
                }});
  animator.Add({.name = "Afraid", .trigger = "Fear", .pose = [=](float) { pose(1.08f, .9f); }});
  animator.Add({.name = "Trembling", .trigger = "Lose", .pose = [=](float) { pose(.96f, .96f); }});
  animator.Add({.name = "Flat", .seconds = .3f, .trigger = "Death", .pose = [&body](float time) {
                  const float back = Eased(Ease::OutBack, std::min(1.f, time / .3f));
                  body.scale = {1.5f - .4f * back, .4f + .6f * back, 1};
                }});
  animator.Add({.name = "Dancing",
                .seconds = .5f,
                .trigger = "Victory",
                .loops = true,
                .pose = [=](float time) {
                  const float hop = Hop(time / .5f);
                  pose(1.06f - .1f * hop, .92f + .16f * hop, .5f * hop);
                }});
}

Minion& BuildMinion(Node& parent) {
  constexpr Color flavours[] = {0xFF9DB5_rgb, 0xFFD05E_rgb, 0x8FD8FF_rgb, 0xC7A9FF_rgb,
                                0x8FE3A6_rgb};
  const auto& sprites = GetJellySprites();
  const auto& sounds = GetSplatThingsSounds();
  Node& node = parent.AddChild("Minion");
  node.scale = {.92f, .92f, 1};
  node.Add<engine::Group>();
  auto& minion = node.Add<Minion>();
  minion.collider = &node.Add<engine::TouchArea>();
  minion.collider->size = jellySize;
  minion.trajectory = &node.Add<MinionTrajectory>();
  // As far as the screen has room beside the timer.
  minion.trajectory->maxXPos = engine::Canvas::GetSize().width / 2 - 240;
  minion.trajectory->minYPos = -250;
  minion.trajectory->maxYPos = 150;

  AddDrawing(node, "Shadow", {0, -64}, -1, [](Painter& paint) {
    GroundShadow(paint, {0, 0}, {150, 34});
  });
  Node& body = node.AddChild("Picture");
  auto& sprite = body.Add<engine::SpriteRenderer>(&sprites.calm);
  sprite.tint = engine::random.Element(flavours);
  auto& number = body.AddChild("Number", Vector3(0, -26) * unit).Add<engine::Label>("", 62.f);
  number.maxWidth = 106;
  minion.trajectory->childrenRectTransform = &body;
  minion.trajectory->textValue = &number.node;

  auto& feedbacks = node.Add<MinionFeedbacks>();
  feedbacks.minion = &minion;
  feedbacks.sprite = &sprite;
  feedbacks.textValue = &number;
  feedbacks.animator = &body.Add<engine::Animator>();
  Animate(*feedbacks.animator, body);
  feedbacks.sploshFX = sounds.splosh;
  feedbacks.screamFX = sounds.scream;
  const auto addEffect = [&](std::string name, void (*draw)(Painter&, float), float seconds) {
    return &node.AddChild(std::move(name)).Add<engine::ParticleEffect>(draw, seconds, seconds == 0);
  };
  feedbacks.sweatParticleSystem = addEffect("Sweat", DrawSweat, 0);
  feedbacks.sploshParticleSystem = addEffect("Splosh", DrawSplosh, .55f);
  feedbacks.dustParticleSystem = addEffect("Dust", DrawDust, .4f);
  feedbacks.fearSprite = &sprites.fear;
  feedbacks.loseSprite = &sprites.lose;
  feedbacks.deathSprites = {{&sprites.puddle, 5}, {&sprites.splash, 4}, {&sprites.heart, 1}};
  feedbacks.deadMinionColor = 0xA8C56B_rgb;
  feedbacks.fallingHandPrefab = BuildFallingHand;
  return minion;
}

void AddCamera(engine::Scene& scene, SplatThingsGame& game) {
  auto& camera = scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  camera.background = 0x9FE8D6_rgb;
  game.camera = game.feedback->camera = &camera;
  auto& twist = camera.node.Add<engine::Animator>();
  game.feedback->cameraTwistAnimation = &twist;
  const auto turn = [&camera](float degrees) {
    camera.node.rotation = engine::Quaternion::Euler(0, 0, degrees);
  };
  twist.Add({.name = "Still"});
  twist.Add({.name = "CameraLose", .seconds = .5f, .pose = [=](float time) {
               turn(3 * std::sin(time * 40) * (1 - time / .5f));
             }});
  twist.Add({.name = "CameraWin", .seconds = 1, .loops = true, .pose = [=](float time) {
               turn(1.6f * std::sin(time * 360 * engine::radian));
             }});
}

void AddVictoryHand(engine::Scene& scene, SplatThingsFeedback& feedback) {
  Node& node = scene.AddChild("VictoryHand", {-3.6f, -9});
  auto& hand = node.Add<engine::Drawing>(DrawThumbsUp);
  hand.order = 5;
  node.Add<engine::Animator>().Add(
      {.name = "Rise",
       .seconds = .5f,
       .moves = {{node.position, {{0, {-3.6f, -9}}, {.5f, {-3.6f, -2.6f}, Ease::OutBack}}}}});
  node.Switch(false);
  feedback.victoryHand = &node;
}

}  // namespace

void BuildSplatThings(engine::Scene& scene) {
  RoundSet round(scene, DrawCloth, {.hasFormula = false});
  const auto& sounds = GetSplatThingsSounds();
  auto& game = scene.AddChild("Game").Add<SplatThingsGame>();
  game.node.Add<SplatThingsTestAssistant>().game = &game;
  auto& feedback = scene.AddChild("Feedback").Add<SplatThingsFeedback>();
  game.feedback = &feedback;
  feedback.loseFX = sounds.lose;
  feedback.victoryFX = sounds.victory;
  feedback.splatThingTheme = sounds.theme;
  feedback.backgroundMusicPlayer =
      &scene.AddChild("Guests").Add<app::AudioEventPlayer>(sounds.guests);
  feedback.backgroundMusicPlayer->playOnAwake = true;
  feedback.background = round.background.FindBelow<Place>();
  feedback.background->tint = *(AddCamera(scene, game), game.camera->background);
  const auto& sprites = GetJellySprites();
  feedback.minionWinSprites = {{&sprites.hat, 5}, {&sprites.glasses, 3}, {&sprites.crown, 1}};
  AddVictoryHand(scene, feedback);

  round.background.AddChild("Decoration").Add<engine::Drawing>([](Painter& paint) {
    const Size screen = engine::Canvas::GetSize();
    const auto corner = paint.Place({screen.width / -2, screen.height / -2});
    paint.Cached("party", screen, [&] { DrawDecoration(paint, screen.width); });
  });
  game.currentTableIndication = &round.AddSign();
  game.content = &scene.AddChild("Content", Vector3(-40, -28) * unit);
  game.minionPrefab = BuildMinion;
  round.Play(game);
}

}  // namespace minigames::splat_things
