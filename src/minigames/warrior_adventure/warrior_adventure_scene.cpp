// A paper map: a mouse walks from its cheese, past buildings with numbers, to a boss.
#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/warrior_adventure/hero.h"
#include "minigames/warrior_adventure/warrior_adventure_game.h"
#include "minigames/warrior_adventure/warrior_adventure_sounds.h"

namespace minigames::warrior_adventure {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Ground = -6, Way, Items, Walker, Above };

constexpr Color numberColor = 0x14764A_rgb;

/// Its number, the flag behind that, and its picture.
void AddLook(WarriorAdventureMapItem& item, const MapItemLists& lists, Size flag, float flagUp,
             float numberSize, engine::Picture** flagSprite = nullptr) {
  item.node.Add<engine::Group>().order = Items;
  item.mapItemLists = lists;
  item.root = &item.node.AddChild("Root");
  item.root->Add<engine::Group>();
  item.renderer = &item.root->AddChild("Picture").Add<WarriorAdventureMapItemRenderer>();
  Node& sign = item.root->AddChild("Flag", Vector3(0, flagUp) * unit);
  auto& picture = sign.Add<engine::Drawing>([flag](Painter& paint) { DrawFlag(paint, flag); });
  if (flagSprite) *flagSprite = &picture;
  item.textValue = &sign.AddChild("Number").Add<engine::Label>("", numberSize, numberColor);
  item.textValue->maxWidth = flag.width - 16;
}

WarriorAdventureBuilding& BuildHouse(Node& parent, const MapItemLists& lists) {
  auto& building = parent.AddChild("Building").Add<WarriorAdventureBuilding>();
  AddLook(building, lists, {118, 70}, -34, 68, &building.flagSprite);
  building.coinTransform = &building.node.AddChild("Coin", Vector3(0, 120) * unit);
  building.coinTransform->scale = {0, 0, 0};
  building.coinTransform->Add<engine::Drawing>(DrawCoin);
  building.coinTransform->Switch(false);
  building.fxCorrect = &building.node.AddChild("Sparks", Vector3(0, 68) * unit)
                            .Add<engine::ParticleEffect>(
                                [](Painter& paint, float seconds) {
                                  const float far = 60 + 60 * EaseOut(seconds / .5f);
                                  Sparks(paint, 10, far, far * .8f, 16 * (1 - seconds / .5f),
                                         {palette::sun, palette::white});
                                },
                                .5f);
  building.audioCoin = GetWarriorAdventureSounds().coin;
  return building;
}

WarriorAdventureBuilding& BuildBuilding(Node& parent) { return BuildHouse(parent, GetBuildings()); }

WarriorAdventureMapDeco& BuildDeco(Node& parent) {
  auto& deco = parent.AddChild("Deco").Add<WarriorAdventureMapDeco>();
  deco.node.Add<engine::Group>().order = Ground;
  deco.minPos = {-.65f, -.1f};
  deco.maxPos = {.65f, .5f};
  deco.mapItemLists = GetDecorations();
  return deco;
}

WarriorAdventureBoss& AddBoss(Node& map, Vector3 place) {
  auto& boss = map.AddChild("Boss", place).Add<WarriorAdventureBoss>();
  AddLook(boss, GetBosses(), {126, 78}, -50, 72);
  Node& root = *boss.root;
  boss.animator = &boss.node.Add<engine::Animator>();
  Node& valve = root.AddChild("Valve", Vector3(97, -92) * unit);
  valve.rotation = engine::Quaternion::Euler(0, 0, 135);
  valve.scale = {2.4f, 2.4f, 1};
  auto& sound = valve.Add<app::AudioEventPlayer>(GetWarriorAdventureSounds().air);
  auto& air = valve.Add<engine::ParticleEffect>(DrawDust, 0.f, true);
  boss.animator->Add({.name = "Waiting",
                      .seconds = 2,
                      .trigger = "idle",
                      .loops = true,
                      .pose = [&root](float time) {
                        const float breath = .03f * std::sin(time * 180 * engine::radian);
                        root.scale = {1 - breath, 1 + breath, 1};
                      }});
  boss.animator->Add({.name = "Pricked",  // and it swells
                      .seconds = .35f,
                      .trigger = "prick",
                      .pose =
                          [&root](float time) {
                            const float size = 1 + .6f * time, shake = .12f * std::sin(time * 90);
                            root.scale = {size + shake, size - shake, 1};
                          },
                      .events = {{.12f, [&boss, &air, &sound] {
                                    boss.renderer->SetSprite(&GetPricked());
                                    air.Play();
                                    sound.Play();
                                  }}}});
  boss.animator->Add({.name = "Dancing",
                      .seconds = 1,
                      .trigger = "dance",
                      .loops = true,
                      .pose = [&root](float time) {
                        const float beat = std::sin(time * 360 * engine::radian);
                        root.rotation = engine::Quaternion::Euler(0, 0, 14 * beat);
                        root.scale = {1 + .1f * std::abs(beat), 1.1f - .2f * std::abs(beat), 1};
                      }});
  return boss;
}

void AddMap(engine::Scene& scene, WarriorAdventureGame& game, float wide) {
  Node& node = scene.AddChild("Map");
  auto& map = node.Add<WarriorAdventureMap>();
  game.map = &map;
  map.buildingPrefab = BuildBuilding;
  map.decoPrefab = BuildDeco;
  map.castleParentSize = {.6f, 3.8f};
  map.startBuilding = &BuildHouse(node, GetHomes());
  map.startBuilding->node.position = {-5.3f * wide, .5f};
  map.boss = &AddBoss(node, {5.1f * wide, -.5f});
  auto& grid = node.AddChild("Columns").Add<WarriorAdventureBuildingGrid>();
  grid.xRange = 3.4f * wide;
  for (int i = 0; i < 3; i++)
    grid.buildingParents.push_back(&grid.node.AddChild("Column", {0, -1.9f}));
  map.buildingGrid = game.buildingGrid = &grid;
  for (Vector3 place : {Vector3{-4.6f, 2.7f}, {-5.2f, -3.6f}, {4.4f, 3.2f}}) {
    auto& deco = BuildDeco(node);
    deco.node.position = {place.x * wide, place.y};
    map.inSceneDecos.push_back(&deco);
  }
}

/// It draws the first stroke. When the child has paused for a while, it shows that the way goes on.
struct Hand : engine::Picture {
  WarriorAdventureGuideline* guideline = nullptr;
  engine::Inject<Timer> timer;
  double lastStroke = 0;
  void Draw(Painter& paint) override {
    const bool isFirst = guideline->IsNoticeShown();
    if (guideline->IsDrawing() || isFirst) lastStroke = engine::loop.time;
    const float pause = engine::loop.time - lastStroke - 1;
    if (!timer->IsPlaying() || guideline->Points().empty() || (!isFirst && pause < 0)) return;
    const float ahead = isFirst ? 0 : 90 * Hop(std::fmod(pause, 1.f));
    DrawPointingHand(paint, ToPaint(guideline->Points().back()) + Vector2{ahead, 0}, .55f);
  }
};

void AddGuideline(engine::Scene& scene, WarriorAdventureGame& game) {
  const Vector3 home = game.map->startBuilding->node.position;
  auto& guideline =
      scene.AddChild("Guideline", home + Vector3{.5f, -.5f}).Add<WarriorAdventureGuideline>();
  game.guideline = &guideline;
  guideline.beginPointDistance = 1.8f;  // all of the mouse, and its cheese
  guideline.audioDraw = GetWarriorAdventureSounds().draw;
  guideline.audioTouchItem = GetWarriorAdventureSounds().touchItem;
  auto& line = scene.AddChild("Line").Add<Brush>();
  line.order = Way;
  line.points = &guideline.Points();
  line.colors = {palette::coral, 0xFFB199_rgb, palette::coral, 0xFFB199_rgb};
  line.thickness = 22;
  auto& hand = scene.AddChild("Hand").Add<Hand>();
  hand.order = Above;
  hand.guideline = &guideline;
}

void Animate(engine::Animator& animator, Hero& hero) {
  const auto add = [&](std::string name, std::string trigger, std::string next, float seconds,
                       std::function<void(float part)> pose) {
    animator.Add({.name = std::move(name),
                  .seconds = seconds,
                  .trigger = std::move(trigger),
                  .next = std::move(next),
                  .pose = [=](float time) { pose(time / seconds); }});
  };
  animator.Add({.name = "Kid", .track = 1});
  animator.Add({.name = "Knight", .truth = "fantasy", .track = 1, .pose = [&hero](float) {
                  hero.isKnight = true;
                }});
  const auto wave = [](float part) { return std::sin(part * 360 * engine::radian); };
  add("Standing", "idle", "Standing", 2, [&hero, wave](float part) {
    hero.stride = 0;
    hero.arm = 6 * wave(part);
    hero.node.position = {};
  });
  add("Walking", "walk", "Walking", .4f, [&hero, wave](float part) {
    hero.stride = 18 * wave(part);
    hero.arm = 12 * wave(part);
    hero.node.position.y = .1f * std::abs(wave(part));
  });
  add("Thrust", "win", "Cheering", .3f, [&hero](float part) {  // the fork finds the dragon
    hero.stride = 0;
    hero.arm = 30;
    hero.node.position = {.45f * Hop(part), 0};
  });
  add("Cheering", "", "Cheering", .5f, [&hero](float part) {
    hero.mood = Hero::Glad;
    hero.arm = 70;
    hero.node.position = {0, .5f * Hop(part)};
  });
  add("Losing", "lose", "", .5f, [&hero](float part) {  // the hat slips over his eyes
    hero.mood = Hero::Sorry;
    hero.hat = 38 * engine::Eased(engine::Ease::OutBounce, part);
    hero.arm = -60;
    hero.node.position = {};
  });
}

void AddWarrior(engine::Scene& scene, WarriorAdventureGame& game) {
  const Vector3 home = game.map->startBuilding->node.position;
  Node& node = scene.AddChild("Warrior", home + Vector3{-5.4f, -1.9f});
  auto& warrior = node.Add<Warrior>();
  game.warrior = &warrior;
  warrior.startBuilding = game.map->startBuilding;
  warrior.guideline = game.guideline;
  warrior.bossRenderer = game.map->boss->renderer;
  warrior.collider = &node.Add<engine::Collider>(.1f);
  warrior.collider->isTrigger = true;
  warrior.fxWalk = &node.Add<engine::ParticleEffect>(DrawDust, 0.f, true);
  warrior.fxWalk->order = Walker;
  auto& hero = node.AddChild("Hero").Add<Hero>();
  hero.order = Walker;
  warrior.fxRich = &game.map->boss->node.AddChild("Riches", {0, 2})
                        .Add<engine::ParticleEffect>(DrawCoinFountain, 5.f);
  const auto& sounds = GetWarriorAdventureSounds();
  warrior.audioWalk = sounds.walk;
  warrior.audioWin = sounds.win;
  warrior.audioLose = sounds.lose;
  warrior.animator = &node.Add<engine::Animator>();
  Animate(*warrior.animator, hero);
}

}  // namespace

void BuildWarriorAdventure(engine::Scene& scene) {
  RoundSet round(
      scene, GroundOf(WorldType::Fantasy),
      {.hasFormula = false, .bonusWay = {{7.2f, -2.6f}, {5, -3.6f}, {2.6f, -4}, {.4f, -3.4f}}});
  scene.AddChild("Music")
      .Add<app::AudioEventPlayer>(GetWarriorAdventureSounds().quest)
      .playOnAwake = true;
  auto& camera = scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  camera.sortsByHeight = true;
  auto& game = scene.AddChild("Game").Add<WarriorAdventureGame>();
  AddMap(scene, game, std::min(1.5f, engine::Canvas::GetSize().width / 960));
  game.map->ground = round.background.FindBelow<Place>();
  AddGuideline(scene, game);
  AddWarrior(scene, game);

  auto& animation = scene.AddChild("Animation").Add<WarriorAdventureAnimation>();
  game.animation = &animation;
  animation.map = game.map;
  animation.warrior = game.warrior;
  Node& card = scene.AddChild("Sign", Vector3(0, 284) * unit).AddChild("Card");
  card.Add<engine::Group>().order = Above;
  card.Add<engine::Drawing>([](Painter& paint) { Panel(paint, {176, 104}, 34); });
  animation.textTable = &card.Add<Calculation>("", 84.f);
  animation.tableTransform = &card;
  // It leaves the right way to be seen.
  round.panels.FindChild("Notice")->Need<engine::Widget>().SetAnchoredPosition({0, -112});
  round.Play(game);
}

}  // namespace minigames::warrior_adventure
