// What stands behind the mini-games of a run while they change, and the card that announces them.
#include "app/audio/screen_sounds.h"
#include "core/stages/stage_installers.h"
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

/// It jumps in, is read, and flies off; somebody looks over its edge meanwhile.
struct Card {
  Node &card, &peeking, &hands;

  engine::AnimatorState Shown(std::string name, std::string trigger, float seconds,
                              float arrives) const {
    return {.name = std::move(name),
            .seconds = seconds,
            .trigger = std::move(trigger),
            .next = "Hidden",
            .pose = [*this, seconds, arrives](float time) { Pose(time, seconds, arrives); }};
  }
  void Pose(float time, float seconds, float arrives) const {
    const float in = engine::Eased(Ease::OutBack, std::min(1.f, time / arrives));
    const float out = std::clamp((time - seconds + .3f) / .3f, 0.f, 1.f);
    const float size = in * (1 - .3f * out);
    card.scale = {size, size, 1};
    card.rotation = engine::Quaternion::Euler(0, 0, 9 * (1 - in) - 10 * out);
    card.position = {0, -46 + 800 * engine::Eased(Ease::InBack, out)};
    const float up =
        engine::Eased(Ease::OutBack, std::clamp((time - arrives * .6f) / .3f, 0.f, 1.f));
    peeking.position = {0, 78 + 108 * up};
    hands.scale = {1, up, 1};
  }
};

void DrawHands(Painter& paint) {
  for (float side : {-1.f, 1.f})
    for (float finger : {-17.f, 0.f, 17.f})
      paint.Ellipse({side * 122 + finger, finger == 0 ? 3.f : 0.f}, {24, 36},
                    {colors::lightDrop, colors::drop, colors::dropRim, 4});
}

DefaultActivityPresenter& AddCard(engine::Scene& scene) {
  Node& canvas = AddCanvas(scene, "Card", transitionOrder + 20);
  auto& presenter = canvas.Add<DefaultActivityPresenter>();
  Node& card = canvas.AddChild("Card");
  Node& peeking = card.AddChild("Peeking");
  auto& pilot = peeking.AddChild("Pilot").Add<Pilot>();
  pilot.hasGoggles = true;
  pilot.look = {0, .8f};
  AddDrawing(card, "Panel", {}, [](Painter& paint) { app::look::Panel(paint, cardSize, 56); });
  Node& hands = AddDrawing(card, "Hands", {0, cardSize.height / 2 - 4}, DrawHands).node;
  auto& text = AddWidget(card, "Description", {cardSize.width - 90, cardSize.height - 40}).node;
  presenter.descriptorText = &text.Add<engine::Label>("", 56.f);
  presenter.showDescriptionSFX = app::GetStageSounds().showDescriptionSFX;

  const Card moves{card, peeking, hands};
  presenter.animator = &canvas.Add<engine::Animator>();
  presenter.animator->Add({.name = "Hidden", .pose = [&card](float) { card.scale = {0, 0, 1}; }});
  presenter.animator->Add(moves.Shown("Shown", "show", 1.8f, .35f));
  presenter.animator->Add(moves.Shown("ShownQuickly", "show_quick", 1.1f, .22f));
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

/// Whoever leaves a run in the middle must hear the next game all the same.
class Leaving : public engine::Component {
 public:
  /// Later than a screen between two steps, which may just have opened, makes them silent.
  void OnDestroy() override { PlayLater(*audioManager, app::GetFades().gameFadeIn, 100); }

 private:
  engine::Inject<app::IAudioEventManager> audioManager;
};

}  // namespace

void BuildStagePlayer(engine::Scene& scene) {
  AddCanvas(scene, "Background", -200).AddChild("Sky").Add<Sky>();
  scene.AddChild("Leaving").Add<Leaving>();
  scene.container.Bind<core::IActivityPresenter>(AddCard(scene));
  scene.container.Install<core::StagePlayerInstaller>(MakeStage());
}

}  // namespace menus::stages
