// The base of every mini-game: it owns the order of a round and asks the game only what the game
// knows.
//
// A round: the game plays, a delay passes, the timer starts. Then the first of three decides: the
// game's own verdict, the timer (its end or its button), or somebody outside. Bonus and feedback
// follow; a wrong answer is explained until the child presses the timer's button; the record is
// filled.
#pragma once

#include "app/scene_context_mono_loader.h"
#include "core/activities/multiplication_activity_installer.h"
#include "core/facts/multiplication_table_range.h"
#include "minigames/framework/bonus_xp.h"
#include "minigames/framework/notice_view.h"
#include "minigames/framework/timer_view.h"

namespace minigames::framework {

class MultiplicationActivityController : public engine::Component,
                                         public core::IActivityController {
 public:
  using Settings = core::ActivityRoundSettings;
  using StatePtr = std::shared_ptr<core::ActivityState>;
  using QuestionResults = std::vector<core::ActivityQuestionResult>;
  /// A game sets it to false when its feedback has taken its time.
  struct PlayFeedbackFlowPatch {
    bool needsExternalWait = true;
  };

  engine::Event<bool> onFeedback;  // true for a right answer

  // ---- the scene's own, unless whoever opens it binds others
  engine::InjectOr<core::Activity> activity;
  engine::InjectOr<Settings> settings;

  core::Multiplication Target() const { return settings->fact; }
  const Settings& Setting() const { return *settings; }
  int MinPotentialMultiplicand() const { return minPotentialMultiplicand; }
  int MaxPotentialMultiplicand() const { return maxPotentialMultiplicand; }

  engine::Task<StatePtr> PlaySession(engine::Token outerCancellation = {}) override;
  StatePtr State() const override { return state; }
  bool IsPlaying() const override { return playSession.has_value(); }
  core::Activity* GetActivity() const override { return activity.Get(); }
  const engine::CompletionSource<bool>& OverrideActivityCompletion() const override {
    return overrideActivityCompletion;
  }

  /// The fact that the end of the round tells, where the game draws its own.
  virtual core::Multiplication Explained() const { return Target(); }
  /// What the notice says after a wrong answer. An empty one shows no notice.
  virtual std::string GetExplanationMessage();

  void Start() override;  // an override calls this

 protected:
  // ---- what a game must say

  /// The game itself, until the child has answered: true for a right answer. Prepare the board in
  /// `Awake`: this may run before `Start`.
  virtual engine::Task<bool> Play(engine::Token cancellation) = 0;
  /// What the board says now: asked when the time is over.
  virtual bool IsAnswerCorrect() = 0;
  /// Shows that the answer was right or wrong.
  virtual engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                          std::shared_ptr<PlayFeedbackFlowPatch> patch) = 0;
  /// One record for each fact that it asked.
  virtual QuestionResults GetResults(bool isCorrect) = 0;

  // ---- what it may say otherwise

  virtual engine::Task<void> PlayBeforeTimer(engine::Token cancellation);
  /// Seconds. Asked for the round's speed and for Fast.
  virtual float GetTimer(core::ActivitySpeed speed, core::ActivityDifficulty difficulty);
  /// Reacts to the end of the time; true has the board judged again. The notice comes soon after
  /// this: what the child must have seen by then, as a ball that still flies, is shown here.
  virtual engine::Task<bool> PlayTimeout(engine::Token cancellation);

  /// The fact of this table that makes the number, or else comes before it.
  core::Multiplication FactNear(int number) const {
    return {Target().multiplier, std::max(1, number / Target().multiplier)};
  }
  /// How easily the activity is guessed.
  const core::ResultSettings& Chances() const;

  engine::Inject<Timer> timer;
  engine::Inject<TimerView> timerView;
  engine::Inject<NoticeView> noticeView;
  engine::Inject<BonusXpView> bonusXpView;
  core::MultiplicationTableRange targetRange;                       // the facts that it accepts
  int minPotentialMultiplicand = 1, maxPotentialMultiplicand = 10;  // what it may show beside
  /// Milliseconds from the verdict to the notice that explains it. It must not come before the
  /// result has been seen.
  int noticeViewDelay = 1000;

 private:
  engine::Task<StatePtr> RunSession(engine::Token outerCancellation);
  engine::Task<void> RunRound(engine::Token cancellation);
  engine::Task<void> PlayFeedbackSession(bool isAnswerCorrect, engine::Token cancellation);
  engine::Task<void> Explain(engine::Token cancellation);
  void OnTimerElapsed(float elapsed);
  void OnTimerEnd();
  void OnExplanationRead();

  engine::InjectOptional<app::SceneContextMonoLoader> escapeLoader;
  engine::Inject<BonusXpControllerFactory> bonusXpControllerFactory;
  const StatePtr state = std::make_shared<core::ActivityState>();
  const engine::CompletionSource<bool> overrideActivityCompletion;
  std::optional<engine::CompletionSource<StatePtr>> playSession;  // while a round runs
  engine::CompletionSource<bool> timerSignal;
  engine::CompletionSource<void> explanationRead;
};

}  // namespace minigames::framework
