// A cabin below deck: a crab holds its cards and the last biscuit, the crew watches, and the child
// sits on this side of the table.
#include "app/audio/audio_event_player.h"
#include "app/look/critters.h"
#include "engine/tween.h"
#include "minigames/framework/round_set.h"
#include "minigames/poker/card_prefabs.h"
#include "minigames/poker/poker_sounds.h"
#include "minigames/poker/table_setting.h"
#include "minigames/poker/test_assistant.h"

namespace minigames::poker {
namespace {
using namespace app::look;
using framework::RoundSet;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Vector3;

/// Where cards will lie, and which place is the child's now.
struct Line : engine::Picture {
  const PokerGame* game = nullptr;
  void Draw(Painter& paint) override {
    const int places = game->Places(), next = game->IsChildsTurn() ? game->NextPlace() : 0;
    for (int place = 2; place <= places; place++) {
      const Vector2 at{Card::PlaceOnLine(place, places), 0};
      if (place != next) {
        paint.RoundBox(at, cardSize * .86f, 14, (0x14603F_rgb).Faded(.22f));
        continue;
      }
      const float pulse = .5f + .5f * std::sin(float(engine::loop.time) * 5);
      paint.RoundBox(at, cardSize * (1.02f + .05f * pulse), 18, (0xFFF1A8_rgb).Faded(.95f));
      paint.RoundBox(at, cardSize * .9f, 12, 0x2F9D70_rgb);
      paint.Text("?", at, 66, 0xFFF1A8_rgb);
    }
  }
};

// ---------------------------------------------------------------- the cabin

/// Looks at the table, and feels with the child.
struct Mate : engine::Picture {
  int value = Pip;
  Face face = Face::Ahead;
  engine::Inject<framework::MultiplicationActivityController> game;
  void Awake() override {
    game->onFeedback.Add(this, [this](bool isRight) { face = isRight ? Face::Joy : Face::Oops; });
  }
  void Draw(Painter& paint) override { CritterFigure(paint, value, face); }
};

void AddCrew(Node& cabin, PokerFeedback& feedback) {
  feedback.crewmates = &cabin.AddChild("Crew");
  const float width = engine::Canvas::GetSize().width;
  const struct {
    int value;
    float place;  // in widths of the screen, from the middle
  } crew[] = {{Moss, -.43f}, {Oona, -.3f}, {Bram, .3f}, {Wick, .43f}};
  for (auto [value, place] : crew) {
    const float x = width * place;
    Node& seat = feedback.crewmates->AddChild("Seat", FromTop(x, TableEdge(width, x) - 38));
    Node& body = seat.AddChild("Body");
    body.scale = {1.25f, 1.25f, 1};
    auto& picture = body.Add<Mate>();
    picture.value = value;
    picture.face = place < 0 ? Face::Right : Face::Left;
    seat.Add<engine::Animator>().Add(
        {.name = "Watching", .seconds = 1.2f, .loops = true, .pose = [&body](float time) {
           body.position.y = 12 * Hop(time / 1.2f);
           body.scale.y = 1.25f - .06f * std::cos(time / 1.2f * 360 * engine::radian);
         }});
  }
}

/// The prize. It hangs on the crab's claw.
struct Biscuit : engine::Picture {
  int bites = 0;
  void Draw(Painter& paint) override {
    paint.Figure("biscuit " + std::to_string(bites), {96, 100}, [&] { DrawBiscuit(paint, bites); });
  }
};

void AddBiscuit(Node& claw, PokerFeedback& feedback) {
  auto& biscuit = claw.AddChild("Biscuit", {0, 112}).Add<Biscuit>();
  feedback.biscuitAnimator = &biscuit.node.Add<engine::Animator>();
  auto &position = biscuit.node.position, &scale = biscuit.node.scale;
  feedback.biscuitAnimator->Add({.name = "Held"});
  feedback.biscuitAnimator->Add(
      {.name = "Eaten",
       .seconds = 1.1f,
       .trigger = "Lose",
       .moves = {{position, {{0, {0, 112}}, {.25f, {-174, 68}}}},
                 {scale, {{.95f, {1, 1, 1}}, {1.1f, {0, 0, 1}}}}},
       .pose = [&biscuit](float time) { biscuit.bites = std::clamp(int(time * 4), 0, 3); }});
  feedback.biscuitAnimator->Add(
      {.name = "Lost",  // to the child
       .seconds = .7f,
       .trigger = "Win",
       .moves = {{position, {{0, {0, 112}}, {.7f, {-174, -560}, Ease::InBack}}},
                 {scale, {{0, {1, 1, 1}}, {.7f, {2, 2, 1}}}}}});
}

void AnimateCrab(Crab& crab, Node& claw, engine::ParticleEffect& secretCards,
                 engine::Animator& animator) {
  const auto wave = [&claw](float degrees) {
    claw.rotation = engine::Quaternion::Euler(0, 0, degrees);
  };
  const Vector3 rest = crab.node.position;
  animator.Add(
      {.name = "Waiting", .seconds = 5, .loops = true, .pose = [=, &crab](float time) {
         crab.look = time < 2 ? Vector2{0, 8} : time < 3.4f ? Vector2{-8, 4} : Vector2{7, 2};
         wave(5 * std::sin(time * 72 * engine::radian));
       }});
  animator.Add({.name = "Eating",
                .seconds = .3f,
                .trigger = "Lose",
                .loops = true,
                .pose = [=, &crab](float time) {
                  crab.mood = Crab::Glad;
                  crab.node.position = rest + Vector3(0, 8 * Hop(time / .3f));
                  wave(0);
                }});
  // His hat opens like a lid, and everybody sees what he had under it.
  animator.Add({.name = "Caught",
                .seconds = 3,
                .trigger = "Win",
                .pose =
                    [=, &crab](float time) {
                      crab.mood = Crab::Caught;
                      crab.look = {3 * std::sin(time * 30), 0};
                      crab.hat = 25 * Eased(Ease::OutBack, std::min(1.f, time * 3));
                      wave(14 * std::sin(time * 16));
                    },
                .events = {{0, [&secretCards] { secretCards.Play(); }}}});
}

Crab& AddCrab(Node& cabin, PokerGame& game) {
  PokerFeedback& feedback = *game.feedback;
  auto& crab = cabin.AddChild("Crab", FromTop(0, 205)).Add<Crab>();
  AddDrawing(cabin, "TableEdge", {}, [](Painter& paint) {
    constexpr float top = 280, height = 180;
    const float width = engine::Canvas::GetSize().width;
    auto corner = paint.Place({width / -2, top - engine::Canvas::height / 2});
    paint.Cached("card table's edge", {width, height}, [&] {
      auto screen = paint.Place({0, -top});
      DrawTableEdge(paint, width);
    });
  });
  const auto addClaw = [&](float side) -> Node& {
    return AddDrawing(cabin, "Claw", FromTop(side * 174, 290),
                      [side](Painter& paint) { DrawClaw(paint, side); })
        .node;
  };
  addClaw(-1);
  game.opponentHandContainer = &cabin.AddChild("OpponentHand", FromTop(-174, 216));
  game.opponentHandContainer->scale = {.62f, .62f, 1};
  Node& claw = addClaw(1);
  claw.Find<engine::Drawing>()->order = 1;  // before the biscuit that it holds
  AddBiscuit(claw, feedback);
  auto& secretCards = cabin.AddChild("SecretCards", FromTop(0, 100))
                          .Add<engine::ParticleEffect>(DrawSecretCards, 2.5f);
  feedback.opponentAnimator = &crab.node.Add<engine::Animator>();
  AnimateCrab(crab, claw, secretCards, *feedback.opponentAnimator);
  return crab;
}

// ---------------------------------------------------------------- this side of the table

/// They hold the child's cards. The node stands in the middle between them.
engine::Animator& AddPaws(Node& paws) {
  auto& animator = paws.Add<engine::Animator>();
  std::vector<Node*> both;
  for (float side : {-1.f, 1.f})
    both.push_back(
        &AddDrawing(paws, "Paw", {}, [side](Painter& paint) { DrawPaw(paint, side); }).node);
  const auto put = [both](float apart, float up, float degrees) {
    for (float side : {-1.f, 1.f}) {
      Node& paw = *both[side > 0];
      paw.position = {side * apart, up};
      paw.rotation = engine::Quaternion::Euler(0, 0, side * degrees);
    }
  };
  animator.Add({.name = "Holding", .pose = [=](float) { put(84, 0, 0); }});
  animator.Add({.name = "Cheering", .seconds = 4, .trigger = "Win", .pose = [=](float time) {
                  const float rise = Eased(Ease::OutBack, std::min(1.f, time * 3));
                  put(84 + 190 * rise, 110 * rise + 14 * std::sin(time * 14),
                      6 * std::sin(time * 14));
                }});
  animator.Add({.name = "Sinking", .seconds = .5f, .trigger = "Lose", .pose = [=](float time) {
                  put(84, -120 * EaseOut(time / .5f), 0);
                }});
  return animator;
}

void AddTable(engine::Scene& scene, PokerGame& game, TableSetting& setting) {
  Node& table = AddCanvas(scene, "Table", 0);
  game.playerHandContainer = &table.AddChild("Hand");
  game.playerHandContainer->Add<engine::Group>();
  Node& places = table.AddChild("Line");
  places.Add<engine::Group>();
  places.Add<Line>().game = &game;
  game.board = &places.AddChild("Board");
  game.cardZero = &BuildCardZero(*game.board);
  game.cardPrefab = BuildPlayersCard;
  game.opponentCardPrefab = BuildOpponentsCard;

  Node& paws = table.AddChild("Paws");
  game.feedback->playerAnimator = &AddPaws(paws);
  game.feedback->biscuitRain =
      &table.AddChild("BiscuitRain")
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) { DrawBiscuitRain(paint, seconds, false); }, 4.f);
  setting.praise = &table.AddChild("Praise").Add<PraiseText>();

  setting.game = &game;
  setting.line = &places;
  setting.hand = game.playerHandContainer;
  setting.paws = &paws;
}

}  // namespace

void BuildPoker(engine::Scene& scene) {
  RoundSet round(scene, DrawCabin,
                 {.hasFormula = false, .task = {.position = {0, -34}}});  // the cards ask
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetPokerSounds().shanty).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<PokerGame>();
  game.node.Add<PokerTestAssistant>().game = &game;
  game.handCircleRay = 1400;  // a flat fan: its numbers stand nearly upright
  auto& feedback = scene.AddChild("Feedback").Add<PokerFeedback>();
  game.feedback = &feedback;
  feedback.loseFX = GetPokerSounds().lose;
  feedback.victoryFX = GetPokerSounds().victory;

  auto& setting = scene.AddChild("TableSetting").Add<TableSetting>();
  Node& cabin = round.background;
  AddCrew(cabin, feedback);
  setting.crab = &AddCrab(cabin, game);
  feedback.backgroundBiscuitRain =
      &cabin.AddChild("BiscuitRain")
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) { DrawBiscuitRain(paint, seconds, true); }, 4.f);
  AddTable(scene, game, setting);
  round.Play(game);
}

}  // namespace minigames::poker
