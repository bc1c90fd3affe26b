#include "minigames/poker/card_prefabs.h"

#include "app/look/critters.h"
#include "minigames/poker/cabin.h"
#include "minigames/poker/poker_sounds.h"

namespace minigames::poker {
using namespace app::look;
using namespace palette;
using engine::Mix;
using engine::Node;

namespace {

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

void Animate(engine::Animator& animator, Node& card, Node& body, bool isPlayers) {
  const float start = isPlayers ? 1 : 0;
  Turn(body, start);
  animator.Add({.name = "Held", .seconds = 4, .loops = true, .pose = [=, &card, &body](float time) {
                  Turn(body, start);
                  // A wave goes through the child's hand: take one!
                  const float part = (time - 2.6f - .1f * card.SiblingIndex()) / .3f;
                  body.position.y = isPlayers ? 12 * Hop(std::clamp(part, 0.f, 1.f)) : 0;
                }});
  const auto add = [&](const char* name, float from, float to) {
    constexpr float seconds = .22f;
    animator.Add(
        {.name = name, .seconds = seconds, .trigger = name, .pose = [=, &body](float time) {
           body.position.y = 26 * Hop(time / seconds);
           Turn(body, Mix(from, to, time / seconds));
         }});
  };
  add("Play", start, 1);
  add("HiddenPlay", 0, 0);
  add("Reveal", 0, 1);
}

struct Deck {
  const char* name;
  Fill border;
  bool isPlayers;
};

Card& BuildCard(Node& parent, const Deck& deck) {
  Node& node = parent.AddChild("Card");
  auto& card = node.Add<Card>();
  card.canvas = &node.Add<engine::Group>();
  card.collider = &node.Add<engine::TouchArea>();
  card.collider->size = cardSize;
  card.collider->SetEnabled(deck.isPlayers);

  Node& body = node.AddChild("Body");
  Node& face = body.AddChild("Face");
  Node& back = body.AddChild("Back");
  back.Add<engine::Drawing>([](Painter& paint) {
    paint.Figure("card back", {104, 140}, [&] { DrawCardBack(paint); });
  });
  face.Add<engine::Drawing>([deck, &card](Painter& paint) {
    paint.Figure(deck.name, {104, 140}, [&] { DrawCardFace(paint, deck.border); });
    if (CanBeMistaken(card.cardText->text)) paint.RoundBox({-4, 27}, {34, 5}, 2.5f, ink);
  });
  card.cardText = &AddNumber(face, {0, 3}, 56);
  card.cardText->maxWidth = cardSize.width - 14;
  card.cardMiniText = &AddNumber(face, {-22, 40}, 24);
  card.cardMiniText2 = &AddNumber(face, {22, -40}, 24, 180);
  for (auto* index : {card.cardMiniText, card.cardMiniText2}) index->color = deck.border.rim;

  card.animator = &node.Add<engine::Animator>();
  Animate(*card.animator, node, body, deck.isPlayers);

  card.selectCard = GetPokerSounds().selectCard;
  card.playCard = GetPokerSounds().playCard;
  return card;
}

}  // namespace

Card& BuildPlayersCard(Node& parent) {
  const Coat& coat = CoatOf(Flop);
  return BuildCard(parent, {"child's card", {coat.body, coat.body, coat.rim, 4}, true});
}

Card& BuildOpponentsCard(Node& parent) {
  return BuildCard(parent, {"crab's card", {shell, shell, shellRim, 4}, false});
}

Card& BuildCardZero(Node& parent) {
  Card& card = BuildCard(parent, {"first card", {sun, sun, 0xB9761F_rgb, 4}, true});
  card.EnableCollider(false);
  card.animator->SetEnabled(false);  // it lies
  card.cardText->text = card.cardMiniText->text = card.cardMiniText2->text = "0";
  return card;
}

}  // namespace minigames::poker
