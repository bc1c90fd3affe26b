#include "menus/stages/flight.h"

#include "app/audio/screen_sounds.h"
#include "engine/in_front.h"
#include "engine/layout.h"
#include "menus/stages/stage_step_screen.h"
#include "menus/stages/wave_line.h"

namespace menus::stages {
using engine::Ease;
using engine::Mix;
using engine::Node;
using engine::ParticleEffect;
using engine::Vector3;
using namespace app::look;
using namespace app::look::palette;

namespace {

// ---------------------------------------------------------------- the sky

/// The wind takes them along: those that are near are large and fast.
void DrawPassingClouds(Painter& paint, float seconds) {
  const float width = engine::Canvas::GetSize().width;
  for (int i = 0; i < 4; i++) {
    const float scale = .5f + .22f * i, way = width + 300;
    const float along = std::fmod(way * (.12f + .27f * i) + seconds * (26 + 22 * i), way);
    auto place = paint.Place({width / 2 + 150 - along, -214.f + i * 83 % 190}, 0, scale);
    auto pale = paint.Tint({1, 1, 1, .5f + .12f * i});
    PassingCloud(paint);
  }
}

/// Friends who fly along, far away, where the screen has room for them.
struct Escort : engine::Picture {
  void Draw(Painter& paint) override {
    const float width = engine::Canvas::GetSize().width;
    if (width < 1100) return;
    for (int i = 0; i < 2; i++) {
      const Vector2 at{width * (i ? .345f : -.36f) + 10 * Wave(7, i),
                       (i ? -18.f : -64.f) + 9 * Wave(4.5, i * 2)};
      auto place = paint.Place(at, 2 * Wave(5, i), i ? .72f : .86f);
      auto pale = paint.Tint({1, 1, 1, .92f});
      TinyBalloon(paint, i);
    }
  }
};

// ---------------------------------------------------------------- the lives

/// Where a heart flies that loses its air, by the part of its way.
Vector2 Escape(float part) {
  const float turn = part * 10;
  return {620 * part + 80 * std::sin(turn), 300 * part * part - 70 * (1 - std::cos(turn))};
}

StageLifeView& BuildLife(Node& parent) {
  constexpr float gasps = .24f, gone = .96f;  // after 1 s the next loss would take it again
  Node& node = parent.AddChild("Life");
  auto& life = node.Add<StageLifeView>();
  auto& air = node.AddChild("Air").Add<ParticleEffect>(
      [](Painter& paint, float seconds) {
        const float flown = (seconds - gasps) / (gone - gasps);
        for (float part = 0; part < std::min(flown, 1.f); part += .045f) {
          const Vector2 at = Escape(part);
          const float age = flown - part;
          paint.Ellipse({at.x, -at.y}, Size{34, 34} * (.5f + age), white.Faded(.85f - 2 * age));
        }
      },
      1.4f);
  Node& body = node.AddChild("Heart");
  node.scale = {.92f, .92f, 1};
  auto& heart = body.Add<HeartBalloon>();
  life.animator = &node.Add<engine::Animator>();
  life.animator->Add({.name = "Floating", .loops = true, .pose = [&](float) {
                        const float shift = node.SiblingIndex() * 1.9f;
                        body.position = {3 * Wave(2.6, shift), 5 * Wave(3.1, shift)};
                        body.rotation = engine::Quaternion::Euler(0, 0, 3 * Wave(3.7, shift));
                      }});
  life.animator->Add({.name = "Lost",
                      .seconds = gone,
                      .trigger = "lost",
                      .pose =
                          [&](float time) {
                            heart.feeling = Feeling::Surprised;
                            const float part = std::max(0.f, time - gasps) / (gone - gasps);
                            const float swell = time < gasps ? 1 + .16f * time / gasps : 1.1f;
                            const float size = swell * (1 - .85f * part);
                            body.scale = {size * (1 + .1f * Wave(.09)), size, 1};
                            if (part > 0) body.position = Escape(part);
                            body.rotation = engine::Quaternion::Euler(0, 0, -500 * part);
                          },
                      .events = {{0, [&] { air.Play(); }}, {gone, [&] { node.Switch(false); }}}});
  return life;
}

/// Spreads the hearts that are left, the middle ones higher.
class Bunch : public engine::Component {
 public:
  StageLifeCounterView* counter = nullptr;
  void LateUpdate() override {
    const auto lives = counter->Lives();
    const float soft = 1 - std::exp(-11 * float(engine::loop.delta));
    for (size_t i = 0; i < lives.size(); i++) {
      const float off = i - (lives.size() - 1) / 2.f;
      Node& life = lives[i]->node;
      life.position = Mix(life.position, {off * 146, 12 - 16 * std::abs(off)}, soft);
      life.rotation = engine::Quaternion::Euler(0, 0, -7 * off);
      if (auto& heart = *life.FindBelow<HeartBalloon>(); heart.feeling != Feeling::Surprised)
        heart.feeling = lives.size() == 1 ? Feeling::Brave : Feeling::Calm;
      const float size = lives.size() == 1 ? 1.1f : .92f;  // the last one takes a deep breath
      life.scale = Mix(life.scale, {size, size, 1}, soft);
    }
  }
};

bool IsLeaving(const StageLifeView* life) { return life->animator->CurrentState() == "Lost"; }

/// The outer hearts hold the sides of the basket; a single one holds both.
struct Strings : engine::Picture {
  StageLifeCounterView* counter = nullptr;
  void Draw(Painter& paint) override {
    const engine::Matrix here = node.World().Inverse();
    auto lives = counter->Lives();
    std::erase_if(lives, IsLeaving);
    for (auto* life : lives) {
      const Node& heart = life->node.FindBelow<HeartBalloon>()->node;
      const Vector3 knot = here.Apply(heart.World().Apply({0, -84, 0}));
      const Vector2 from{knot.x, -knot.y};
      auto tie = [&](float x) {
        const Vector2 to{x, 104};
        paint.Curve(from, {Mix(from.x, to.x, .2f), Mix(from.y, to.y, .7f)}, to, 4, 0xB98A5A_rgb);
      };
      if (life == lives.front()) tie(-98);
      if (life == lives.back()) tie(98);
      if (life != lives.front() && life != lives.back()) tie(0);
    }
  }
};

// ---------------------------------------------------------------- the crew

/// Feels what happens to the lives and on the way.
class Crew : public engine::Component {
 public:
  StageStepScreen* screen = nullptr;
  Pilot* pilot = nullptr;
  Node* rescue = nullptr;  // a soft cloud under a basket that no heart holds

  void LateUpdate() override {
    const auto lives = screen->lifeCounterView->Lives();
    const auto leaving = std::ranges::find_if(lives, IsLeaving);
    const bool loses = leaving != lives.end();
    for (auto* step : screen->progressBarView->Items())
      cheers = cheers || step->fillCorrect->vfx->IsPlaying();
    const bool hasNone = lives.empty() || (loses && lives.size() == 1);
    pilot->feeling = loses               ? Feeling::Surprised
                     : cheers            ? Feeling::Laughing
                     : hasNone           ? Feeling::Sorry
                     : lives.size() == 1 ? Feeling::Brave
                                         : Feeling::Calm;
    Vector2 look{.35f * Wave(5), cheers ? 0 : .2f};
    if (loses) {
      const Vector3 way = (*leaving)->node.FindBelow<HeartBalloon>()->node.WorldPosition() -
                          pilot->node.WorldPosition();
      look = Vector2{way.x, -way.y} / way.Length();
    }
    const float soft = 1 - std::exp(-14 * float(engine::loop.delta));
    pilot->look = Mix(pilot->look, look, soft);
    pilot->goggles = Mix(pilot->goggles, lives.size() == 1 && !loses ? 1 : 0, soft);
    pilot->arms = Mix(pilot->arms, cheers ? 1 : loses ? .7f : 0, soft);
    rescue->Switch(hasNone && !loses);
    if (rescue->IsOn()) rescue->position = Mix(rescue->position, {0, -238}, soft / 2);
    hop = cheers ? hop + float(engine::loop.delta) : 0;
    pilot->node.position.y =
        rest + 16 * pilot->arms + (hop < 1.5f ? 22 * Hop(std::fmod(hop, .5f) / .5f) : 0);
  }
  void Awake() override { rest = pilot->node.position.y; }

 private:
  bool cheers = false;
  float hop = 0, rest = 0;
};

/// Rises and sinks with the wind.
struct Floats : engine::Component {
  void LateUpdate() override {
    node.position = {4 * Wave(5.3), 7 * Wave(3.6)};
    node.rotation = engine::Quaternion::Euler(0, 0, 1.2f * Wave(4.4));
  }
};

/// Gives the basket, which hangs on the hearts.
Node& AddBalloon(Node& ride, StageStepScreen& screen) {
  Node& balloon = ride.AddChild("Balloon");
  balloon.Add<Floats>();
  auto& strings = balloon.AddChild("Strings").Add<Strings>();
  balloon.AddChild("Streamer", {-96, -124}).Add<WaveLine>().color = coral;
  auto& pilot = balloon.AddChild("Pilot", {0, -52}).Add<Pilot>();
  pilot.node.scale = {.92f, .92f, 1};
  pilot.hasGoggles = true;
  Node& basket = AddDrawing(balloon, "Basket", {0, -150}, Basket).node;

  Node& lives = balloon.AddChild("Lives", {0, 142});
  auto& counter = lives.Add<StageLifeCounterView>();
  counter.container = &lives.AddChild("Hearts");
  counter.lifePrefab = BuildLife;
  lives.Add<Bunch>().counter = &counter;
  Node& rescue = AddDrawing(balloon, "Rescue", {0, -520}, [](Painter& paint) {
                   for (auto [x, size] : {std::pair{-150.f, 120.f},
                                          {-74.f, 160.f},
                                          {24.f, 150.f},
                                          {104.f, 176.f},
                                          {176.f, 110.f}})
                     paint.Ellipse({x, 40 - size * .28f}, {size, size}, white);
                 }).node;
  strings.counter = screen.lifeCounterView = &counter;
  auto& crew = balloon.Add<Crew>();
  crew.screen = &screen;
  crew.pilot = &pilot;
  crew.rescue = &rescue;
  return basket;
}

// ---------------------------------------------------------------- the way

constexpr float pitch = 78;

/// All holes, then all faces, then all icons: what is alike is drawn in one go.
enum RowOrder { Holes, Faces, Icons };

/// Grows when it comes on.
struct PopsUp : engine::Component {
  void OnEnable() override {
    node.scale = {};
    engine::Tween::Scale(node, 1, .35f).Eases(Ease::OutBack);
  }
};

void Burst(Painter& paint, float seconds, std::initializer_list<Color> colors) {
  const float part = EaseOut(std::min(1.f, seconds / .6f));
  if (part == 1) return;
  paint.Arc({0, 0}, 30 + 44 * part, 12 * (1 - part), 0, 360, white.Faded(.9f));
  Sparks(paint, 12, 34 + 50 * part, 34 + 74 * part, 17 * (1 - part), colors);
}

StageStepProgressItemViewFill& AddFill(Node& item, bool isRight) {
  Node& node = item.AddChild(isRight ? "Correct" : "Wrong");
  auto& fill = node.Add<StageStepProgressItemViewFill>();
  fill.vfx = &node.AddChild("Burst").Add<ParticleEffect>(
      [isRight](Painter& paint, float seconds) {
        isRight ? Burst(paint, seconds, {sun, leaf, white})
                : Burst(paint, seconds, {colors::lightLilac, white});
      },
      .6f);
  auto& face = AddDrawing(node, "Face", {}, [isRight](Painter& paint) { Droplet(paint, isRight); });
  face.node.Add<PopsUp>();
  fill.vfx->order = face.order = Faces;
  return fill;
}

StageStepProgressItemView& BuildStep(Node& parent) {
  constexpr const char* tiers[] = {"🎈", "🥉", "🥈", "🥇", "🏆"};
  Node& node = parent.AddChild("Step");
  auto& item = node.Add<StageStepProgressItemView>();
  node.Add<engine::Drawing>([](Painter& paint) {
    paint.Ellipse({0, 0}, {66, 66}, {0xA9D3DF_rgb, 0xCFEAF0_rgb});
    paint.Ellipse({0, 3}, {62, 60}, {0xC6E6ED_rgb, 0xE4F6F8_rgb});
  });
  item.fillCorrect = &AddFill(node, true);
  item.fillWrong = &AddFill(node, false);
  for (const char* tier : tiers) {
    auto& icon = AddDrawing(node, "Tier", {0, 60}, [tier](Painter& paint) {
      paint.SoftSpot({0, 23}, {44, 16}, ink.Faded(.25f));
      paint.Emoji(tier, {0, 0}, 54);
    });
    icon.order = Icons;
    icon.tint = {1, 1, 1, .45f};
    icon.node.Switch(false);
    item.icons.push_back(&icon);
  }
  return item;
}

/// The steps beside each other, smaller where they would not fit, on a panel that holds them all.
class Row : public engine::Picture {
 public:
  StageStepProgressBarView* bar = nullptr;

  void LateUpdate() override {
    const engine::Label& text = *bar->textProgress;
    after = text.node.IsOn() ? Painter::TextWidth(text.text, text.height) + 40 : 0;
    const float count = bar->StepCount(), room = engine::Canvas::GetSize().width - 110 - after;
    const float scale = std::min(1.f, room / (pitch * count));
    length = pitch * count * scale;
    bar->container->position = {-after / 2, 0};
    bar->container->scale = {scale, scale, 1};
    for (int i = 0; i < bar->StepCount(); i++)
      bar->Items()[i]->node.position = {pitch * (i - (count - 1) / 2), 0};
    text.node.position = {length / 2 + 8, 0};
  }
  void Draw(Painter& paint) override {
    const float height = 34 + 66 * bar->container->scale.x;
    Panel(paint, {length + after + 36, height}, height / 2);
    const float end = (length - pitch) / 2;
    paint.Line({-after / 2 - end, 0}, {end - after / 2, 0}, 12, 0xD5E9EE_rgb);
  }

 private:
  float length = 0, after = 0;  // of the steps, and of the count behind them
};

void AddRow(Node& place, StageStepScreen& screen) {
  Node& node = place.AddChild("Steps");
  auto& bar = node.Add<StageStepProgressBarView>();
  node.Add<Row>().bar = &bar;
  bar.container = &node.AddChild("Items");
  bar.progressItemViewPrefab = BuildStep;
  bar.textProgress = &node.AddChild("Count").Add<engine::Label>("", 48.f, softInk);
  screen.progressBarView = &bar;
}

}  // namespace

// ---------------------------------------------------------------- all of it

Node& BuildFlight(engine::Scene& scene, StageStepScreen& screen) {
  const float below = (-720 - skyRim) * engine::Canvas::GetSize().height / 720;
  Node& canvas = AddCanvas(scene, "Transition", transitionOrder);
  canvas.Add<engine::InFront>();  // games come and go below it
  Node& sheet = canvas.AddChild("Sheet", {0, below});
  sheet.Add<Sky>();
  auto& clouds = sheet.AddChild("Clouds").Add<ParticleEffect>(DrawPassingClouds, 0.f, true);
  sheet.AddChild("Escort").Add<Escort>();
  Node& ride = canvas.AddChild("Ride", {0, below});
  Node& safe = engine::AddSafeArea(canvas).node;
  Node& way = AddWidget(safe, "Way", {.5f, 0}, {0, 80}, {}).node.AddChild("Slide", {0, -220});
  auto& title = AddTitleBar(safe, {});
  screen.titleBarView = &title;
  AddLeaveSign(safe);
  AddRow(way, screen);
  Node& basket = AddBalloon(ride, screen);

  auto& animation = canvas.Add<StageStepAnimation>();
  screen.animation = &animation;
  animation.fxBg = &clouds;
  animation.animator = &canvas.Add<engine::Animator>();
  animation.animator->Add({.name = "Away"});
  animation.animator->Add(
      {.name = "In",
       .seconds = .6f,
       .trigger = "in",
       .moves =
           {{sheet.position, {{0, {0, below}}, {.36f, {0, 0}, Ease::OutCubic}}},
            {ride.position,
             {{.06f, {0, below}}, {.4f, {0, 8}, Ease::OutCubic}, {.6f, {0, 0}, Ease::InOutSine}}},
            {way.position, {{.2f, {0, -220}}, {.5f, {0, 0}, Ease::OutBack}}}},
       .events = {{0, [&] { clouds.Play(); }}}});
  animation.animator->Add(
      {.name = "Out",
       .seconds = .42f,
       .trigger = "out",
       .moves = {{ride.position,
                  {{0, {0, 0}}, {.1f, {0, -16}, Ease::OutSine}, {.38f, {0, 760}, Ease::InCubic}}},
                 {way.position, {{0, {0, 0}}, {.22f, {0, -220}, Ease::InBack}}},
                 {sheet.position, {{.08f, {0, 0}}, {.42f, {0, below}, Ease::InCubic}}}},
       .events = {{0, [&] { title.Show(false); }}, {.42f, [&] { canvas.Switch(false); }}}});

  const auto& fades = app::GetFades();
  screen.gameFadeIn = fades.gameFadeIn;
  screen.gameFadeOut = fades.gameFadeOut;
  const auto& sounds = app::GetStageSounds();
  screen.loseLifeSFX = sounds.loseLifeSFX;
  screen.ambianceSFX = sounds.ambianceSFX;
  screen.nextLevelSFX = sounds.nextLevelSFX;
  screen.defeatTransitionMusic = sounds.defeatTransitionMusic;
  screen.gameOverMusic = sounds.gameOverMusic;
  screen.challengeStartMusic = sounds.challengeStartMusic;
  screen.challendEndMusic = sounds.challendEndMusic;
  screen.transitionMusic = sounds.transitionMusic;
  return basket;
}

}  // namespace menus::stages
