// What stands behind the mini-games of a run while they change, and the card that announces them.
#include "app/audio/screen_sounds.h"
#include "core/stages/stage_installers.h"
#include "engine/camera.h"
#include "engine/in_front.h"
#include "engine/random.h"
#include "menus/activities/presenter/activity_presenter.h"
#include "menus/stages/flight.h"
#include "menus/stages/stage_step_screen.h"
#include "minigames/framework/mini_game.h"

namespace menus::stages {
using activities::presenter::DefaultActivityPresenter;
using engine::Ease;
using engine::Node;

namespace {

// ---------------------------------------------------------------- the card

constexpr Size cardSize{780, 250};

/// It jumps in, is read, and becomes the line that goes on telling the task. Meanwhile a friend
/// looks over its edge, each time another.
class Card : public engine::Component {
 public:
  engine::Node* peeking = nullptr;
  engine::Node* hands = nullptr;
  int who = 1;

  engine::AnimatorState Shown(std::string name, std::string trigger, float seconds, float arrives) {
    return {.name = std::move(name),
            .seconds = seconds,
            .trigger = std::move(trigger),
            .next = "Hidden",
            .pose = [=, this](float time) { Pose(time, seconds, arrives); },
            .events = {{0, [this] { who = (who + 1) % std::size(coats); }}}};
  }

 private:
  void Pose(float time, float seconds, float arrives) {
    const float in = engine::Eased(Ease::OutBack, std::min(1.f, time / arrives));
    const float out =
        engine::Eased(Ease::InQuad, std::clamp((time - seconds + .3f) / .3f, 0.f, 1.f));
    constexpr Vector2 line{0, 200};
    node.scale = engine::Vector3(Mix(Vector2{in, in}, Vector2{.7f, .2f}, out), 1);
    node.rotation = engine::Quaternion::Euler(0, 0, 9 * (1 - in));
    node.position = Mix(Vector2{0, -70}, line, out);
    const float up =
        engine::Eased(Ease::OutBack, std::clamp((time - arrives * .6f) / .3f, 0.f, 1.f));
    peeking->position = {0, 70 + 100 * up};
    hands->scale = {1, up, 1};
  }
};

DefaultActivityPresenter& AddCard(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Card", transitionOrder + 20);
  canvas.Add<engine::InFront>();
  auto& presenter = canvas.Add<DefaultActivityPresenter>();
  Node& node = canvas.AddChild("Card");
  auto& card = node.Add<Card>();
  card.peeking = &AddDrawing(node, "Friend", {}, [&card](Painter& paint) {
                    auto large = paint.Place({0, 0}, 0, 2.8f);
                    Friend(paint, card.who);
                  }).node;
  AddDrawing(node, "Panel", {}, [](Painter& paint) { app::look::Panel(paint, cardSize, 56); });
  card.hands = &AddDrawing(node, "Hands", {0, cardSize.height / 2 - 4}, [&card](Painter& paint) {
                  const auto& [light, body, rim] = coats[card.who];
                  for (float side : {-1.f, 1.f})
                    for (float finger : {-17.f, 0.f, 17.f})
                      paint.Ellipse({side * 112 + finger, finger == 0 ? 3.f : 0.f}, {24, 36},
                                    {light, body, rim, 4});
                }).node;
  auto& text = AddWidget(node, "Description", {cardSize.width - 90, cardSize.height - 40}).node;
  presenter.descriptorText = &text.Add<engine::Label>("", 56.f);
  presenter.showDescriptionSFX = app::GetStageSounds().showDescriptionSFX;

  presenter.animator = &canvas.Add<engine::Animator>();
  presenter.animator->Add({.name = "Hidden", .moves = {{node.scale, {{0, {0, 0, 1}}}}}});
  presenter.animator->Add(card.Shown("Shown", "show", 1.8f, .35f));
  presenter.animator->Add(card.Shown("ShownQuickly", "show_quick", 1.1f, .22f));
  return presenter;
}

// ---------------------------------------------------------------- the stage

/// The games that there are, in any order, each with facts of the tables 2 to 5 that it takes.
std::shared_ptr<core::Stage> MakeStage() {
  constexpr int steps = 7;
  struct Choice {
    std::shared_ptr<core::Activity> activity;
    std::vector<core::Multiplication> facts;
  };
  std::vector<Choice> choices;
  for (const auto* game : minigames::framework::MiniGameCatalog::All()) {
    auto facts = game->Facts();
    std::erase_if(facts, [](auto& fact) { return fact.multiplier < 2 || fact.multiplier > 5; });
    if (!facts.empty()) choices.push_back({game->activity, std::move(facts)});
  }
  engine::random.Shuffle(choices);
  auto stage = engine::Object::Make<core::Stage>();
  stage->name = "First steps";
  for (int i = 0; i < steps; i++) {
    const auto& [activity, facts] = choices[i % choices.size()];
    auto& step = stage->AddComponent<core::ManualSubStage>();
    step.activities = {activity};
    step.multiplications = {engine::random.Element(facts)};
    step.displayBonusXp = true;
  }
  return stage;
}

/// The sky behind the mini-games. One with cameras of its own fills the screen: to its later
/// cameras the sky would stand in front of what the first one saw.
class Backdrop : public engine::Component {
 public:
  void LateUpdate() override { node.FindChild("Sky")->Switch(engine::Camera::All().empty()); }
};

/// Whoever leaves a run in the middle must hear the next game all the same, and the menus, also
/// those that didn't start the run.
class Leaving : public engine::Component {
 public:
  /// Later than a screen between two steps, which may just have opened, makes games silent.
  void OnDestroy() override {
    for (auto& fade : {app::GetFades().gameFadeIn, app::GetFades().musicMenuFadeInSnapshot})
      PlayLater(*audioManager, fade, .1);
  }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace

void BuildStagePlayer(engine::Scene& scene) {
  Node& background = AddCanvas(scene, "Background", -200);
  background.AddChild("Sky").Add<Sky>();
  background.Add<Backdrop>();
  scene.AddChild("Leaving").Add<Leaving>();
  scene.container.Bind<core::IActivityPresenter>(AddCard(scene));
  scene.container.Install<core::StagePlayerInstaller>(MakeStage());
}

}  // namespace menus::stages
