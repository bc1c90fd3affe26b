// A television show under blankets: a sock asks, and the answers lie on pillows.
#include "app/audio/audio_event_player.h"
#include "app/look/calculation.h"
#include "app/look/critters.h"
#include "minigames/bumwa/bumwa_game.h"
#include "minigames/bumwa/bumwa_sounds.h"
#include "minigames/bumwa/bumwa_visuals.h"
#include "minigames/bumwa/fort.h"
#include "minigames/bumwa/host.h"
#include "minigames/bumwa/pillow.h"
#include "minigames/framework/round_set.h"

namespace minigames::bumwa {
namespace {
using namespace app::look;
using engine::Node;
using framework::RoundSet;

/// Sits on the floor before the television.
struct Viewer : engine::Picture {
  int value;
  Face face;
  engine::Inject<framework::MultiplicationActivityController> game;
  Viewer(int value, Face face) : value(value), face(face) {}
  void Awake() override {
    game->onFeedback.Add(this, [this](bool isRight) {
      face = isRight ? Face::Joy : Face::Oops;
      if (isRight) engine::Tween::Jump(node, node.position, 40, 4, 1.4f);
    });
  }
  void Draw(Painter& paint) override {
    GroundShadow(paint, {0, 50}, {110, 22});
    CritterFigure(paint, value, face);
  }
};

void AddViewers(Node& stage) {
  for (float side : {-1.f, 1.f}) {
    const float x = side * std::min(engine::Canvas::GetSize().width / 2 - 66, 450.f);
    Node& node = AddWidget(stage, "Viewer", {.5f, 1}, {x, -372}, {}).node;
    node.scale = {1.15f, 1.15f, 1};
    side < 0 ? node.Add<Viewer>(Nib, Face::Right) : node.Add<Viewer>(Bram, Face::Left);
  }
}

void AddTelevision(Node& stage, BumwaGame& game) {
  Node& box = AddWidget(stage, "Television", {.5f, 1}, {0, -224}, {}).node;
  box.Add<engine::Drawing>([](Painter& paint) {
    paint.Figure("cardboard television", televisionSize, [&] { DrawTelevision(paint); });
  });
  // Nothing shows below its lower edge. Above it whoever is tall leans out.
  auto& screen =
      AddWidget(box, "Screen", {}, {screenMiddle.x, -screenMiddle.y - screenSize.height / 2},
                {screenSize.width, screenSize.height + 100});
  screen.pivot = {.5f, 0};
  screen.node.Add<engine::Group>().clips = true;
  auto& host = screen.node.Add<Host>();
  host.rabbit = &screen.node.AddChild("Rabbit").Add<Rabbit>();
  host.sock = &screen.node.AddChild("Sock").Add<SockPuppet>();
  host.animator = &screen.node.Add<engine::Animator>();

  Node& note = AddDrawing(box, "Participants", {278, 92}, DrawNote).node;
  auto& participants = note.AddChild("Count", {0, -20}).Add<engine::Label>("", 44.f);
  participants.maxWidth = 76;
  note.Add<BumwaVisuals>().participantsText = &participants;

  Node& strip = AddDrawing(box, "Question", {0, -166}, DrawQuestionStrip).node;
  host.television = &box;
  host.question = &strip;
  game.questionText = &strip.AddChild("Text", {0, 2}).Add<Calculation>("", 76.f);
  game.questionText->maxWidth = 590;
}

// ---------------------------------------------------------------- the answers

void AddPillow(Node& bed, int kind, BumwaGame& game, PillowFight& fight) {
  const float x = (kind % 2 ? .5f : -.5f) * (pillowSize.width + 14);
  Node& node = AddWidget(bed, "Answer" + std::to_string(kind), {.5f, 1},
                         {x, kind < 2 ? -504.f : -634.f}, pillowSize)
                   .node;
  node.Add<engine::TouchArea>();
  auto& pillow = node.Add<Pillow>();
  pillow.feathers = &node.AddChild("Feathers").Add<engine::ParticleEffect>(DrawFeathers, 2.2f);
  pillow.face =
      &AddDrawing(node, "Face", {}, [kind](Painter& paint) { DrawPillow(paint, kind); }).node;
  auto& text = pillow.face->AddChild("Text").Add<engine::Label>("", 78.f);
  text.maxWidth = pillowSize.width - 62;

  pillow.answer = &node.Add<BumwaButton>();
  pillow.answer->buttonText = &text;
  pillow.answer->button = &node.Add<engine::Button>();
  game.answerButtons.push_back(pillow.answer);
  fight.pillows.push_back(&pillow);
}

struct VerdictCard : engine::Picture {
  bool isRight = false;
  void Draw(Painter& paint) override { DrawVerdict(paint, isRight); }
};

void AddVerdict(Node& bed, BumwaGame& game) {
  auto& slide = AddWidget(bed, "Feedback", {.5f, 1 - 634 / engine::Canvas::height}, {0, -220}, {});
  auto& card = slide.node.Add<VerdictCard>();
  game.feedbackSlide = &slide;
  game.feedbackText = &slide.node.AddChild("Text").Add<engine::Label>("", 66.f, palette::white);
  game.feedbackText->maxWidth = 520;
  game.onFeedback.Add(&card, [&card](bool isRight) { card.isRight = isRight; });
}

}  // namespace

void BuildBumwa(engine::Scene& scene) {
  RoundSet round(scene, DrawFort, {.hasFormula = false});
  scene.AddChild("Music").Add<app::AudioEventPlayer>(GetBumwaSounds().band).playOnAwake = true;
  auto& game = scene.AddChild("Game").Add<BumwaGame>();
  Node& stage = AddCanvas(scene, "Stage", 0);
  AddViewers(stage);
  AddTelevision(stage, game);
  Node& bed = AddFilling(stage, "Pillows").node;
  auto& fight = bed.Add<PillowFight>();
  for (int kind = 0; kind < pillowKinds; kind++) AddPillow(bed, kind, game, fight);
  AddVerdict(bed, game);
  round.Play(game);
}

}  // namespace minigames::bumwa
