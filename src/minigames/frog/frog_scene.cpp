#include "app/audio/audio_event_player.h"
#include "engine/random.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/frog/frog_game.h"
#include "minigames/frog/frog_sounds.h"
#include "minigames/frog/pond.h"

namespace minigames::frog {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;

constexpr float halfHeight = 6.2f;
enum Order { Water = -5, Stretched, Body, Flying = 0, Licking, Faces, Hint };

Target& BuildTarget(Node& parent) {
  constexpr Color shells[] = {0xFF7F73_rgb, 0xFFB93B_rgb, 0x9C86E6_rgb, 0x4FB6E8_rgb, 0xF07FB0_rgb};
  Node& node = parent.AddChild("Target");
  node.Add<engine::Group>().order = Flying;
  auto& target = node.Add<Target>();
  node.Add<engine::Collider>(.85f).isTrigger = true;
  const Color shell = engine::random.Element(shells);
  node.Add<engine::Drawing>(
      [shell](Painter& paint) { DrawBeetle(paint, shell, float(engine::loop.time)); });
  target.textValue = &node.AddChild("Number", {0, -.15f}).Add<engine::Label>("", 72.f);
  target.textValue->maxWidth = 88;
  auto& trajectory = node.Add<Trajectory>();
  trajectory.target = &target;
  // Within the tongue's reach, and clear of the panels.
  const auto view = engine::Camera::MainView();
  trajectory.borderMarge = {std::max(3.4f, view.halfHeight * view.Aspect() - 6.4f), 2.8f};
  const float pixel = 2 * view.halfHeight / engine::Canvas::height;
  const Vector2 edge =
      Vector2{view.halfHeight * view.Aspect(), view.halfHeight} - Vector2{.9f, .9f};
  trajectory.lowest = edge * -1;
  trajectory.highest = {edge.x, 210 * pixel};
  trajectory.corner = node.Home().container.Need<TimerView>().node.WorldPosition().Flat() +
                      Vector2{-150, 240} * pixel;
  trajectory.centerDiameter = 3.2f;
  trajectory.curveIntensity = 3;
  trajectory.averageSpeed = 2.2f;
  trajectory.speedVariation = .8f;
  trajectory.averagePerlinAmplitude = 1.2f;
  trajectory.perlinAmplitudeVariation = .6f;
  return target;
}

/// Shows how to pull, until somebody does.
struct PullHint : FingerHint {
  const Shooter* shooter = nullptr;
  PullHint() : FingerHint(Vector2{-120, 190}, true) {}
  bool IsNeeded() override { return shooter->SweepVector() == Vector2(); }
  void Show(Painter& paint, float seconds) override {
    const Painter::Knot trail[] = {{{0, 0}, 10, palette::white.Faded(.2f)},
                                   {Tip(seconds), 18, palette::white.Faded(.8f)}};
    paint.Polyline(trail);
    FingerHint::Show(paint, seconds);
  }
};

/// Its sounds follow the tongue.
struct FrogVoice : engine::Component {
  Shooter* shooter = nullptr;
  engine::Inject<app::IAudioEventManager> audio;
  void Start() override {
    shooter->onShoot.Add(this, [this] { audio->Play(*GetFrogSounds().tongue); });
    shooter->onHitTargets.Add(this, [this](auto&, auto&) { audio->Play(*GetFrogSounds().gulp); });
  }
};

void AddFrog(engine::Scene& scene, SlingshotGame& game) {
  AddDrawing(scene.root, "Leaf", {}, Water, DrawLeaf);
  Node& node = scene.AddChild("Shooter");
  auto& shooter = node.Add<Shooter>();
  game.shooter = &shooter;
  node.Add<Tongue>();
  Node& whole = node.AddChild("Whole");
  auto& band = whole.AddChild("Band").Add<Band>();
  band.order = Stretched;
  band.startColor = band.endColor = skin;
  band.rimColor = skinRim;
  shooter.lineRenderer = &band;
  auto& body = AddDrawing(whole, "Frog", {}, Body, DrawFrog);
  shooter.frog = &body.node;

  auto& animator = node.AddChild("Tongue").Add<TongueAnimator>();
  auto& tongue = animator.node.AddChild("Sprite").Add<engine::Drawing>(
      [](Painter& paint, Size size) { DrawTongue(paint, size.height); });
  tongue.order = Licking;
  animator.spriteRenderer = &tongue;
  animator.lineRenderer = &AddDrawing(animator.node, "Tip", {}, Licking, [](Painter& paint) {
    paint.Ellipse({0, 0}, {20, 20}, palette::coral);
  });
  shooter.tongueAnimator = &animator;
  node.Add<FrogVoice>().shooter = &shooter;
  auto& hint = node.AddChild("PullHint", engine::Vector3(0, -60) * unit).Add<PullHint>();
  hint.order = Hint;
  hint.shooter = &shooter;
}

Node& AddFace(engine::Scene& scene, std::string name, float y, void (*draw)(Painter&)) {
  Node& node = AddDrawing(scene.root, std::move(name), {0, y}, Faces, draw).node;
  node.Add<engine::Animator>().Add(
      {.name = "Pop",
       .seconds = .45f,
       .moves = {
           {node.scale, {{0, {.2f, .2f, 1}}, {.45f, {1.1f, 1.1f, 1}, engine::Ease::OutBack}}}}});
  node.Switch(false);
  return node;
}

}  // namespace

void BuildFrog(engine::Scene& scene) {
  scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>().halfHeight = halfHeight;
  RoundSet round(scene, DrawPond, {.hasFormula = false, .task = {{.5f, 0}, {-82, 36}}});
  round.applause.isHeard = true;
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetFrogSounds().pond).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<SlingshotGame>();
  game.node.Add<SlingshotTestAssistant>();
  AddFrog(scene, game);
  game.feedback = &scene.AddChild("Feedback").Add<SlingshotFeedback>();
  game.feedback->frog = game.shooter->frog->Parent();
  game.feedback->winScreen = &AddFace(scene, "WinScreen", 0, DrawFullFrog);
  game.feedback->loseScreen = &AddFace(scene, "LoseScreen", -196, DrawSickFrog);

  game.currentTableIndicator = &round.AddSign();
  game.targetContainer = &scene.AddChild("Targets");
  game.targetPrefab = BuildTarget;
  auto& respawner = scene.AddChild("Resurectioner").Add<Resurectioner>();
  respawner.shooter = game.shooter;
  respawner.targetPrefab = BuildTarget;
  respawner.container = game.targetContainer;
  respawner.useResurectioner = false;
  round.Play(game);
}

}  // namespace minigames::frog
