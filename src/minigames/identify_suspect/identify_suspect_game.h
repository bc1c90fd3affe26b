// Somebody ate the biscuits, and hides behind the right answer.
#pragma once

#include "engine/widgets.h"
#include "minigames/framework/mult_answer_base.h"
#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/identify_suspect/line_up.h"

namespace minigames::identify_suspect {

class IdentifySuspectSuspect : public framework::MultAnswerBase {
 public:
  engine::Event<IdentifySuspectSuspect&> onClicked;

  // ---- set by the scene
  engine::Button* button = nullptr;
  engine::Picture* image = nullptr;  // the light behind it
  Raccoon* raccoon = nullptr;

  /// Its place in the row, from 0 to 2.
  void SetOrder(int order);
  void Active(bool to) { button->isInteractable = to; }

  void Start() override;

 private:
  void OnClickAnswer();
};

class IdentifySuspectGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  IdentifySuspectSuspect& (*suspectPrefab)(engine::Node& parent) = nullptr;
  engine::Node* suspectParent = nullptr;
  engine::Label* textQuestion = nullptr;

  const std::vector<IdentifySuspectSuspect*>& Suspects() const { return suspects; }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  /// All of them come first.
  engine::Task<void> PlayBeforeTimer(engine::Token) override { return arrival; }
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override;
  QuestionResults GetResults(bool isCorrect) override;
  core::Multiplication Explained() const override { return asked; }

 private:
  engine::Task<void> InitializeSuspects(std::vector<int> answers);
  void SuspectOnClicked(IdentifySuspectSuspect& suspect);

  std::vector<IdentifySuspectSuspect*> suspects;
  IdentifySuspectSuspect* selectedSuspect = nullptr;
  core::Multiplication asked;
  engine::Task<void> arrival = engine::CompletionSource<void>();
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::identify_suspect
