// A cabin below deck: a crab holds its cards and the last biscuit, the crew watches, and the child
// sits on this side of the table.
#include "app/audio/audio_event_player.h"
#include "app/look/critters.h"
#include "engine/tween.h"
#include "minigames/framework/round_set.h"
#include "minigames/poker/cabin.h"
#include "minigames/poker/poker_game.h"
#include "minigames/poker/poker_sounds.h"
#include "minigames/poker/test_assistant.h"

namespace minigames::poker {
namespace {
using namespace app::look;
using framework::RoundSet;
using namespace palette;
using engine::Ease;
using engine::Eased;
using engine::Mix;
using engine::Node;
using engine::Vector3;

/// A point of the screen, from the middle of its upper edge, as a canvas counts.
constexpr Vector2 FromTop(float x, float y) { return {x, engine::Canvas::height / 2 - y}; }

// ---------------------------------------------------------------- cards

/// Whether it is another number upside down.
bool CanBeMistaken(const std::string& number) {
  if (number.find_first_not_of("01689") != std::string::npos) return false;
  std::string turned;
  for (char digit : number) turned.insert(0, 1, digit == '6' ? '9' : digit == '9' ? '6' : digit);
  return turned != number && turned.front() != '0';
}

engine::Label& AddNumber(Node& face, Vector2 at, float height, float degrees = 0) {
  Node& node = face.AddChild("Number", at);
  node.rotation = engine::Quaternion::Euler(0, 0, degrees);
  return node.Add<engine::Label>("", height);
}

/// Shows its back up to the middle of its turn.
void Turn(Node& body, float part) {
  body.scale.x = std::abs(std::cos(part * 180 * engine::radian));
  body.FindChild("Face")->Switch(part >= .5f);
  body.FindChild("Back")->Switch(part < .5f);
}

Card& BuildCard(Node& parent, Fill border, bool isPlayers) {
  Node& node = parent.AddChild("Card");
  auto& card = node.Add<Card>();
  card.canvas = &node.Add<engine::Group>();
  card.collider = &node.Add<engine::TouchArea>();
  card.collider->size = cardSize;
  card.collider->SetEnabled(isPlayers);

  Node& body = node.AddChild("Body");
  Node& face = body.AddChild("Face");
  Node& back = body.AddChild("Back");
  back.Add<engine::Drawing>([](Painter& paint) {
    paint.Figure("card back", {104, 140}, [&] { DrawCardBack(paint); });
  });
  face.Add<engine::Drawing>([border, &card](Painter& paint) {
    paint.Figure("card " + std::to_string(border.bottom.red), {104, 140},
                 [&] { DrawCardFace(paint, border); });
    if (CanBeMistaken(card.cardText->text)) paint.RoundBox({-4, 27}, {34, 5}, 2.5f, ink);
  });
  card.cardText = &AddNumber(face, {0, 3}, 56);
  card.cardText->maxWidth = cardSize.width - 14;
  card.cardMiniText = &AddNumber(face, {-22, 40}, 24);
  card.cardMiniText2 = &AddNumber(face, {22, -40}, 24, 180);
  for (auto* index : {card.cardMiniText, card.cardMiniText2}) index->color = border.rim;

  card.animator = &node.Add<engine::Animator>();
  const auto add = [&](const char* name, float from, float to) {
    card.animator->Add(
        {.name = name, .seconds = .22f, .trigger = name, .pose = [&body, from, to](float time) {
           const float part = time / .22f;
           body.position.y = 26 * Hop(part);
           Turn(body, Mix(from, to, part));
         }});
  };
  const float start = isPlayers ? 1 : 0;
  card.animator->Add({.name = "Held", .pose = [&body, start](float) { Turn(body, start); }});
  add("Play", start, 1);
  add("HiddenPlay", 0, 0);
  add("Reveal", 0, 1);
  Turn(body, start);

  card.selectCard = GetPokerSounds().selectCard;
  card.playCard = GetPokerSounds().playCard;
  return card;
}

Card& BuildPlayersCard(Node& parent) {
  const Coat& coat = CoatOf(Flop);
  return BuildCard(parent, {coat.body, coat.body, coat.rim, 4}, true);
}

Card& BuildOpponentsCard(Node& parent) {
  return BuildCard(parent, {0x4F9BF0_rgb, 0x4F9BF0_rgb, 0x2C62BE_rgb, 4}, false);
}

Card& BuildCardZero(Node& parent) {
  Card& card = BuildCard(parent, {sun, sun, 0xB9761F_rgb, 4}, true);
  card.EnableCollider(false);
  card.cardText->text = card.cardMiniText->text = card.cardMiniText2->text = "0";
  return card;
}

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

void AddCrew(Node& cabin, PokerFeedback& feedback) {
  feedback.crewmates = &cabin.AddChild("Crew");
  const float width = engine::Canvas::GetSize().width;
  const struct {
    int value;
    float place;  // in widths of the screen, from the middle
  } crew[] = {{Moss, -.43f}, {Oona, -.3f}, {Bram, .3f}, {Wick, .43f}};
  for (auto [value, place] : crew) {
    const float x = width * place;
    Node& mate = feedback.crewmates->AddChild("Mate", FromTop(x, TableEdge(width, x) - 38));
    Node& body = mate.AddChild("Body");
    body.scale = {1.25f, 1.25f, 1};
    const Face face = place < 0 ? Face::Right : Face::Left;
    body.Add<engine::Drawing>([=](Painter& paint) { CritterFigure(paint, value, face); });
    mate.Add<engine::Animator>().Add(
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
       .moves = {{position, {{0, {0, 112}}, {.25f, {-190, 54}}}},
                 {scale, {{.95f, {1, 1, 1}}, {1.1f, {0, 0, 1}}}}},
       .pose = [&biscuit](float time) { biscuit.bites = std::clamp(int(time * 4), 0, 3); }});
  feedback.biscuitAnimator->Add(
      {.name = "Lost",  // to the child
       .seconds = .7f,
       .trigger = "Win",
       .moves = {{position, {{0, {0, 112}}, {.7f, {-190, -560}, Ease::InBack}}},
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

/// Keeps what lies on the table clear of the timer, and in the end of the notice or the praise.
class TableSetting : public engine::Component {
 public:
  PokerGame* game = nullptr;
  Node *line = nullptr, *hand = nullptr, *paws = nullptr;
  PraiseText* praise = nullptr;
  Crab* crab = nullptr;

  void Awake() override { game->onFeedback.Add(this, &TableSetting::OnFeedback); }
  void Start() override {
    crab->onHat = engine::Format("x{0}", game->Target().multiplier);
    LateUpdate();
  }
  void LateUpdate() override {
    const float width = engine::Canvas::GetSize().width;
    const float cards = Length(game->playerHand.size(), game->distanceBetweenCards);
    const float handSize = std::min(1.5f, RoomBesideTimer() / cards);
    const float middle = MiddleBesideTimer(cards * handSize);
    Put(*hand, FromTop(middle, 604 + 160 * cleared), handSize);
    Put(*paws, FromTop(middle, 706), 1);
    Put(praise->node, FromTop(middle, 590), praiseSize);

    const float places = Length(game->Places(), Card::distanceOnLine);
    const float size = std::clamp((width - 340) / places, std::min(width / places, 1.1f), 1.25f);
    const Vector2 at = FromTop(0, std::clamp(372 + (width - 960) * .1f, 372.f, 402.f));
    const float readSize = std::min(size, RoomBesideTimer() / places);
    const Vector2 readAt = FromTop(MiddleBesideTimer(places * readSize), 500);
    Put(*line, Mix(at, readAt, lowered), Mix(size, readSize, lowered));
  }

 private:
  static constexpr float timer = 206;
  static float Length(size_t cards, float distance) {
    return distance * (cards - 1.f) + cardSize.width + 20;
  }
  static float RoomBesideTimer() { return engine::Canvas::GetSize().width - timer - 20; }
  /// As near to the middle of the screen as it can be.
  static float MiddleBesideTimer(float length) {
    return std::min(0.f, engine::Canvas::GetSize().width / 2 - timer - length / 2);
  }
  static void Put(Node& node, Vector2 at, float size) {
    node.position = at;
    node.scale = {size, size, 1};
  }
  void OnFeedback(bool isRight) {
    using engine::Tween;
    praise->text = engine::LocalizedText{"MiniGames", isRight ? "Right" : "Wrong"}.Text();
    praise->rim = isRight ? deepLeaf : leaveButton.lip;
    Tween::Value(*this, cleared, 1, .4f).After(.6f);
    Tween::Value(*this, praiseSize, 1, .4f).Eases(Ease::OutBack).After(.6f);
    if (isRight) return;
    Tween::Value(*this, praiseSize, 0, .2f).After(1.5f);
    Tween::Value(*this, lowered, 1, .4f).After(1.5f);
  }

  // From 0 to 1 as the round ends:
  float cleared = 0;  // the child's cards sink,
  float praiseSize = 0;
  float lowered = 0;  // and the line makes room for the notice
};

void AddTable(engine::Scene& scene, PokerGame& game, TableSetting& setting) {
  Node& table = AddCanvas(scene, "Table", 0);
  Node& places = table.AddChild("Line");
  places.Add<engine::Group>();
  places.Add<Line>().game = &game;
  game.board = &places.AddChild("Board");
  game.cardZero = &BuildCardZero(*game.board);

  game.playerHandContainer = &table.AddChild("Hand");
  game.playerHandContainer->Add<engine::Group>();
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
  RoundSet round(scene, DrawCabin, {.hasFormula = false});  // the cards ask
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
  feedback.backgroundBiscuitRain =
      &cabin.AddChild("BiscuitRain")
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) { DrawBiscuitRain(paint, seconds, true); }, 4.f);
  AddCrew(cabin, feedback);
  setting.crab = &AddCrab(cabin, game);
  AddTable(scene, game, setting);
  round.Play(game);
}

}  // namespace minigames::poker
