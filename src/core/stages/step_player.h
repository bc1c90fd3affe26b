// What the player of a stage and that of an endless run share: lives, and steps with a screen
// between them.
//
// One step: a card tells what the mini-game wants, which waits behind it; the child plays; the
// screen between two steps shows what that cost, and covers the change to the next one.
#pragma once

#include "app/scene_context_loader.h"
#include "core/activities/multiplication_activity_installer.h"
#include "core/stages/stage_player.h"
#include "core/stages/stage_step_settings.h"

namespace core {

/// Loads mini-games and presents them.
class ActivityStagePlayer : public engine::Object,
                            public engine::IInitialize,
                            public engine::IDispose,
                            public IStagePlayer {
 public:
  /// Ends a play that still runs: its scene goes.
  void Dispose() override { play.Cancel(); }

 protected:
  /// Milliseconds; the mini-game's clock waits for both.
  struct Card {
    int before, after;
    int Together() const { return before + after; }
  };
  explicit ActivityStagePlayer(Card card) : card(card) {}

  using Controller = engine::Ref<IActivityController>;
  /// Replaces the mini-game before it.
  engine::Task<Controller> LoadActivity(std::shared_ptr<Activity> activity,
                                        std::shared_ptr<ActivityRoundSettings> round,
                                        engine::Token cancellation);
  engine::Task<void> ShowDescription(Activity& activity, engine::Token cancellation);
  /// Joins the round that has begun by itself, until nobody wants it any more.
  engine::Task<std::shared_ptr<ActivityState>> PlayRound(IActivityController& controller,
                                                         engine::Token cancellation);
  /// Nothing where it has gone already.
  engine::Task<void> Unload(std::string scene);

  const Card card;
  engine::Inject<Stage> stage;
  engine::Inject<app::ISceneContextLoader> sceneLoader;
  engine::Inject<IActivityPresenter> activityPresenter;
  engine::CancellationSource play;
  std::string lastActivityScene;
};

class StepPlayer : public ActivityStagePlayer {
 protected:
  struct Rhythm {
    Card card;
    int screen, lastScreen;  // milliseconds that the screen between two steps stays
    std::string screenScene;
  };
  explicit StepPlayer(Rhythm rhythm)
      : ActivityStagePlayer(rhythm.card), rhythm(std::move(rhythm)) {}

  void Begin(std::shared_ptr<IStageResult> result, const engine::Token& cancellation);
  /// False if an error ended it, which is logged.
  engine::Task<bool> TryStep(const ManualSubStage& step);
  /// Takes the last mini-game and the screen away.
  engine::Task<void> StageComplete();

  virtual Multiplication ChooseFact(const ManualSubStage& step) const {
    return step.multiplications.at(0);
  }
  virtual bool DisplaysBonusXp(const ManualSubStage& step) const = 0;
  virtual void BindScreen(engine::Container& container,
                          const StageStepTransitionSettings& settings) const = 0;

  const Rhythm rhythm;
  std::shared_ptr<IStageResult> result;
  std::vector<ManualSubStage*> steps;  // those of the stage
  int lives = 0;

 private:
  engine::Task<void> PlayStep(const ManualSubStage& step);
  engine::Task<void> PlayStepTransition(std::shared_ptr<app::AudioEvent> fadeIn);

  int screenDuration = 0;
};

}  // namespace core
