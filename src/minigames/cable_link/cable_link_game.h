// Every cable shall link a multiplication to its product. The clock's button ends the round.
#pragma once

#include "minigames/cable_link/cable_link_machine.h"
#include "minigames/framework/multiplication_activity_controller.h"

namespace minigames::cable_link {

struct CableFeedback : engine::Component {
  // ---- set by the scene
  engine::Node* feedbackSlide = nullptr;  // off until then
  engine::Label* feedbackText = nullptr;

  void GiveFeedback(bool correct) {
    feedbackText->text = engine::LocalizedText{"CableLink", correct ? "Right" : "Wrong"}.Text();
    feedbackSlide->Switch(true);
    feedbackSlide->scale = {};
    engine::Tween::Scale(*feedbackSlide, 1, .2f).Eases(engine::Ease::OutBack);
  }
};

class CableLinkGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  CableLinkMachine* cableLinkMachine = nullptr;
  CableFeedback* cableFeedback = nullptr;
  int questionCount = 4, answerCount = 6;

  /// Its own fact may not be among those that the board asks.
  core::Multiplication Explained() const override {
    return FactNear(cableLinkMachine->connectorGroupQuestion->Connectors().front()->Value());
  }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  bool IsAnswerCorrect() override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  QuestionResults GetResults(bool isCorrect) override;
  std::string GetExplanationMessage() override;

 private:
  core::Multiplication Asked(const Cable& cable) const;

  engine::CompletionSource<bool> playTaskCompletionSource;  // only the clock ends a round
};

}  // namespace minigames::cable_link
