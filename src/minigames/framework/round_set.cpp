#include "minigames/framework/round_set.h"

#include "app/audio/sounds.h"
#include "app/look/bars.h"
#include "engine/layout.h"
#include "minigames/framework/debug_panels.h"
#include "minigames/framework/hold_button.h"
#include "minigames/framework/mini_game.h"
#include "minigames/framework/task_line.h"
#include "minigames/framework/tilt_hint.h"

namespace minigames::framework {
using app::GetSounds;
using namespace app::look;
using engine::Ease;
using engine::Eased;
using engine::Node;
using engine::Scene;
using engine::Vector2;
using engine::Widget;

namespace {

/// What lies there looks the same, however much of the world is seen.
void PutBefore(const engine::View& view, Node& node, float margin = 1) {
  const float shown = engine::Canvas::GetSize().height / engine::Canvas::height;
  const float size = margin * view.halfHeight / engine::View().halfHeight / shown;
  node.position = view.position.Flat();
  node.scale = {size, size, 1};
}

class StaysBeforeTheCamera : public engine::Component {
 public:
  void Start() override {  // all cameras are awake
    LateUpdate();
    for (auto* follower : node.FindAllBelow<PathFollower2D>()) follower->speed *= node.scale.x;
  }
  void LateUpdate() override {
    const engine::View view = engine::Camera::MainView();
    if (view.isOrthographic) PutBefore(view, node);
  }
};

/// Lies in the world before the camera's first place.
struct LiesInTheWorld : engine::Component {
  void Start() override { PutBefore(engine::Camera::MainView(), node, 1.12f); }
};

/// The drop's moods, each as long as it moves.
void Animate(engine::Animator& animator, TimerCharacter& character) {
  auto pose = [&character](Mood mood, auto move) {
    return [&character, mood, move, rest = character.node.position](float time) {
      character.mood = mood;
      character.node.position = rest + engine::Vector3(move(time));
    };
  };
  auto still = [](float) { return Vector2(); };
  animator.Add({.name = "Character_Calm",
                .seconds = 2,
                .loops = true,
                .pose = pose(Mood::Calm, [](float time) {
                  return Vector2{0, 2 * std::sin(time * 180 * engine::radian)};
                })});
  animator.Add({.name = "Character_Fear",
                .seconds = .16f,
                .trigger = "fear",
                .loops = true,
                .pose = pose(Mood::Afraid, [](float time) {
                  return Vector2{time < .08f ? 2.f : -2.f, 0};
                })});
  animator.Add({.name = "Character_Splat", .trigger = "splat", .pose = pose(Mood::Splat, still)});
  animator.Add({.name = "Character_Talk",
                .seconds = .8f,
                .trigger = "talk",
                .loops = true,
                .pose = pose(Mood::Talking, [](float time) {
                  return Vector2{0, 3 * Hop(std::fmod(time, .4f) / .4f)};
                })});
  animator.Add({.name = "Character_Cheer",
                .seconds = .5f,
                .trigger = "cheer",
                .loops = true,
                .pose = pose(Mood::Cheering, [](float time) {
                  return Vector2{0, 12 + 48 * Hop(time / .5f)};
                })});
}

}  // namespace

TimerView& AddTimer(Scene& scene, Node& panels) {
  scene.container.Bind(scene.AddChild("Timer").Add<Timer>());
  Widget& place = AddWidget(panels, "TimerView", {1, 0}, {-112, 124}, {160, 160});
  auto& view = place.node.Add<TimerView>();
  Node& content = place.node.AddChild("Content");
  view.content = &content;
  view.timerValueBar = &content.Add<TimerBar>();
  view.vfxSplat =
      &content.AddChild("Splat", {0, 76})
           .Add<engine::ParticleEffect>(
               [](Painter& paint, float seconds) {
                 for (int i = 0; i < 14; i++) {
                   const float far = 90 * EaseOut(std::min(1.f, seconds * 2)), turn = i * 2.4f;
                   paint.Ellipse(
                       {far * std::cos(turn), far * std::sin(turn) * .6f + 160 * seconds * seconds},
                       Size{14, 12} * (1 - seconds * 1.4f), 0x8FD14F_rgb);
                 }
               },
               .7f);
  auto& character = content.AddChild("Character", {0, 106}).Add<TimerCharacter>();
  view.animator = &character.node.Add<engine::Animator>();
  Animate(*view.animator, character);
  Node& button = content.AddChild("TimerButton");
  view.button = &button.Add<engine::Button>();
  view.imageIcon = &button.Add<ButtonFace>(clockButton, 112.f, false);
  view.sfxGameButton = GetSounds().tap;
  view.sfxSplat = GetSounds().splat;
  scene.container.Bind(view);
  return view;
}

namespace {

void AddNotice(Scene& scene, Node& panels) {
  Node& node = AddWidget(panels, "Notice", {.5f, 1}, {0, -252}, {620, 190}).node;
  node.Add<engine::Drawing>([](Painter& paint) { SpeechBubble(paint, {620, 190}); });
  auto& notice = node.Add<NoticeView>();
  notice.title = &node.AddChild("Title", {0, 51}).Add<engine::Label>("", 44.f, palette::softInk);
  notice.content = &node.AddChild("Content", {0, -26}).Add<Calculation>("", 92.f);
  notice.title->maxWidth = 590;
  notice.content->maxWidth = 570;
  notice.wrongAnswerSfx = GetSounds().notice;
  notice.animator = &node.Add<engine::Animator>();
  auto grow = [&node](float size) { node.scale = {size, size, 1}; };
  notice.animator->Add({.name = "Hidden", .pose = [=](float) { grow(0); }});
  notice.animator->Add(
      {.name = "Shown", .seconds = .3f, .trigger = "show", .pose = [=](float time) {
         grow(Eased(Ease::OutBack, time / .3f));
       }});
  notice.animator->Add(
      {.name = "Hiding", .seconds = .2f, .trigger = "hide", .pose = [=](float time) {
         grow(1 - Eased(Ease::InQuad, time / .2f));
       }});
  scene.container.Bind(notice);
}

void AddBonus(Scene& scene, const std::vector<engine::Vector3>& way) {
  Node& flight = scene.AddChild("Bonus");
  flight.Add<engine::Group>().order = RoundSet::inFront + 1;
  flight.Add<StaysBeforeTheCamera>();
  auto& view = flight.Add<BonusXpView>();
  auto& path = flight.AddChild("Path").Add<engine::PathCreator>(way);
  Node& rocket = flight.AddChild("Rocket", way.front());
  view.rocketPathFollower = &rocket.Add<PathFollower2D>();
  view.rocketPathFollower->pathCreator = &path;
  view.rocketPathFollower->endOfPathInstruction = engine::EndOfPath::Stop;
  view.vfxRocket = &rocket.Add<engine::ParticleEffect>(RocketTrail, 0.f, true);
  rocket.Add<engine::Drawing>(Rocket);
  view.vfxExplode = &flight.AddChild("Burst").Add<engine::ParticleEffect>(
      [](Painter& paint, float seconds) {
        const float far = 30 + 90 * EaseOut(std::min(1.f, seconds * 1.6f));
        Sparks(paint, 12, far, far, 16 * (1 - seconds / .6f), {palette::sun, palette::coral});
      },
      .6f);
  Node& text = flight.AddChild("BonusText");
  text.Add<PillText>().text = engine::LocalizedText{"MiniGames", "Bonus"}.Text();
  view.bonusTextAnimator = &text.Add<engine::Animator>();
  view.bonusTextAnimator->Add(
      {.name = "Shown", .seconds = .35f, .trigger = "show", .pose = [&text](float time) {
         const float size = Eased(Ease::OutBack, time / .35f);
         text.scale = {size, size, 1};
       }});
  view.bonusXpSfx = GetSounds().rocket;
  scene.container.Bind(view);
}

Applause& AddApplause(Scene& scene, engine::Animator& character) {
  auto& applause = scene.AddChild("Applause").Add<Applause>();
  applause.node.Add<StaysBeforeTheCamera>();
  applause.character = &character;
  applause.confetti = &applause.node.AddChild("Confetti")
                           .Add<engine::ParticleEffect>(
                               [](Painter& paint, float seconds) {
                                 Confetti(paint, {0, 120}, seconds - .1f);
                               },
                               2.5f);
  applause.confetti->order = -1;  // behind the hero
  return applause;
}

/// Who has guessed shall learn something, too: a question in its place gives way to the whole fact.
class FactAtTheEnd : public engine::Component {
 public:
  FactAtTheEnd(FormulaView& formula, Applause& applause, Vector2 place)
      : formula(formula), applause(applause), place(place) {}
  void Awake() override { applause.onShow.Add(this, &FactAtTheEnd::Tell); }

 private:
  void Tell(bool isRight) {
    const bool noticeTells = game->GetExplanationMessage().find('=') != std::string::npos;
    if (!isRight && noticeTells) return;
    const core::Multiplication fact = game->Explained();
    formula.text = engine::Format("{0}=", fact);
    formula.answer = std::to_string(fact.Product());
    const Vector2 at = isRight ? place : signPlace;  // elsewhere the notice would hide it
    for (Node* sign : node.Children())
      if (sign->name == "Sign" && at == signPlace) sign->Switch(false);
    formula.node.Need<Widget>().SetAnchoredPosition(at);
    formula.node.Switch(true);
    engine::Tween::PunchScale(formula.node, {.12f, .12f, 0}, .35f, {.vibrato = 1});
  }
  FormulaView& formula;
  Applause& applause;
  const Vector2 place;
  engine::Inject<MultiplicationActivityController> game;
};

}  // namespace

engine::Drawing& AddDrawing(Node& parent, std::string name, engine::Vector3 place, int order,
                            std::function<void(Painter&)> draw) {
  auto& drawing =
      parent.AddChild(std::move(name), place * unit).Add<engine::Drawing>(std::move(draw));
  drawing.order = order;
  return drawing;
}

RoundSet::RoundSet(Scene& scene, Place::DrawPlace place, const RoundLook& look)
    : background(AddCanvas(scene, "Background", behind)),
      panels(AddSafeArea(AddCanvas(scene, "Panels", inFront)).node),
      formula(
          AddWidget(panels, "Formula", {.5f, 1}, signPlace, {400, 104}).node.Add<FormulaView>()),
      applause(AddApplause(scene, *AddTimer(scene, panels).animator)),
      scene(scene) {
  formula.node.Switch(look.hasFormula);
  Node& ground = look.isPlaceInWorld ? scene.AddChild("Ground") : background;
  if (look.isPlaceInWorld) ground.Add<LiesInTheWorld>();
  ground.AddChild("Place").Add<Place>(place).order = behind;
  Node& area = scene.AddChild("PlayArea");
  area.Add<engine::TouchArea>().order = behind;
  scene.container.Bind(area.Add<InputController2D>());
  AddLeaveButton(scene, panels);
  AddNotice(scene, panels);
  AddBonus(scene, look.bonusWay);
  if (!look.hasFormula && look.fact) panels.Add<FactAtTheEnd>(formula, applause, *look.fact);
  const auto& [anchor, position, width] = look.task;
  AddWidget(panels, "Task", anchor, position, {}).node.Add<TaskLine>().size.width = width;
}

void RoundSet::Play(MultiplicationActivityController& game,
                    std::shared_ptr<core::Activity> activity) {
  if (const auto* known = MiniGameCatalog::Find(scene.Name()); known && !activity)
    activity = known->activity;
  game.activity = std::move(activity);
  if (game.settings->fact == core::Multiplication()) game.settings->fact = exampleFact;
  scene.container.Bind<core::IActivityController, MultiplicationActivityController>(game);
  scene.AddChild("Debugger").Add<app::DebuggerInstaller>(BuildMultGameDebugger);
}

Calculation& RoundSet::AddSign(float width) {
  Node& sign = AddWidget(panels, "Sign", {.5f, 1}, signPlace, {width, 104}).node;
  sign.Add<PanelPicture>();
  auto& text = sign.AddChild("Text").Add<Calculation>("", 84.f);
  text.maxWidth = width - 40;
  return text;
}

void RoundSet::AddTilt(engine::Vector3 hintPlace, bool isSoft) {
  scene.container.Bind(scene.AddChild("Tilt").Add<GyroscopeController>());
  Node& hint = scene.AddChild("Hint", hintPlace * unit);
  if (engine::input.isMobile) {
    hint.Add<TiltHint>(isSoft ? TiltHint::soft : TiltHint::wide);
    return;
  }
  const auto addKey = [&](std::string name, float place, engine::Key key) {
    Node& sign = hint.AddChild(std::move(name), Vector2{place, 0} * unit);
    sign.Add<HoldButton>();
    sign.Add<TiltKey>(key, !isSoft);
  };
  addKey("TiltLeft", -56, engine::Key::Left);
  addKey("TiltRight", 56, engine::Key::Right);
}

}  // namespace minigames::framework
