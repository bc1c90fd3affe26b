#include "app/look/calculation.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/mad_scientist_lab/mad_scientist_lab_game.h"
#include "minigames/mad_scientist_lab/mad_scientist_lab_sounds.h"

namespace minigames::mad_scientist_lab {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

// Places from the screen's middle, upwards.
constexpr Vector2 hedgehog{-258, -34}, flask{66, -60};
constexpr float benchEdge = -142, row = -258;

void AddHedgehog(engine::Scene& scene, MadScientistGame& game) {
  Node& node = scene.AddChild("Scientist", Vector3(hedgehog) * unit);
  node.Add<engine::Group>().order = -1;
  auto& scientist = node.Add<MadScientist>();
  game.madScientist = &scientist;
  scientist.audioWin = GetMadScientistLabSounds().win;
  scientist.audioLose = GetMadScientistLabSounds().lose;
  node.Add<engine::Drawing>(DrawCoat);
  const auto addFace = [&](std::string name, Hedgehog::Look look) -> Hedgehog& {
    return node.AddChild(std::move(name)).Add<Hedgehog>(look);
  };
  auto& face = addFace("Curious", Hedgehog::Curious);
  scientist.defaultSprite = &face.node;
  scientist.successSprite = &addFace("Happy", Hedgehog::Happy).node;
  scientist.failedSprites = {&addFace("Sooty", Hedgehog::Sooty).node,
                             &addFace("Foamy", Hedgehog::Foamy).node};
  scientist.defaultAnimator = &face.node.Add<engine::Animator>();
  scientist.defaultAnimator->Add({.name = "Calm"});
  scientist.defaultAnimator->Add({.name = "Exited",
                                  .seconds = .4f,
                                  .trigger = "exited",
                                  .moves = {{face.bristle, {{.1f, 1}, {.4f, .6f}}}}});
  for (float side : {-1.f, 1.f}) {
    auto& pupil = AddDrawing(face.node, "Pupil", {side * lensApart, lensHeight}, 0, DrawPupil);
    auto& eye = pupil.node.Add<MadScientistEye>();
    eye.bakers = game.bakers;
    eye.radius = 14 * unit;
    eye.centerPoint = pupil.node.position;
  }
  auto& lids = AddDrawing(face.node, "Lids", {}, 0, DrawLids);
  face.node.Add<MadScientistWinkAnimation>().winkSprite = &lids.node;
  lids.node.Switch(false);
}

MadScientistBaker& AddBaker(Node& shelf, float x, Potion::Vessel vessel, Color color) {
  const bool isTable = vessel == Potion::Bulb;
  Node& node = shelf.AddChild(isTable ? "TableBaker" : "MultiplierBaker", {x, row});
  auto& baker = node.Add<MadScientistBaker>();
  baker.imageShadow = &node.AddChild("Shadow", {0, -56}).Add<engine::Drawing>([](Painter& paint) {
    GroundShadow(paint, {0, 0}, {120, 30});
  });
  auto& potion = node.Add<Potion>(vessel, color);
  potion.isTouchable = true;
  baker.imageFill = &potion;
  baker.textValue = &node.AddChild("Number", {0, -4}).Add<Calculation>("", isTable ? 46.f : 52.f);
  baker.textValue->maxWidth = potion.size.width - 16;
  baker.draggable = &node.Add<DraggableGraphicRaycast>();
  node.Add<engine::Collider>(potion.size).isTrigger = true;
  const float side = isTable ? -1 : 1;
  baker.pourTargetPosition = flask + Vector2{side * 132, 172};
  baker.fxPour = &shelf.AddChild("Stream", flask + Vector2{side * 50, 150})
                      .Add<engine::ParticleEffect>(
                          [color](Painter& paint, float) {
                            const auto down = paint.Place({0, 78});
                            DrawStream(paint, color);
                          },
                          0.f, true);
  baker.audioGrab = GetMadScientistLabSounds().grab;
  baker.audioPour = GetMadScientistLabSounds().pour;
  return baker;
}

void AddFlask(Node& root, MadScientistGame& game) {
  Node& node = root.AddChild("Flask", flask);
  auto& result = node.Add<MadScientistBakerResult>();
  node.AddChild("Shadow", {0, -88}).Add<engine::Drawing>([](Painter& paint) {
    GroundShadow(paint, {0, 0}, {250, 46});
  });
  result.fill = &node.AddChild("Glass").Add<Potion>(Potion::Flask, slime);
  result.resultColor = slime;
  result.textValue = &node.AddChild("Value").Add<Calculation>("", 92.f);
  result.textValue->maxWidth = 170;
  result.fxBubble = &node.AddChild("Bubbles").Add<Bubbles>();
  // Larger than it looks, for small fingers.
  node.Add<engine::Collider>(Size{300, 330}, Vector2{0, 50}).isTrigger = true;
  game.bakerResult = &result;
}

/// Lifts a bottle towards the flask, until somebody pours one. It lets go before that.
struct Invitation : FingerHint {
  Invitation() : FingerHint(Vector2{40, -110}) {}
  MadScientistBakers* bakers = nullptr;
  const MadScientistBakerResult* bakerResult = nullptr;
  void Awake() override {
    bakers->onDragBaker.Add(this, [this] { SetEnabled(false); });
    bakers->onDragEnd.Add(this, [this] { SetEnabled(bakerResult->IsEmpty()); });
  }
};

void AddBench(engine::Scene& scene, MadScientistGame& game) {
  Node& root = AddCanvas(scene, "Bench", 0).AddChild("Root");
  game.animator->canvasRoot = &root;
  root.AddChild("Wood", {0, benchEdge}).Add<engine::Drawing>([](Painter& paint) {
    DrawBench(paint, engine::Canvas::GetSize().width);
  });
  AddFlask(root, game);
  Node& shelf = root.AddChild("Bakers");
  constexpr Color warm[] = {0xFF8FA0_rgb, 0xFFB45C_rgb, 0xFFE066_rgb};
  constexpr Color cool[] = {0x6FB7FF_rgb, 0x62E0CF_rgb, 0xB79BFF_rgb, 0x8FD0FF_rgb};
  for (int i = 0; i < 3; i++)
    game.bakers->tableBakers.push_back(&AddBaker(shelf, -200.f - 100 * i, Potion::Bulb, warm[i]));
  for (int i = 0; i < 4; i++)
    game.bakers->multiplierBakers.push_back(
        &AddBaker(shelf, -64.f + 94 * i, Potion::Tube, cool[i]));
  auto& invitation = root.AddChild("Invitation", {-200, row - 30}).Add<Invitation>();
  invitation.bakers = game.bakers;
  invitation.bakerResult = game.bakerResult;
  auto& boom = root.AddChild("Boom", flask).Add<Boom>();
  game.animator->boomAnimator = &boom.node.Add<engine::Animator>();
  game.animator->boomAnimator->Add(
      {.name = "Boom", .seconds = 1, .pose = [&boom](float time) { boom.seconds = time; }});
  boom.node.Switch(false);
}

}  // namespace

void BuildMadScientistLab(engine::Scene& scene) {
  RoundSet round(scene, DrawLab);
  const auto& sounds = GetMadScientistLabSounds();
  auto& game = scene.AddChild("Game").Add<MadScientistGame>();
  game.textCorrectAnswer = &round.formula;
  game.audioAmbient = sounds.ambient;
  game.bgmPlayer = &scene.AddChild("Music").Add<app::AudioEventPlayer>(sounds.music);
  game.bgmPlayer->playOnAwake = true;
  game.bakers = &scene.AddChild("AllBakers").Add<MadScientistBakers>();
  game.animator = &scene.AddChild("Explosion").Add<MadScientistAnimator>();
  game.animator->audioEarthQuake = sounds.earthQuake;
  game.animator->audioExplode = sounds.explode;
  AddHedgehog(scene, game);
  AddBench(scene, game);
  game.animator->madScientist = game.madScientist;
  game.animator->bakerResult = game.bakerResult;
  game.animator->bakers = game.bakers;
  round.Play(game);
}

}  // namespace minigames::mad_scientist_lab
