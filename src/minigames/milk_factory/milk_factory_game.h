// How many trays make so many bottles? The belt brings them as long as a finger is down.
#pragma once

#include "app/look/calculation.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/milk_factory/milk_factory_rolling_belt.h"

namespace minigames::milk_factory {

class MilkFactoryGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  MilkFactoryRollingBelt* rollingBelt = nullptr;
  MilkFactoryBox* box = nullptr;
  app::look::Calculation* textQuestion = nullptr;
  engine::Node *successFeedback = nullptr, *failedFeedback = nullptr;  // off until then

  /// Trays fall fast: who lets go when the count is right must not see another one land.
  void Awake() override { Home().Physics().gravity = {0, -60}; }
  void Start() override;

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override { return box->Value() == asked.multiplicand; }
  QuestionResults GetResults(bool isCorrect) override { return {{asked, .1f, isCorrect}}; }
  core::Multiplication Explained() const override { return asked; }

 private:
  void OnAddMilk();

  core::Multiplication asked;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::milk_factory
