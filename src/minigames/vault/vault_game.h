// Which factor opens the safe? Full turns of its dial count up to it.
#pragma once

#include "minigames/framework/multiplication_activity_controller.h"
#include "minigames/vault/safe.h"
#include "minigames/vault/vault_code_enter.h"

namespace minigames::vault {

class VaultGame : public framework::MultiplicationActivityController {
 public:
  // ---- set by the scene
  engine::Label* textQuestion = nullptr;
  engine::Label* solution = nullptr;        // behind the door
  engine::Node* vaultDoor = nullptr;        // turns on its hinge
  engine::Node* explodeFeedback = nullptr;  // off until then
  std::vector<VaultCodeEnter*> codeEnters;
  Hamster* hamster = nullptr;

  /// The one that the child turns.
  VaultCodeEnter& FreeDial() const { return *multiplierCodeEnter; }

 protected:
  engine::Task<bool> Play(engine::Token cancellation) override;
  engine::Task<void> PlayFeedback(bool isAnswerCorrect, engine::Token cancellation,
                                  std::shared_ptr<PlayFeedbackFlowPatch> patch) override;
  bool IsAnswerCorrect() override {
    return multiplierCodeEnter->currentValue == asked.multiplicand;
  }
  QuestionResults GetResults(bool isCorrect) override { return {{asked, .1f, isCorrect}}; }
  core::Multiplication Explained() const override { return asked; }

 private:
  void CodeEnterOnAddValue(int value);

  VaultCodeEnter* multiplierCodeEnter = nullptr;
  core::Multiplication asked;
  engine::CompletionSource<bool> playTaskCompletionSource;
};

}  // namespace minigames::vault
