#include "minigames/framework/multiplication_activity_controller.h"

#include <gtest/gtest.h>

#include "engine/errors_test.h"
#include "engine/rehearsal.h"
#include "minigames/framework/round_set.h"

namespace minigames::framework {
namespace {
using core::ActivityState;
using engine::Task;
using engine::Token;

/// Writes down what the session asks of it, and answers what the test has laid out.
class Quiz : public MultiplicationActivityController {
 public:
  engine::CompletionSource<bool> answer;
  bool isBoardRight = false, isRightAfterTimeout = false, waitsInFeedback = true;
  std::string explanation = "3x4=12", told;
  float feedbackSeconds = 0;
  core::MultiplicationTableRange& Range() { return targetRange; }

 protected:
  Task<void> PlayBeforeTimer(Token) override {
    told += "before ";
    co_return;
  }
  Task<bool> Play(Token) override {
    told += "play ";
    return answer;
  }
  bool IsAnswerCorrect() override {
    told += "judge ";
    return isBoardRight;
  }
  Task<bool> PlayTimeout(Token) override {
    told += "timeout ";
    const bool changes = std::exchange(isRightAfterTimeout, false);
    isBoardRight |= changes;
    co_return changes;
  }
  Task<void> PlayFeedback(bool isRight, Token cancellation,
                          std::shared_ptr<PlayFeedbackFlowPatch> patch) override {
    told += isRight ? "right " : "wrong ";
    patch->needsExternalWait = waitsInFeedback;
    co_await engine::Delay(feedbackSeconds, cancellation);
  }
  QuestionResults GetResults(bool isRight) override {
    told += "results ";
    return {{Target(), .1f, isRight}};
  }
  std::string GetExplanationMessage() override { return explanation; }
};

/// A round of four seconds that begins after half a one.
void BuildQuiz(engine::Scene& scene) {
  RoundSet round(scene, app::look::Meadow);
  auto& quiz = scene.AddChild("Game").Add<Quiz>();
  quiz.settings->playOnStart = false;
  quiz.settings->speed = core::ActivitySpeed::Fast;
  quiz.settings->playDelay = 500;
  quiz.settings->fact = {3, 4};
  auto activity = engine::Object::Make<core::Activity>();
  activity->name = "Quiz";
  activity->AddComponent<core::ActivityDuration>().duration = 4;
  round.Play(quiz, activity);
}

class SessionTest : public testing::Test {
 protected:
  /// What the round left behind: "Complete 3x4 10 % True".
  std::string Record() {
    std::string record{engine::EnumName(quiz.State()->state)};
    for (const auto& question : quiz.State()->questions) record += " " + question.ToString();
    return record;
  }
  void PressTimer() { rehearsal.Tap("TimerButton"); }
  /// The wrong answer's notice comes after a second and stays for 0.6.
  void ReadExplanation() {
    rehearsal.Seconds(1.8);
    PressTimer();
    rehearsal.Frames(1);
  }

  engine::Rehearsal rehearsal{engine::SceneSetup{.build = BuildQuiz}};
  Quiz& quiz = rehearsal.Get<Quiz>();
  Timer& timer = rehearsal.Get<Timer>();
};

TEST_F(SessionTest, ARightAnswerStaysForAWhile) {
  quiz.onFeedback.Add(&quiz, [this](bool isRight) { quiz.told += isRight ? "yes " : "no "; });
  const auto session = quiz.PlaySession();
  EXPECT_TRUE(quiz.IsPlaying());
  EXPECT_EQ(quiz.told, "play ");
  rehearsal.Seconds(.4);
  EXPECT_FALSE(timer.IsPlaying());
  rehearsal.Seconds(1.2);
  EXPECT_EQ(quiz.told, "play before ");
  quiz.answer.Complete(true);
  rehearsal.Frames(1);
  EXPECT_FALSE(timer.IsPlaying());
  EXPECT_NEAR(quiz.State()->elapsed, 1.1, .05);
  EXPECT_EQ(quiz.State()->state, ActivityState::State::Awake);
  rehearsal.Seconds(1.4);
  EXPECT_FALSE(session.Ended());
  rehearsal.Seconds(.2);
  EXPECT_EQ(session.Get(), quiz.State());
  EXPECT_EQ(quiz.told, "play before right yes results ");
  EXPECT_EQ(Record(), "Complete 3x4 10.00 % True");
  EXPECT_TRUE(quiz.State()->success);
  EXPECT_FALSE(quiz.IsPlaying());
}

TEST_F(SessionTest, NobodyLeavesARoundThatIsWon) {
  const auto& leave = rehearsal.Find("Leave");
  for (const bool isRight : {false, true}) {
    quiz.answer = {};
    const auto session = quiz.PlaySession();
    rehearsal.Seconds(1);
    EXPECT_TRUE(leave.IsOn());
    quiz.answer.Complete(isRight);
    rehearsal.Frames(2);
    EXPECT_EQ(leave.IsOn(), !isRight);
    ReadExplanation();
    EXPECT_TRUE(session.Succeeded());
  }
}

TEST_F(SessionTest, AGameMayEndItsOwnFeedback) {
  quiz.waitsInFeedback = false;
  quiz.feedbackSeconds = .5f;
  const auto session = quiz.PlaySession();
  quiz.answer.Complete(true);  // before the timer has started
  rehearsal.Seconds(.9);
  EXPECT_FALSE(session.Ended());
  rehearsal.Seconds(.2);
  EXPECT_TRUE(session.Succeeded());
  EXPECT_EQ(quiz.State()->elapsed, 0);
}

TEST_F(SessionTest, AWrongAnswerIsExplainedUntilTheTimerIsPressed) {
  const auto session = quiz.PlaySession();
  rehearsal.Seconds(.6);
  quiz.answer.Complete(false);
  rehearsal.Frames(1);
  PressTimer();  // too early
  rehearsal.Seconds(1.2);
  EXPECT_EQ(rehearsal.Get<NoticeView>().content->text, "3x4=12");
  rehearsal.Seconds(30);
  EXPECT_FALSE(session.Ended());
  PressTimer();
  rehearsal.Frames(1);
  EXPECT_TRUE(session.Succeeded());
  EXPECT_EQ(quiz.told, "play before wrong results ");
  EXPECT_EQ(Record(), "Failure 3x4 10.00 % False");
}

TEST_F(SessionTest, WithoutAnExplanationThereIsNoNotice) {
  quiz.explanation = "";
  const auto session = quiz.PlaySession();
  rehearsal.Seconds(.6);
  quiz.answer.Complete(false);
  rehearsal.Frames(4);
  PressTimer();
  rehearsal.Frames(1);
  EXPECT_TRUE(session.Succeeded());
  EXPECT_EQ(rehearsal.Get<NoticeView>().content->text, "");
}

TEST_F(SessionTest, TheEndOfTimeHasTheBoardJudged) {
  struct Case {
    const char* name;
    bool isBoardRight, isRightAfterTimeout, isPressed;
    const char *told, *record;
  };
  for (const Case& round : {
           Case{"right", true, false, false, "play before judge timeout right results ",
                "Complete 3x4 10.00 % True"},
           Case{"wrong", false, false, false, "play before judge timeout wrong results ",
                "Timeout 3x4 10.00 % False"},
           Case{"right in the end", false, true, false,
                "play before judge timeout judge right results ", "Complete 3x4 10.00 % True"},
           Case{"pressed", false, false, true, "play before judge timeout wrong results ",
                "Timeout 3x4 10.00 % False"},
       }) {
    SCOPED_TRACE(round.name);
    quiz.told = "";
    quiz.isBoardRight = round.isBoardRight;
    quiz.isRightAfterTimeout = round.isRightAfterTimeout;
    const auto session = quiz.PlaySession();
    rehearsal.Seconds(1);
    if (round.isPressed) PressTimer();
    rehearsal.Seconds(round.isPressed ? .1 : 3.7);
    EXPECT_FALSE(timer.IsPlaying());
    if (!quiz.State()->success)
      ReadExplanation();
    else
      rehearsal.Seconds(1.5);
    EXPECT_TRUE(session.Succeeded());
    EXPECT_EQ(quiz.told, round.told);
    EXPECT_EQ(Record(), round.record);
  }
}

TEST_F(SessionTest, AnOverrideDecidesThisRoundAndAllLaterOnes) {
  quiz.OverrideActivityCompletion().Complete(true);
  for (int round = 0; round < 2; round++) {
    const auto session = quiz.PlaySession();
    rehearsal.Seconds(2.2);
    EXPECT_TRUE(session.Succeeded());
    EXPECT_EQ(Record(), "Complete 3x4 5.00 % True");
    EXPECT_TRUE(quiz.State()->questions[0].generated);
  }
}

TEST_F(SessionTest, IsJoinedByWhoComesLater) {
  const auto first = quiz.PlaySession();
  engine::CancellationSource impatient;
  const auto second = quiz.PlaySession(impatient);
  impatient.Cancel();
  quiz.answer.Complete(true);
  rehearsal.Seconds(2.2);
  EXPECT_EQ(first.Get(), second.Get());
  EXPECT_EQ(quiz.told, "play before right results ");
}

TEST(ClosedSessionTest, EndsInEachOfItsPhases) {
  for (const double seconds : {.2, 1., 1.6, 3., 5.}) {  // delay, race, feedback, notice, explained
    SCOPED_TRACE(seconds);
    engine::Rehearsal rehearsal{engine::SceneSetup{.build = BuildQuiz}};
    auto& quiz = rehearsal.Get<Quiz>();
    const auto state = quiz.State();
    const auto first = quiz.PlaySession(), joined = quiz.PlaySession();
    rehearsal.Seconds(std::min(seconds, 1.5));
    if (seconds > 1.5) quiz.answer.Complete(false);
    rehearsal.Seconds(std::max(0., seconds - 1.5));
    rehearsal.TakeLog();
    rehearsal.GetScene().Close();
    engine::loop.Frame();
    EXPECT_TRUE(first.WasCancelled());
    EXPECT_TRUE(joined.WasCancelled());
    EXPECT_TRUE(state->questions.empty());
    const auto log = rehearsal.TakeLog();
    ASSERT_EQ(log.size(), 1);
    EXPECT_EQ(log[0].text, "Activity Quiz play session was cancelled");
  }
}

TEST_F(SessionTest, ACallersTokenCancelsItForGood) {
  engine::CancellationSource menu;
  const auto session = quiz.PlaySession(menu);
  rehearsal.Seconds(1);
  menu.Cancel();
  rehearsal.Frames(2);
  EXPECT_TRUE(session.WasCancelled());
  EXPECT_TRUE(quiz.IsPlaying());
  EXPECT_TRUE(quiz.PlaySession().WasCancelled());
}

TEST_F(SessionTest, AFailureIsToldToAllAndTheNextRoundStartsAfresh) {
  auto message = [](const auto& session) { return engine::ErrorOf([&] { session.Get(); }); };
  quiz.Range() = {5, 9, 1, 10};
  const std::string outOfRange = message(quiz.PlaySession());
  EXPECT_EQ(outOfRange.find("target multiplication 3x4 is out of range "), 0) << outOfRange;
  EXPECT_EQ(quiz.told, "");
  EXPECT_FALSE(quiz.IsPlaying());
  quiz.Range() = {};

  const auto first = quiz.PlaySession(), joined = quiz.PlaySession();
  rehearsal.Seconds(1);
  quiz.answer.Fail(std::make_exception_ptr(engine::InvalidOperationException("torn card")));
  rehearsal.Frames(1);
  EXPECT_EQ(message(first), "torn card");
  EXPECT_EQ(message(joined), "torn card");
  const auto log = rehearsal.TakeLog();
  EXPECT_EQ(
      std::ranges::count(log, "InvalidOperationException: torn card", &engine::LogEntry::text), 1);

  quiz.answer = {};
  const auto next = quiz.PlaySession();
  quiz.answer.Complete(true);
  rehearsal.Seconds(2.2);
  EXPECT_TRUE(next.Succeeded());
}

}  // namespace
}  // namespace minigames::framework
