#include "app/audio/audio_event_player.h"
#include "engine/particle_effect.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/milk_factory/dairy.h"
#include "minigames/milk_factory/milk_factory_game.h"
#include "minigames/milk_factory/milk_factory_sounds.h"

namespace minigames::milk_factory {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Legs = -6, Back, Milk, Belt, Front, Badge };

// From the screen's middle, upwards.
constexpr float beltTop = -6, beltEnd = -96, tankPlace = -560;
constexpr Vector2 load{112, -246};  // the floor of the van

Node& BuildBottle(Node& parent) {
  Node& node = parent.AddChild("Bottle");
  node.Add<engine::Drawing>(DrawBottle);
  return node;
}

MilkGroup& BuildGroup(Node& parent) {
  Node& node = parent.AddChild("MilkGroup");
  node.Add<engine::Group>().order = Milk;
  node.Add<engine::Body>().freezesRotation = true;
  auto& group = node.Add<MilkGroup>();
  group.milkPrefab = BuildBottle;
  group.milkDistance = {34, 27};
  group.milkParent = &node.AddChild("Bottles");
  auto& tray = node.AddChild("Tray").Add<engine::Drawing>(
      [](Painter& paint, Size size) { DrawTray(paint, size); });
  tray.size = {100, 40};
  group.tray = &tray;
  group.collider = &node.AddChild("Base").Add<engine::Collider>(Size{1, tray.size.height} * unit);
  group.collider->friction = 0;  // they slide along the load, and fill it in layers
  group.textValue = &tray.node.AddChild("Number", Vector3(0, trayNumber) * unit)
                         .Add<engine::Label>("", 72.f, 0x5E3A1A_rgb);
  return group;
}

void AddBelt(engine::Scene& scene, MilkFactoryGame& game) {
  AddDrawing(scene.root, "Legs", {0, beltTop - beltTile.height}, Legs, DrawBeltLegs);
  Node& node = scene.AddChild("Belt", Vector3(beltEnd, beltTop) * unit);
  auto& belt = node.Add<MilkFactoryRollingBelt>();
  game.rollingBelt = &belt;
  constexpr float length = 900;
  node.Add<engine::Collider>(Size{length, beltTile.height} * unit,
                             Vector2{-length / 2, -beltTile.height / 2} * unit);
  // Its pieces show up to its end only.
  Node& top = AddWidget(AddCanvas(scene, "BeltTop", Belt), "Window", {.5f, .5f},
                        {beltEnd - length / 2, beltTop - beltTile.height / 2},
                        {length, beltTile.height + 10})
                  .node;
  top.Add<engine::Group>().clips = true;
  const int pieces = 12;
  belt.beltLenght = pieces * beltTile.width / 2;
  for (int i = 0; i < pieces; i++) {
    Node& piece = top.AddChild("Piece", {(i - pieces / 2) * beltTile.width, 0});
    piece.Add<engine::Drawing>(DrawBeltTile);
    belt.belts.push_back(&piece);
  }
  belt.milkGroupParent = &scene.AddChild("Milk", Vector3(tankPlace, beltTop + 22) * unit);
  AddDrawing(scene.root, "Tank", {tankPlace, beltTop}, Front, DrawTank);
  belt.milkGroupPrefab = BuildGroup;
  belt.firstWay = 180 * unit;
}

void AddVan(engine::Scene& scene, MilkFactoryGame& game) {
  Node& node = scene.AddChild("Van", Vector3(load) * unit);
  node.Add<engine::Drawing>(DrawVanBack).order = Back;
  auto& box = node.Add<MilkFactoryBox>();
  game.box = &box;
  node.Add<engine::Collider>(Size{loadSize.width, 30} * unit, Vector2{0, -15} * unit);
  node.AddChild("Wall", Vector3(loadSize.width / 2 + 10, 290) * unit)  // nothing falls beside it
      .Add<engine::Collider>(Size{20, 700} * unit);
  auto& picture = node.AddChild("Picture").Add<VanPicture>();
  picture.order = Front;
  game.onFeedback.Add(&picture, [&picture](bool isRight) {
    picture.mood = isRight ? VanPicture::Glad : VanPicture::Wet;
  });

  box.valueObject = &node.AddChild("Count");
  box.valueObject->Add<engine::Group>().order = Badge;
  box.valueObject->Add<engine::Drawing>([](Painter& paint) {
    paint.SoftBox({0, 6}, {110, 92}, 40, 12, palette::ink.Faded(.3f));
    paint.RoundBox({0, 0}, {112, 92}, 42, {0xFFDB73_rgb, palette::sun, 0xE58A12_rgb, 6});
  });
  box.textValue = &box.valueObject->AddChild("Number").Add<engine::Label>("", 68.f, 0x7A4208_rgb);
  const auto addFeedback = [&](std::string name, void (*draw)(Painter&, float), int order) {
    auto& effect = node.AddChild(std::move(name)).Add<engine::ParticleEffect>(draw, 0.f, true);
    effect.order = order;
    effect.Play();
    return &effect.node;
  };
  game.successFeedback = addFeedback("Hearts", DrawHearts, Badge);
  game.failedFeedback = addFeedback("Flood", DrawFlood, Badge);
}

/// A finger that stays down.
struct HoldHint : Demonstration {
  void Show(Painter& paint, float seconds) override {
    const float held = std::fmod(seconds, 2.4f) / 1.8f;
    if (held < 1) paint.Arc({0, 0}, 58, 13, 180 * held, 360 * held, palette::aqua);
    DrawPointingHand(paint, {0, 0}, held < 1 ? .46f : .56f);
  }
};

/// The dairy's own noises.
struct DairyVoice : engine::Component {
  MilkFactoryGame* game = nullptr;
  engine::Inject<app::IAudioEventManager> audio;
  void Start() override {
    game->box->onAddMilk.Add(this, [this] { audio->Play(*GetMilkFactorySounds().clink); });
    game->onFeedback.Add(this, [this](bool isRight) {
      audio->Play(isRight ? *GetMilkFactorySounds().horn : *GetMilkFactorySounds().splash);
    });
  }
};

}  // namespace

void BuildMilkFactory(engine::Scene& scene) {
  RoundSet round(scene, DrawDairy, {.hasFormula = false});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetMilkFactorySounds().belt).playOnAwake =
      true;
  auto& game = scene.AddChild("Game").Add<MilkFactoryGame>();
  game.node.Add<DairyVoice>().game = &game;
  AddVan(scene, game);
  AddBelt(scene, game);
  // Beside the first crate, whose number is a part of the question.
  auto& hint = scene.AddChild("Hint", Vector3(-212, 0) * unit).Add<HoldHint>();
  hint.Until(game.box->onAddMilk);

  game.textQuestion = &round.AddSign(320);
  round.Play(game);
}

}  // namespace minigames::milk_factory
