// Which beetles belong in the table? The frog eats all of them, and nothing else.
#pragma once

#include "minigames/framework/debug_panels.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/frog/shooter.h"

namespace minigames::frog {

class SlingshotFeedback : public engine::Component {
 public:
  // ---- set by the scene
  engine::Node *winScreen = nullptr, *loseScreen = nullptr;  // off until then
  engine::Node* frog = nullptr;                              // whose face they show
  engine::Task<void> WinAnimation() { return Show(*winScreen, "Win"); }
  engine::Task<void> LoseAnimation() { return Show(*loseScreen, "Lose"); }

 private:
  engine::Task<void> Show(engine::Node& screen, std::string name);
};

class SlingshotGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  Shooter* shooter = nullptr;
  SlingshotFeedback* feedback = nullptr;
  engine::Label* currentTableIndicator = nullptr;
  engine::Node* targetContainer = nullptr;
  frog::Target& (*targetPrefab)(engine::Node& parent) = nullptr;
  int numberOfMultiples = 3, numberOfIntruders = 3;

  /// Those that still fly.
  std::vector<frog::Target*> Flying() const;

  void Start() override;
  /// That of the last beetle.
  core::Multiplication Explained() const override {
    return isCorrect ? activityQuestionResults.back().multiplication : Target();
  }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return isCorrect; }
  QuestionResults GetResults(bool) override { return activityQuestionResults; }
  std::string GetExplanationMessage() override;

 private:
  int GenerateRandomMultiple() const;
  int GenerateRandomIntruder() const;
  void AddTarget(bool isIntruder, int value, engine::Vector2 from, engine::Vector2 to);
  void OnHitTargets(const Shooter::Targets& hit, const HitInfo&);
  void AddQuestionResult(bool isIntruder, int value);
  engine::Task<void> FeedbackCoroutine(bool isAnswerCorrect);

  bool isGameComplete = false, isCorrect = false;
  int correctAnswerCount = 0;
  std::vector<engine::Ref<frog::Target>> targets;
  Shooter::Targets swallowed;  // by the last shot: they fly until the end of its frame
  QuestionResults activityQuestionResults;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

class SlingshotTestAssistant : public framework::TestAssistant {
 protected:
  void DisplayGUI(engine::Node& options) override {
    TestAssistant::DisplayGUI(options);
    AddVerdicts(options, [](bool isRight) { engine::Log(isRight ? "1" : "2"); });
  }
};

}  // namespace minigames::frog
