// A stadium: the goal with its numbers, an octopus before it, and the ball at the child's feet.
#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "engine/physics.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"
#include "minigames/kick_football/kick_football_base.h"
#include "minigames/kick_football/kick_football_drawings.h"
#include "minigames/kick_football/kick_football_sounds.h"

namespace minigames::kick_football {
namespace {
using namespace app::look;
using namespace framework;
using namespace palette;
using engine::Node;

constexpr Size goalSize{540, 190};
constexpr float goalLine = 96, keeperLine = -116, ballLine = -262;  // above the screen's middle

/// What stands in front, from the back. The confetti is at -1.
enum Order { Stands = -9, People, Grass, Net, Numbers, Shadows, Diver, Ball = 0, Banner = 5 };

void Sky(Painter& paint, float width) {
  paint.Gradient({width / 2, 360}, {width, 720}, 0xAEE1F8_rgb);
}

/// As one picture, from its upper left corner.
void AddStill(engine::Scene& scene, std::string name, float top, float height, int order,
              void (*draw)(Painter&)) {
  AddDrawing(scene.root, name, {stadiumWidth / -2, top}, order, [=](Painter& paint) {
    paint.Cached("football " + name, {stadiumWidth, height}, [&] { draw(paint); });
  });
}

void AddCrowd(engine::Scene& scene, KickFootballFeedback& feedback) {
  auto& crowd = scene.AddChild("Crowd", {0, 184 * unit}).Add<KickFootballCrowd>();
  crowd.order = People;
  auto add = [&](std::string name, int aSecond, float seconds) {
    auto& flashes = crowd.node.AddChild(std::move(name))
                        .Add<engine::ParticleEffect>(
                            [=](Painter& paint, float time) { DrawFlashes(paint, time, aSecond); },
                            seconds, seconds == 0);
    flashes.order = People;
    return &flashes;
  };
  crowd.fxCameraFlash = add("Flashes", 1, 0);
  crowd.fxCameraFlash->Play();
  crowd.fxCameraFlashWin = add("WinFlashes", 14, 2.5f);
  feedback.crowd = &crowd;
}

void AddKeeper(engine::Scene& scene, KickFootballFeedback& feedback) {
  auto& shadow =
      AddDrawing(scene.root, "KeeperShadow", {0, keeperLine}, Shadows, [](Painter& paint) {
        GroundShadow(paint, {0, 0}, {170, 34});
      });
  Node& node = scene.AddChild("Keeper", {0, keeperLine * unit});
  auto& keeper = node.Add<KickFootballKeeper>();
  auto& octopus = node.Add<OctopusPicture>();
  octopus.order = Diver;
  keeper.shadow = &shadow.node;
  keeper.animator = &node.Add<engine::Animator>();
  using Keys = std::vector<engine::Move::Key<Vector2>>;
  auto add = [&](std::string name, std::string trigger, float seconds, bool loops,
                 OctopusPicture::Face face, Keys upper, Keys lower) {
    keeper.animator->Add(
        {.name = std::move(name),
         .seconds = seconds,
         .trigger = std::move(trigger),
         .loops = loops,
         .moves = {{octopus.upper, std::move(upper)}, {octopus.lower, std::move(lower)}},
         .pose = [&octopus, face](float) { octopus.face = face; }});
  };
  constexpr Vector2 upper{88, -104}, lower{98, -40};
  add("Ready", "", 2.4f, true, OctopusPicture::Ready, {{0, upper}, {.2f, {88, -124}}, {.4f, upper}},
      {{0, lower}, {.2f, {108, -40}}, {.4f, lower}});
  add("Save", "save", .3f, false, OctopusPicture::Brave, {{0, upper}, {.3f, {26, -212}}},
      {{0, lower}, {.3f, {66, -186}}});
  add("Win", "win", .4f, true, OctopusPicture::Glad,  // he claps, twice at once
      {{0, {24, -168}}, {.2f, {68, -168}}, {.4f, {24, -168}}},
      {{0, {70, -26}}, {.2f, {24, -26}}, {.4f, {70, -26}}});
  add("Lose", "lose", 0, false, OctopusPicture::Oops, {{0, {54, -128}}}, {{0, {78, -30}}});
  feedback.keeper = &keeper;
}

// ---------------------------------------------------------------- the numbers and the ball

/// A board that lights up with its number.
struct Board : engine::Picture {
  static constexpr Color plain = ink, lit = 0x7A4208_rgb;  // the number's
  const engine::Label* label = nullptr;
  void Draw(Painter& paint) override {
    const float part = (label->color.red - plain.red) / (lit.red - plain.red);
    paint.SoftBox({0, 8}, size, 24, 14, ink.Faded(.25f));
    paint.RoundBox({0, 0}, size, 24,
                   {Mix(white, 0xFFDB73_rgb, part), Mix(cream, sun, part),
                    Mix(creamLip, 0xE58A12_rgb, part), 7});
  }
};

KickFootballScorable& BuildScorable(Node& target, Size size) {
  auto& scorable = target.Add<KickFootballScorable>();
  target.Add<engine::Collider>(Size{size.width - 5 * unit, size.height - 35 * unit},
                               Vector2{0, size.height / 2});
  Node& face = target.AddChild("Board", {0, 72 * unit});
  auto& board = face.Add<Board>();
  board.size = {std::min(size.width / unit - 8, 150.f), 112};
  auto& label = face.Add<engine::Label>("", 80.f, Board::plain);
  label.maxWidth = board.size.width - 12;
  board.order = label.order = Numbers;
  board.label = scorable.textValue = &label;
  scorable.selectedColor = Board::lit;
  return scorable;
}

void AddGoal(engine::Scene& scene, KickFootballBase& game) {
  Node& goal = AddDrawing(scene.root, "Goal", {0, goalLine}, Net, [](Painter& paint) {
                 DrawGoal(paint, goalSize);
               }).node;
  game.scorableManager = &goal.Add<KickFootballScorableManager>();
  game.scorableManager->scorablePrefab = BuildScorable;
  game.scorableManager->goalSize = goalSize * unit;
}

void AddBall(engine::Scene& scene, KickFootballBase& game) {
  Node& node = scene.AddChild("Football", {0, ballLine * unit});
  AddDrawing(scene.root, "BallShadow", {0, ballLine - 58}, Shadows, [&node](Painter& paint) {
    const float near = 1 - std::abs(node.position.y - ballLine * unit);
    if (near > 0) GroundShadow(paint, {0, 0}, Size{170, 34} * near);
  });
  auto& ball = node.Add<KickFootballFootball>();
  ball.sortingGroup = &node.Add<engine::Group>();
  ball.sortingGroup->order = Ball;
  ball.targetArrow = &AddDrawing(node, "Arrow", {}, 0, DrawArrow).node;
  node.Add<engine::Drawing>(DrawBall).order = 1;
  ball.text = &node.AddChild("Table").Add<Calculation>("", 72.f);
  ball.text->order = 2;
  ball.text->maxWidth = 84;
  ball.hint =
      &scene.AddChild("Hint", engine::Vector3(0, ballLine) * unit).Add<RingHint>(150.f).node;
  ball.audioSelectScorable = GetKickFootballSounds().aim;
  game.football = game.kickFootballFeedback->football = &ball;
}

// ---------------------------------------------------------------- the end of a round

void AddFeedback(engine::Scene& scene, RoundSet& round, KickFootballFeedback& feedback) {
  feedback.camera = &scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>();
  Node& glass = AddCanvas(scene, "Glass", RoundSet::inFront - 1);
  feedback.crackedGlass = &glass.AddChild("Cracks");
  feedback.crackedGlass->Add<engine::Drawing>(DrawCracks);
  feedback.crackedGlass->Switch(false);
  feedback.bloom = &glass.AddChild("Bloom").Add<Bloom>();

  Node& banner = scene.AddChild("Banner", {0, -2.7f});
  banner.scale = {.1f, .1f, .1f};
  feedback.goalText = &banner.AddChild("GoalText", {125, 0});
  feedback.goalText->scale = {16, 16, 1};
  auto& text = feedback.goalText->Add<PraiseText>();
  text.text = engine::LocalizedText{"KickFootball", "Goal"}.Text();
  text.order = Banner;
  feedback.goalText->Switch(false);

  feedback.applause = &round.applause;
  round.applause.comesAtOnce = false;

  const auto& sounds = GetKickFootballSounds();
  feedback.audioAmbient = sounds.crowd;
  feedback.audioKick = sounds.kick;
  feedback.audioAirCircle = sounds.air;
  feedback.audioWinGasp = sounds.gasp;
  feedback.audioGoal = app::GetSounds().right;
  feedback.audioBreakGlass = sounds.glass;
  feedback.audioLaugh = sounds.giggle;
  feedback.audioFadeIn = sounds.fadeIn;
  feedback.audioFadeOut = sounds.fadeOut;
}

}  // namespace

void BuildKickFootball(engine::Scene& scene) {
  RoundSet round(scene, Sky,
                 {.hasFormula = false, .task = {.position = {0, -34}}});  // the ball asks
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetKickFootballSounds().march).playOnAwake =
      true;
  auto& game = scene.AddChild("Game").Add<KickFootballBase>();
  game.kickFootballFeedback = &scene.AddChild("Feedback").Add<KickFootballFeedback>();
  AddFeedback(scene, round, *game.kickFootballFeedback);
  AddStill(scene, "Stands", 330, 210, Stands, DrawStands);
  AddCrowd(scene, *game.kickFootballFeedback);
  AddStill(scene, "Pitch", goalLine + 50, 680, Grass, DrawPitch);
  AddGoal(scene, game);
  AddKeeper(scene, *game.kickFootballFeedback);
  AddBall(scene, game);
  // Below the numbers of the goal.
  round.panels.FindBelow<NoticeView>()->node.Need<engine::Widget>().SetAnchoredPosition({0, -375});
  round.Play(game);
}

}  // namespace minigames::kick_football
