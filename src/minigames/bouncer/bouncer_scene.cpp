#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "minigames/bouncer/bouncer_game.h"
#include "minigames/bouncer/bouncer_sounds.h"
#include "minigames/bouncer/club.h"
#include "minigames/bouncer/mammoth.h"
#include "minigames/bouncer/swipe_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/framework/screen_fit.h"

namespace minigames::bouncer {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Inside = -9, Door, Guard, Guests, Igloo, Signs };

// From the middle of the screen, upwards.
constexpr float standing = -212;
constexpr Vector2 entrance{226, -62};

// ---------------------------------------------------------------- a guest

engine::Label& AddNumber(Node& parent, Vector3 at, float turn = 0) {
  auto& number = parent.AddChild("Number", at).Add<engine::Label>("", 70.f);
  number.maxWidth = 100;
  number.node.rotation = engine::Quaternion::Euler(0, 0, turn);
  return number;
}

Penguin& AddPenguin(Node& node, Penguin::Mood mood, int look) {
  auto& penguin = node.Add<Penguin>();
  penguin.mood = mood;
  penguin.look = look;
  return penguin;
}

BouncerPlayer& BuildPlayer(Node& parent) {
  const int look = int(parent.Children().size());
  constexpr float belly = 38 * unit;
  Node& node = parent.AddChild("Guest");
  node.Add<engine::Group>().order = Guests;
  node.Add<engine::SpaceBox>(Vector3(1.4f, 1.2f, 1));
  auto& player = node.Add<BouncerPlayer>();

  Node& walking = node.AddChild("Walking");
  player.defaultSprite = &AddPenguin(walking, Penguin::Waiting, look);
  player.defaultSprite->tint = 0xB9B6E8_rgb;

  Node& flying = node.AddChild("Flying");
  player.flyBody = &flying.Add<BouncerPlayerFlyBody>();
  player.flyBody->flyBody = &flying.AddChild("Body");
  player.flyBody->fxFart =
      &player.flyBody->flyBody->AddChild("Puffs").Add<engine::ParticleEffect>(DrawPuffs, 0.f, true);
  player.flyBody->face = &AddPenguin(*player.flyBody->flyBody, Penguin::Glad, look);
  player.flyBody->text = &AddNumber(*player.flyBody->flyBody, {-belly, 0}, -90);
  flying.Switch(false);

  Node& crashed = node.AddChild("Crashed");
  player.crashBody = &crashed.Add<BouncerPlayerCrashBody>();
  AddPenguin(crashed, Penguin::Dizzy, look);
  Node& helmet = crashed.AddChild("Helmet", {0, 76 * unit});
  helmet.Add<engine::Drawing>([look](Painter& paint) { DrawHelmet(paint, look); }).order = Guests;
  helmet.Add<engine::SpaceBox>(Vector3(1.5f, .8f, .8f));
  player.crashBody->helmetRigidbody = &helmet.Add<engine::ThrownBody>();
  player.crashBody->helmetRigidbody->floor = (standing - 90) * unit;
  player.textsTable = {&AddNumber(walking, {0, -belly}), player.flyBody->text,
                       &AddNumber(crashed, {0, -belly})};
  crashed.Switch(false);
  return player;
}

// ---------------------------------------------------------------- the club

void AddDoor(Node& club, BouncerGame& game) {
  auto& queue = *game.queue;
  Node& node = club.AddChild("Door");
  queue.door = &node.Add<BouncerDoor>();
  Node& closed = node.AddChild("Closed");
  closed.Add<engine::Drawing>(DrawDoor).order = Door;
  queue.door->doorClose = &closed;
  game.textMeshTable =
      &closed.AddChild("Table", Vector3(0, 28) * unit).Add<engine::Label>("", 44.f);
  game.textMeshTable->order = Door;
  queue.door->doorCollider = &node.Add<engine::SpaceBox>(Vector3(.6f, 5, 9));
  queue.door->openlight = &node.AddChild("Light");
  queue.door->openlight->Add<engine::Drawing>(DrawOpenLight).order = Door;
  queue.door->openlight->Switch(false);
  queue.door->audioDoorOpen = GetBouncerSounds().doorOpen;
  queue.door->audioDoorClose = GetBouncerSounds().doorClose;
}

void AddQueue(engine::Scene& scene, BouncerGame& game) {
  auto& queue = scene.AddChild("Queue").Add<BouncerQueue>();
  game.queue = &queue;
  queue.playerPrefab = BuildPlayer;
  queue.playerParent = &scene.AddChild("Guests");
  for (const Vector3 spot : {Vector3(-30, standing), {-212, standing, 9}, {-360, standing, 18}})
    queue.queuePosList.push_back(&scene.AddChild("Spot", spot * unit));
  // Beyond the edge at any shape of the screen.
  queue.spawnPlayerPoint = &scene.AddChild("Spawn", Vector3(-740, standing) * unit);
  queue.outPos = &scene.AddChild("Out", Vector3(-800, 60) * unit);
  for (Node* node : {queue.spawnPlayerPoint, queue.outPos})
    node->Add<TransformFitToScreen>().positionFit = TransformFitToScreen::X;
  queue.enterPos = &scene.AddChild("In", Vector3(entrance.x + 130, entrance.y + 65) * unit);
  queue.audioEnter = GetBouncerSounds().enter;
  queue.audioOut = GetBouncerSounds().out;

  Node& club = scene.AddChild("Club", Vector3(entrance) * unit);
  club.AddChild("Inside").Add<engine::Drawing>(DrawInside).order = Inside;
  club.AddChild("Igloo").Add<engine::Drawing>(DrawIgloo).order = Igloo;
  AddDoor(club, game);
}

void AddBillboard(engine::Scene& scene, BouncerGame& game) {
  Node& node = scene.AddChild("Billboard");
  game.billboard = &node.Add<BouncerBillboard>();
  const auto addSign = [&node](Vector3 at, Size size, float height, Color tube) -> engine::Label& {
    Node& sign = node.AddChild("Sign", at * unit);
    sign.Add<engine::Drawing>([=](Painter& paint) { DrawNeonSign(paint, size, tube); }).order =
        Signs;
    auto& text = sign.AddChild("Text").Add<Calculation>("", height, tube);
    text.maxWidth = size.width - 40;
    text.order = Signs;
    return text;
  };
  game.billboard->textTable = &addSign({0, 284}, {230, 112}, 88, palette::sun);
  game.billboard->textClub = &addSign({360, 100}, {206, 74}, 50, 0xFF8FD0_rgb);
  auto& flicker = game.billboard->textTable->node.Add<BouncerTextTableAnimation>();
  flicker.glow = palette::sun;
  flicker.dark = 0x7A5A5E_rgb;
}

/// Comes when the round was right, or when it was wrong.
struct Outcome : engine::Component {
  Outcome(BouncerGame& game, bool ifRight) : game(game), ifRight(ifRight) {}
  void Awake() override {
    node.scale = {};
    game.onFeedback.Add(this, [this](bool isRight) {
      if (isRight == ifRight)
        engine::Tween::Scale(node, 1, .3f).After(.3f).Eases(engine::Ease::OutBack);
    });
  }

 private:
  BouncerGame& game;
  const bool ifRight;
};

void AddOutcomes(engine::Scene& scene, BouncerGame& game) {
  AddDrawing(scene.root, "GuestList", {-326, 70}, Signs, [&game](Painter& paint) {
    DrawGuestList(paint, game.Target().multiplier, game.LastValue());
  }).node.Add<Outcome>(game, false);
  for (const auto [x, look] : {std::pair{-370.f, 1}, {-230, 3}, {150, 4}}) {
    Node& node = scene.AddChild("Dancer", Vector3(x, standing) * unit);
    AddPenguin(node, Penguin::Dancing, look).order = Guests;
    node.Add<Outcome>(game, true);
  }
}

// ---------------------------------------------------------------- the bouncer

engine::Animator& AddMammoth(Node& parent, const char* name) {
  auto& mammoth = parent.AddChild(name).Add<Mammoth>();
  mammoth.order = Guard;
  auto& animator = mammoth.node.Add<engine::Animator>();
  const auto add = [&](const char* trigger, Mammoth::Mood mood, float seconds, auto move) {
    animator.Add({.name = trigger,
                  .seconds = seconds,
                  .trigger = trigger,
                  .loops = true,
                  .pose = [&mammoth, mood, seconds, move](float time) {
                    mammoth.mood = mood;
                    move(mammoth, time, std::sin(time / seconds * 360 * engine::radian));
                  }});
  };
  add("idle", Mammoth::Calm, 3, [](Mammoth& to, float, float swing) {
    to.trunk = {10 * swing, 0};
  });
  add("win", Mammoth::Cool, .8f, [](Mammoth& to, float, float swing) {
    to.shades = 1;
    to.tilt = 6 * swing;
    to.trunk = {150 + 20 * swing, -250};
  });
  for (const float side : {1.f, -1.f})
    add(side > 0 ? "enter" : "out", Mammoth::Pushing, 9, [side](Mammoth& to, float time, float) {
      const float back = EaseOut(std::clamp((time - .3f) / .35f, 0.f, 1.f));
      const float push = side * EaseOut(std::min(1.f, time / .12f)) * (1 - back);
      to.trunk = {190 * push, -90 * std::abs(push)};
      to.tilt = 6 * push;
    });
  add("lose_enter", Mammoth::Shocked, .3f, [](Mammoth& to, float, float swing) {
    to.trunk = {70 + 4 * swing, -60};
  });
  add("lose_out", Mammoth::Sorry, 2, [](Mammoth& to, float, float swing) { to.tilt = 3 * swing; });
  return animator;
}

void AddBouncer(engine::Scene& scene, BouncerGame& game) {
  Node& node = scene.AddChild("Bouncer", Vector3(-20, -250) * unit);
  game.bouncer = &node.Add<Bouncer>();
  game.bouncer->idleAnimator = &AddMammoth(node, "Idle");
  game.bouncer->turnAnimator = &AddMammoth(node, "Turn");
  game.bouncer->loseAnimator = &AddMammoth(node, "Lose");
  Node& speech = node.AddChild("Speech", Vector3(206, 444) * unit);
  speech.Add<engine::Drawing>([](Painter& paint) { DrawSpeech(paint); }).order = Signs;
  game.bouncer->loseSpeech = &speech;
  game.bouncer->loseSpeechText = &speech.AddChild("Number").Add<engine::Label>("", 76.f);
  game.bouncer->loseSpeechText->order = Signs;
  game.bouncer->audioWin = GetBouncerSounds().win;
  game.bouncer->audioLoseEnter = GetBouncerSounds().loseEnter;
  game.bouncer->audioLoseOut = GetBouncerSounds().loseOut;
}

}  // namespace

void BuildBouncer(engine::Scene& scene) {
  RoundSet round(scene, DrawPolarNight, {.hasFormula = false});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetBouncerSounds().disco).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<BouncerGame>();
  AddQueue(scene, game);
  AddBouncer(scene, game);
  AddBillboard(scene, game);
  AddOutcomes(scene, game);
  auto& hint = scene.AddChild("Hint", Vector3(-30, standing + 100) * unit).Add<SwipeHint>();
  hint.game = &game;
  hint.order = Signs;
  round.Play(game);
}

}  // namespace minigames::bouncer
