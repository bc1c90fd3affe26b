#include "app/look/calculation.h"
#include "minigames/dentist/dentist_game.h"
#include "minigames/dentist/dentist_sounds.h"
#include "minigames/dentist/horse.h"
#include "minigames/framework/finger_hint.h"
#include "minigames/framework/round_set.h"

namespace minigames::dentist {
namespace {
using namespace app::look;
using namespace framework;
using engine::Node;
using engine::Vector3;

enum Order { Mouth = -6, Teeth, Gums, Lip, Face };

constexpr float toothHeight = -104, hidden = 70;  // above the screen's middle

/// Shows how to pull, at one tooth after the other: which of them is wrong it doesn't tell.
struct PullHint : FingerHint {
  const DentistMouth* mouth = nullptr;
  PullHint() : FingerHint(Vector2{0, 90}, true) {}
  Vector2 Tip(float seconds) const override {
    std::vector<float> teeth;
    for (auto* gum : mouth->Gums())
      if (gum->Tooth()) teeth.push_back(gum->node.position.x / unit);
    std::ranges::sort(teeth);
    const float x = teeth.empty() ? 0 : teeth[size_t(seconds / round) % teeth.size()];
    return FingerHint::Tip(seconds) + Vector2{x, 0};
  }
};

/// With a tooth, and one above that waits to grow.
DentistGum& AddGum(Node& mouth, float x) {
  const auto& sprites = GetToothSprites();
  Node& node = mouth.AddChild("Gum", Vector3(x, 0) * unit);
  auto& gum = node.Add<DentistGum>();
  Node& grown = node.AddChild("NewTooth", Vector3(0, hidden) * unit);
  grown.Add<engine::SpriteRenderer>(&sprites.gold).order = Teeth;
  gum.newTooth = &grown;

  Node& tooth = node.AddChild("Tooth", Vector3(0, toothHeight) * unit);
  tooth.Add<engine::Group>().order = Teeth;
  tooth.Add<engine::Body>(engine::BodyKind::Kinematic).gravityScale = 6;
  auto& collider = tooth.Add<engine::Collider>(toothSize * unit);
  collider.isTrigger = true;
  collider.SetEnabled(false);  // until it has a number
  gum.currentTooth = &tooth.Add<DentistTooth>();
  gum.currentTooth->image = &tooth.Add<engine::SpriteRenderer>(&sprites.good);
  gum.currentTooth->toothSprite = &sprites.good;
  gum.currentTooth->badToothSprite = &sprites.bad;
  gum.currentTooth->textValue =
      &tooth.AddChild("Number", Vector3(0, -16) * unit).Add<engine::Label>("", 68.f);
  gum.currentTooth->textValue->maxWidth = toothSize.width - 14;
  return gum;
}

void AddMouth(engine::Scene& scene, DentistGame& game) {
  // Twice as much of the world, with larger things in it: a child's swipe is fast enough.
  scene.AddChild("Camera", {0, 0, -10}).Add<engine::Camera>().halfHeight = 10;
  Node& node = scene.AddChild("Mouth");
  node.scale = {2, 2, 1};
  auto& mouth = node.Add<DentistMouth>();
  game.mouth = &mouth;
  mouth.audioPullTooth = GetDentistSounds().pull;
  mouth.audioAllTeethFall = GetDentistSounds().fall;
  AddDrawing(node, "Inside", {}, Mouth, DrawMouth);
  for (float x : {-189.f, -63.f, 63.f, 189.f}) mouth.gums.push_back(&AddGum(node, x));
  for (float x : {-441.f, -315.f, 315.f, 441.f}) mouth.decoGums.push_back(&AddGum(node, x));
  AddDrawing(node, "Gums", {}, Gums, DrawGums);
  AddDrawing(node, "LowerLip", {}, Lip, DrawLowerLip);
  auto& face = node.AddChild("Face").Add<HorseFace>();
  face.order = Face;
  mouth.animator = &face.node.Add<engine::Animator>();
  mouth.animator->Add({.name = "Brave", .seconds = 1, .pose = [&face](float) { face.wince = 0; }});
  mouth.animator->Add({.name = "Ouch",
                       .seconds = .5f,
                       .trigger = "pull",
                       .next = "Brave",
                       .pose = [&face](float time) {
                         face.wince = time < .45f ? 1 : 0;
                         face.node.position.y = .12f * std::sin(time * 60) * (1 - time / .5f);
                       }});
}

void AnimateHorse(engine::Animator& animator, HorseHead& head, DentistHorseAnimationEvent& events) {
  animator.Add({.name = "Calm"});
  animator.Add({.name = "Happy",
                .seconds = 1,
                .trigger = "win",
                .loops = true,
                .pose =
                    [&head](float time) {
                      head.mood = HorseHead::Glad;
                      head.bite = Hop(std::min(1.f, time / .5f));
                      head.node.rotation = engine::Quaternion::Euler(
                          0, 0, 3 * std::sin(time * 360 * engine::radian));
                    },
                .events = {{.25f, [&events] { events.BiteCarrot(); }}}});
  animator.Add(
      {.name = "Sore", .seconds = 2, .trigger = "lose", .loops = true, .pose = [&head](float time) {
         head.mood = HorseHead::Bandaged;
         head.node.rotation =
             engine::Quaternion::Euler(0, 0, 4 + 2 * std::sin(time * 180 * engine::radian));
       }});
}

void AddResultScreen(engine::Scene& scene, DentistGame& game) {
  Node& node = AddCanvas(scene, "Result", RoundSet::inFront - 1).AddChild("Screen");
  auto& screen = node.Add<DentistResultScreen>();
  game.resultScreen = &screen;
  screen.canvasGroup = &node.Add<engine::Group>();
  screen.successTransition = GetDentistSounds().success;
  screen.failedTransition = GetDentistSounds().failed;
  screen.backgroundMusicPlayer = game.musicLoopPlayer;
  screen.backgroundSuccess = &node.AddChild("Success");
  screen.backgroundSuccess->Add<engine::Drawing>(DrawSuccess);
  auto& sparkles = node.AddChild("Sparkles").Add<engine::ParticleEffect>(DrawSparkles, 0.f, true);
  sparkles.Play();
  sparkles.node.Switch(false);
  screen.fxSuccessTransition = &sparkles.node;
  auto& failed = node.AddChild("Failed").Add<engine::SpriteRenderer>(&plasters);
  failed.size = engine::Canvas::GetSize();
  failed.textureScale = {failed.size.width / plasters.size.width,
                         failed.size.height / plasters.size.height};
  screen.failedBg = &failed;
  screen.backgroundFailed = &failed.node;

  Node& horse = node.AddChild("Horse", {-40, -90});
  screen.horse = &horse.Add<DentistHorse>();
  screen.horse->canvasGroup = &horse.Add<engine::Group>();
  auto& head = horse.AddChild("Head").Add<HorseHead>();
  auto& events = head.node.Add<DentistHorseAnimationEvent>();
  events.fxCarrot =
      &horse.AddChild("CarrotBits", {70, -110}).Add<engine::ParticleEffect>(DrawCarrotBits, 1.f);
  screen.horse->animator = &head.node.Add<engine::Animator>();
  AnimateHorse(*screen.horse->animator, head, events);
  screen.horse->imageLogo =
      &horse.AddChild("Logo", {0, -204}).Add<engine::SpriteRenderer>(&logoSuccess);
  screen.horse->logoSuccess = &logoSuccess;
  screen.horse->logoFailed = &logoFailed;
  node.Switch(false);
}

}  // namespace

void BuildDentist(engine::Scene& scene) {
  RoundSet round(scene, DrawSurgery, {.hasFormula = false, .task = {.position = {0, -226}}});
  auto& game = scene.AddChild("Game").Add<DentistGame>();
  game.musicLoopPlayer =
      &scene.AddChild("Music").Add<app::AudioEventPlayer>(GetDentistSounds().waltz);
  game.musicLoopPlayer->playOnAwake = true;
  game.applause = &round.applause;
  round.applause.comesAtOnce = false;
  AddMouth(scene, game);
  auto& hint = game.mouth->node.AddChild("Hint", Vector3(0, toothHeight) * unit).Add<PullHint>();
  hint.mouth = game.mouth;
  hint.Until(game.mouth->onPullTooth);
  AddResultScreen(scene, game);

  engine::Label& table = round.AddSign();
  table.SetEnabled(false);  // it has the number alone
  table.node.Parent()->AddChild("Times").Add<engine::Drawing>([&table](Painter& paint) {
    paint.Text(Written("x" + table.text), {0, 0}, table.height, table.color);
  });
  game.targetTableText = &table;
  round.Play(game);
}

}  // namespace minigames::dentist
