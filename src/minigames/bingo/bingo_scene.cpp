// A bingo evening among things that are knitted.
#include "app/audio/audio_event_player.h"
#include "minigames/bingo/bingo_main.h"
#include "minigames/bingo/bingo_sounds.h"
#include "minigames/bingo/hands.h"
#include "minigames/bingo/living_room.h"
#include "minigames/bingo/table_setting.h"
#include "minigames/bingo/turtle.h"
#include "minigames/framework/round_set.h"

namespace minigames::bingo {
namespace {
using namespace app::look;
using engine::Canvas;
using engine::Node;
using engine::Widget;
using framework::RoundSet;

// ---------------------------------------------------------------- the room

struct FillsScreen : engine::Component {
  void Awake() override { LateUpdate(); }
  void LateUpdate() override { node.Need<Widget>().sizeDelta = Canvas::GetSize(); }
};

/// What is new is wiped over what is old, behind an edge that gleams.
SwipePicture& AddSwipe(Widget& over, std::string name, SwipePicture::DrawWhole draw,
                       Widget*& gradient) {
  auto& swipe = AddFilling(over.node, name).node.Add<SwipePicture>(name, draw, 0.f);
  gradient = &AddWidget(over.node, "Edge", {0, .5f}, {}, {});
  gradient->node.Add<engine::Drawing>([&swipe](Painter& paint) {
    if (swipe.fillAmount > 0 && swipe.fillAmount < 1) DrawGleam(paint, swipe.GetSize().height);
  });
  return swipe;
}

void AddRoom(RoundSet& round, BingoRoom& room) {
  Node& place = round.background.FindBelow<Place>()->node;
  place.scale = {1.06f, 1.06f, 1};  // it may shake
  room.roomRect = &place;
  Widget& walls = AddWidget(place, "Walls", {});
  walls.node.Add<FillsScreen>();
  room.mainSwipe = &AddSwipe(walls, "Palace", DrawPalace, room.gradientMain);
  Widget& statue = AddWidget(place, "Statue", {.5f, .5f}, {0, -36}, statueSize);
  AddDrawing(statue.node, "Cactus", {0, statueSize.height / -2}, [&room](Painter& paint) {
    if (room.statueSwipe->fillAmount < .5f) DrawCactus(paint);
  });
  room.statueSwipe = &AddSwipe(statue, "Champion", DrawStatue, room.gradientStatue);
}

// ---------------------------------------------------------------- the host

BingoTVBall& BuildBall(Node& parent) {
  const size_t index = parent.Children().size();
  Node& node = AddDrawing(parent, "Ball", {}, [index](Painter& paint) {
                 DrawBall(paint, index, ballSize);
               }).node;
  auto& ball = node.Add<BingoTVBall>();
  ball.ballText = &node.Add<engine::Label>("", 62.f);
  ball.ballText->maxWidth = ballSize * .66f;
  return ball;
}

void AddHost(Node& place, BingoValidator& validator, BingoRoom& room) {
  Node& host = place.AddChild("Host");
  auto& turtle = host.Add<Turtle>();
  validator.onValidated.Add(&turtle, &Turtle::React);
  const auto addShell = [&host](std::string name, SwipePicture::DrawWhole draw, float fill) {
    auto& shell = AddWidget(host, name, {.5f, .5f}, shellPlace, shellSize);
    return &shell.node.Add<SwipePicture>(name, draw, fill);
  };
  room.oldTV = addShell("OldTV", DrawOldShell, 1);
  room.fancyTV = addShell("FancyTV", DrawFancyShell, 0);
  host.AddChild("Screen", screenPlace).Add<Screen>();
  auto& presenter = host.Add<BingoTV>();
  presenter.host = &host;
  presenter.ballLayout = &host.AddChild("Balls", screenPlace);
  presenter.tVBallPrefab = BuildBall;
  validator.bingoTV = &presenter;
}

// ---------------------------------------------------------------- the cards

BingoNumber& BuildNumber(Node& parent) {
  Node& node = AddWidget(parent, "Number", CardSheet::cell).node;
  auto& number = node.Add<BingoNumber>();
  number.textValue = &node.Add<engine::Label>("", 30.f);
  number.textValue->isTouchable = true;
  number.radialCircle = &node.AddChild("Circle").Add<PenCircle>();
  return number;
}

BingoSelectedCross& BuildCross(Node& parent) {
  constexpr Size box{44, 44};
  Node& node = AddWidget(parent, "Cross", box).node;
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.RoundBox({0, 0}, {40, 40}, 11, {0xD9D0BC_rgb, 0xEDE6D6_rgb});
    paint.RoundBox({0, 1}, {34, 34}, 8, palette::white);
  });
  auto& cross = node.Add<BingoSelectedCross>();
  for (int i = 0; i < 2; i++) cross.crossLines[i] = &node.AddChild("Line").Add<PenStroke>(i > 0);
  return cross;
}

struct CardParts {
  Widget& rect;
  engine::Grid& numbers;
  BingoSelected& selected;
  engine::Label& text;  // says of which table it is
};

/// `middle` is where its paper lies, as its rectangle sees it.
CardParts AddBingoCard(Node& cards, std::string name, Vector2 position, Vector2 middle,
                       TableSetting& setting) {
  Widget& rect = AddWidget(cards, std::move(name), {.5f, .5f}, position, {});
  auto& sheet = rect.node.AddChild("Sheet", middle).Add<CardSheet>();
  auto& numbers = AddWidget(sheet.node, "Numbers", {}).node.Add<engine::Grid>();
  Widget& crosses = AddWidget(sheet.node, "Crosses", {CardSheet::crossesWidth, 0});
  crosses.node.Add<PanelPicture>(26);
  auto& column = crosses.node.Add<engine::Column>();
  column.gap = 3, column.before = 4, column.after = 10;
  Node& badge = AddWidget(crosses.node, "Table", {78, 78}).node;
  badge.Add<engine::Drawing>([](Painter& paint) { DrawBall(paint, 2, 76); });
  auto& text = badge.Add<engine::Label>("", 42.f);
  text.maxWidth = 50;
  auto& selected = crosses.node.Add<BingoSelected>();
  selected.selectedCrossPrefab = BuildCross;
  selected.selectedLayout = &crosses.node;
  sheet.numbers = &numbers;
  sheet.crosses = &crosses;
  setting.sheets.push_back(&sheet);
  return {rect, numbers, selected, text};
}

void AddCards(Node& cards, BingoMain& game, BingoValidator& validator, TableSetting& setting) {
  const auto childs = AddBingoCard(cards, "BingoCard", {}, {}, setting);
  auto& card = childs.rect.node.Add<BingoCard>();
  card.bingoNumberPrefab = BuildNumber;
  card.bingoSelected = game.bingoSelected = &childs.selected;
  card.numberLayout = &childs.numbers;
  card.touches = &childs.rect.node.Add<engine::Group>();
  game.bingoCard = &card;
  game.cardText = &childs.text;
  validator.bingoCard = &childs.rect;

  const auto copy = AddBingoCard(cards, "FeedbackCard", {0, -930}, {0, 130}, setting);
  auto& feedback = copy.rect.node.Add<BingoFeedBackCard>();
  feedback.bingoNumberPrefab = BuildNumber;
  feedback.bingoSelected = &copy.selected;
  feedback.numberLayout = &copy.numbers;
  game.feedbackCardText = &copy.text;
  validator.feedbackCard = &feedback;
  validator.feedbackCardRect = &copy.rect;
  validator.rightHand =
      &AddWidget(*copy.numbers.node.Parent(), "PointingHand", {.5f, .5f}, {200, -700}, {});
  validator.rightHand->node.Add<engine::Drawing>(DrawPointingHand);
}

}  // namespace

void BuildBingo(engine::Scene& scene) {
  RoundSet round(scene, DrawLivingRoom,
                 {.hasFormula = false, .task = {{1, 1}, {-118, -97}, 206}});  // the card asks
  const auto& sounds = GetBingoSounds();
  scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.ambiance).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<BingoMain>();
  game.selectFX = sounds.select;
  game.removeFX = sounds.remove;
  auto& validator = scene.AddChild("Validator").Add<BingoValidator>();
  game.bingoValidator = &validator;
  validator.winFX = sounds.win;
  validator.loseFX = sounds.lose;
  validator.numberAppearFX = sounds.numberAppear;
  round.applause.comesAtOnce = false;
  validator.onValidated.Add(&round.applause, &framework::Applause::Show);

  auto& room = scene.AddChild("Room").Add<BingoRoom>();
  validator.bingoRoom = &room;
  room.destroyPenFX = sounds.destroyPen;
  room.lossSprite = &lossSprite;
  AddRoom(round, room);

  Node& stage = AddCanvas(scene, "Stage", 0);
  auto& setting = stage.Add<TableSetting>();
  validator.onValidated.Add(&setting, &TableSetting::React);
  setting.host = &stage.AddChild("HostsPlace");
  AddHost(*setting.host, validator, room);
  Node& penHand = stage.AddChild("Neighbour");
  room.normalHand = &AddWidget(penHand, "PenHand", {});
  room.normalHand->node.Add<engine::Drawing>(DrawPenHand);
  setting.cards = &stage.AddChild("Cards");
  AddCards(*setting.cards, game, validator, setting);
  Node& angryHand = stage.AddChild("AngryNeighbour");
  room.angryHand = &AddWidget(angryHand, "AngryHand", {.5f, .5f}, {0, -1000}, {});
  room.angryHand->node.Add<engine::SpriteRenderer>(&angrySprite);
  room.inkParticles =
      &angryHand.AddChild("Ink", {0, 200}).Add<engine::ParticleEffect>(DrawInk, 1.6f);
  setting.penHand = &penHand;
  setting.angryHand = &angryHand;
  room.sparkleFX = &stage.AddChild("Sparkles").Add<engine::ParticleEffect>(DrawSparkles, 2.8f);
  setting.praise = &stage.AddChild("Praise", {0, 176}).Add<PraiseText>();
  setting.praise->text = engine::LocalizedText{"Bingo", "Right"}.Text();
  setting.praise->node.scale = {0, 0, 1};
  round.Play(game);
}

}  // namespace minigames::bingo
