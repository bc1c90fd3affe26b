// A toy railway on a blanket: the train brings people to a station that swallows them.
#include "minigames/framework/keypad/keypad.h"
#include "minigames/framework/round_set.h"
#include "minigames/train/quilt.h"
#include "minigames/train/toys.h"
#include "minigames/train/train_game.h"
#include "minigames/train/train_sounds.h"

namespace minigames::train {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Widget;

constexpr float platform = -186;             // where people stand, from the middle of the screen
constexpr Size block{520, 290};              // what they may fill
constexpr int peopleLayer = 1;               // they don't push each other
constexpr Size reach{wagonSize.width, 520};  // of whatever rolls, upwards: nobody stands too high

// ---------------------------------------------------------------- the station

TrainPeople& BuildPerson(Node& parent, int group) {
  Node& node = parent.AddChild("Person");
  auto& person = node.Add<TrainPeople>();
  node.Add<engine::Body>(engine::BodyKind::Kinematic);
  node.Add<engine::Collider>(Size{50, 100}, Vector2{0, 55});
  const auto show = [&](std::string name, DollMood mood) {
    return &node.AddChild(std::move(name), {0, dollSize.height / 2})
                .Add<engine::SpriteRenderer>(&Doll(group, mood));
  };
  person.imageDefault = show("Default", DollMood::Waiting);
  person.spriteDefault = &Doll(group, DollMood::Waiting);
  person.spriteLightUp = &Doll(group, DollMood::Counted);
  person.spriteFallen = &Doll(group, DollMood::Fallen);
  person.imageRaiseHand = show("RaiseHand", DollMood::Cheering);
  person.imageRaiseHand->node.Switch(false);
  person.fxSuccess =
      &node.AddChild("Sparks", {0, 60})
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) {
                 const float far = 70 * EaseOut(seconds * 2);
                 Sparks(paint, 5, far, far, 14 * (1 - seconds * 2), {palette::sun, palette::white});
               },
               .5f);
  return person;
}

void AddPeople(Node& station, TrainGame& game) {
  Node& node = station.AddChild("People");
  node.layer = peopleLayer;
  node.Home().Physics().IgnoreLayers(peopleLayer, peopleLayer);
  auto& all = node.Add<TrainStationPeoples>();
  all.people = BuildPerson;
  all.peoplesParent = &node.AddChild("All");
  all.maxSize = block;
  all.rowHeight = 120;
  all.eachColumnSpacing = 68;
  all.oneColumnSpacing = {34, 34};
  all.audioCountPeople = GetTrainSounds().countPeople;

  Node& count = node.AddChild("Count");
  all.textCount = &count.Add<StationTextCount>();
  count.Add<engine::Body>(engine::BodyKind::Kinematic);
  count.Add<engine::Collider>(Size{150, 90});
  count.Add<engine::Drawing>([](Painter& paint) { Panel(paint, {168, 96}, 30); });
  count.AddChild("Number").Add<engine::Label>("", 84.f);
  game.stationPeoples = game.station->stationPeoples = &all;
}

/// It watches the train. Once it has flown away, nobody gets in any more.
void AddLid(Node& station, Node& hall, Node& door, TrainGame& game) {
  Node& node = station.AddChild("Lid");
  auto& lid = node.Add<StationLid>();
  auto& animator = node.Add<engine::Animator>();
  game.station->animator = &animator;
  animator.Add(
      {.name = "Closed", .seconds = 4, .loops = true, .pose = [&lid, &game](float time) {
         const float x = game.train->node.IsOn() ? game.train->node.position.x : 0;
         lid.look = {std::clamp(x / 30, -14.f, 14.f), game.train->node.IsOn() ? 10.f : 4.f};
         lid.blinks = std::fmod(time, 2.7f) > 2.55f;
       }});
  animator.Add(
      {.name = "Off",
       .seconds = .9f,
       .trigger = "result",
       .moves = {{node.scale, {{0, {1, 1, 1}}, {.16f, {1.08f, .84f, 1}}, {.3f, {.94f, 1.1f, 1}}}},
                 {node.position, {{.16f, {0, 0}}, {.9f, {60, 760}, engine::Ease::InQuad}}},
                 {lid.fright, {{0, 0}, {.2f, 1}}},
                 {lid.look, {{0, {0, 4}}, {.2f, {0, 8}}}}},
       .pose =
           [&node](float time) {
             node.rotation = engine::Quaternion::Euler(0, 0, -14 * std::max(0.f, time - .16f));
           },
       .events = {{0, [&hall] { hall.Switch(true); }}, {.9f, [&node, &door] {
                                                          node.Switch(false);
                                                          door.Switch(false);
                                                        }}}});
}

/// Beside the station, not in it: that swells with each wagon, and would meet it twice.
Node& AddDoor(Node& railway, TrainGame& game) {
  Node& door = railway.AddChild("Door", {0, platform + 44});
  // Wagons come to it with their front, and shall stand before it.
  door.Add<engine::Collider>(Size{10, 60}, Vector2{wagonSize.width / 2, 0}).isTrigger = true;
  door.Add<TrainStationCollider>().station = game.station;
  return door;
}

/// Above the station hangs what is known so far: so many on each wagon, and so many wagons.
struct Board : engine::Picture {
  const TrainGame* game = nullptr;
  bool isCounted = false;  // all of them

  void Awake() override {
    game->station->onResultFeedbackComplete.Add(this, [this] { isCounted = true; });
  }
  void Draw(Painter& paint) override {
    const auto fact = game->Target();
    DrawBoard(paint, fact.multiplier, isCounted ? std::to_string(fact.Product()) : "");
  }
};

void AddBoard(Node& panels, TrainGame& game) {
  Node& board = AddWidget(panels, "Board", {.5f, 1}, {0, -76}, {}).node;
  board.Add<Board>().game = &game;
  game.station->textWagonCount =
      &board.AddChild("Wagons", wagonsOnBoard).Add<engine::Label>("", 84.f);
}

// ---------------------------------------------------------------- the train

TrainWagon& BuildWagon(Node& root) {
  const int coat = int(root.Children().size()) - 1;  // the locomotive is there already
  Node& node = root.AddChild("Wagon");
  auto& wagon = node.Add<TrainWagon>();
  node.Add<TrainWagonAnimation>();
  node.Add<engine::Collider>(reach, Vector2{0, reach.height / 2}).isTrigger = true;
  constexpr float floor = 97;
  wagon.gridSize = {168, 80};
  wagon.upperDeck = &node.AddChild("UpperDeck", {0, floor + wagon.gridSize.height / 2});
  wagon.upperDeck->Add<engine::Drawing>([coat](Painter& paint) { DrawDeck(paint, coat); });
  wagon.childGrid = &node.AddChild("Riders", {0, floor});
  wagon.childPrefab = [coat](Node& floor) -> Node& {
    Node& rider = floor.AddChild("Rider");
    Node& doll = rider.AddChild("Doll", {0, dollSize.height / dollSize.width / 2});
    doll.scale = engine::Vector3(1, 1, 1) / dollSize.width;
    doll.Add<engine::SpriteRenderer>(&Doll(coat, DollMood::Waiting));
    return rider;
  };
  node.AddChild("Body").Add<engine::Drawing>(
      [coat, &train = *root.FindAbove<AITrain>()](Painter& paint) {
        paint.RoundBox({88, -38}, {24, 10}, 5, 0x4A5AA8_rgb);  // its hook
        DrawWagon(paint, coat, train.Way());
      });
  wagon.textTable = &node.AddChild("Table", {0, 69}).Add<engine::Label>("", 56.f);
  return wagon;
}

void AddTrain(Node& railway, TrainGame& game) {
  Node& node = AddWidget(railway, "Train", {0, .5f}, {-locomotiveSize.width / 2, rail}, {}).node;
  auto& train = node.Add<AITrain>();
  game.train = &train;
  train.wagonPrefab = BuildWagon;
  train.root = &node.AddChild("Root");
  Node& locomotive = AddWidget(*train.root, "Locomotive", locomotiveSize).node;
  train.locoRectTransform = locomotive.Find<Widget>();
  locomotive.Add<TrainWagonAnimation>();
  // The wind goes before it: at full speed it gets far between two steps of physics.
  locomotive
      .Add<engine::Collider>(Size{reach.width * 2, reach.height},
                             Vector2{reach.width / 2, reach.height / 2})
      .isTrigger = true;
  locomotive.AddChild("Steam", {46, 176}).Add<engine::ParticleEffect>(DrawSteam, 0.f, true).Play();
  locomotive.Add<engine::Drawing>(
      [&train](Painter& paint) { DrawLocomotive(paint, train.Way(), train.IsRushing()); });
  node.Switch(false);
}

/// Whoever is thrown off stays on the screen.
void AddBounds(Node& railway) {
  AddWidget(railway, "Floor", {.5f, .5f}, {0, rail - 56}, {})
      .node.Add<engine::Collider>(Size{3000, 100});
  for (float side : {0.f, 1.f})
    AddWidget(railway, "Wall", {side, .5f}, {100 * (side - .5f), 0}, {})
        .node.Add<engine::Collider>(Size{100, 6000})
        .bounce = .6f;
}

// ---------------------------------------------------------------- the answer

/// The pad is held up to the child at its full size, and lies beside the station afterwards.
void AddHandCounter(engine::Scene& scene, TrainGame& game) {
  constexpr float putDown = .44f;
  scene.container.Install<NumericalInputInstaller>();
  Node& area = AddKeypadArea(scene, RoundSet::inFront - 1);
  Node& result = AddWidget(area, "ResultPoint", {0, 0}, {108, 130}, {}).node;
  Node& hand = AddWidget(area, "Hand", {.5f, 0}, {}, {}).node;
  hand.scale = {putDown, putDown, 1};
  auto& pad = AddKeypad<NumericalTextInputUInt>(hand, "Answer", KeypadPlace::Free);
  pad.maxDigit = 3;

  auto& opening = pad.node.Add<HandCounterOpenAnimation>();
  opening.root = pad.root->Find<Widget>();
  opening.defaultScale = {1 / putDown, 1 / putDown, 1};
  opening.startYPos = -300 / putDown;
  opening.targetYPos = 286 / putDown;
  opening.resultPoint = &result;
  const auto hold = [&pad](void (*draw)(Painter&, Size)) -> Node& {
    return AddFilling(*pad.root, "Hands").node.Add<engine::Drawing>(draw).node;
  };
  hold(DrawSleeves).SetSiblingIndex(0);
  hold(DrawThumbs);
  game.handCounterAnimation = &scene.AddChild("HandCounter").Add<HandCounterAnimation>();
  game.handCounterAnimation->target = pad.root;
}

}  // namespace

void BuildTrain(engine::Scene& scene) {
  RoundSet round(scene, DrawQuilt, {.hasFormula = false, .fact = {}});  // the board asks
  scene.Physics().gravity = {0, -30};
  const auto& sounds = GetTrainSounds();
  auto& game = scene.AddChild("Game").Add<TrainGame>();
  game.trainSpeeds = {350, 500, 650};
  game.audioInputDown = sounds.inputDown;
  game.audioAmbiance = sounds.ambiance;
  game.audioTrainMove = sounds.trainMove;
  game.audioWin = sounds.win;
  game.audioLose = sounds.lose;
  game.musicLoopPlayer = &scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music);
  game.musicLoopPlayer->playOnAwake = true;
  game.applause = &round.applause;
  round.applause.comesAtOnce = false;

  Node& railway = AddCanvas(scene, "Railway", 0);
  Node& station = railway.AddChild("Station", {0, platform});
  game.station = &station.Add<TrainStation>();
  game.station->audioCountWagon = sounds.countWagon;
  game.station->audioRemoveRoof = sounds.removeRoof;
  station.AddChild("Platform").Add<engine::Drawing>(DrawPlatform);
  Node& hall = station.AddChild("Hall");
  hall.Add<engine::Drawing>([&game](Painter& paint) {
    DrawHall(paint);
    for (float height : game.stationPeoples->Steps() | std::views::reverse) DrawStep(paint, height);
  });
  hall.Switch(false);  // nobody sees it below the lid
  AddPeople(station, game);
  AddLid(station, hall, AddDoor(railway, game), game);
  AddBoard(round.panels, game);
  AddTrain(railway, game);
  AddBounds(railway);
  AddHandCounter(scene, game);
  round.Play(game);
}

}  // namespace minigames::train
