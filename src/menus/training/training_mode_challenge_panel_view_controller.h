// The challenges of the chosen table, and its endless run.
#pragma once

#include "app/views/view.h"
#include "menus/training/training_mode_challenge_panel_button_view_controller.h"
#include "menus/training/training_mode_challenge_panel_infinite_button.h"
#include "menus/training/training_mode_feedback_controller.h"

namespace menus::training {

class TrainingModeChallengePanelViewController : public app::View {
 public:
  engine::Event<int> onChallengeSelection;
  engine::Event<> onFirstFocusLoss;  // hidden for the first time

  // ---- set by the scene
  std::vector<TrainingModeChallengePanelButtonViewController*> challengeButtons;
  TrainingModeChallengePanelInfiniteButton* infiniteModeButton = nullptr;
  engine::Label* currentTable = nullptr;
  TrainingModeFeedbackController* feedbackController = nullptr;

  void Display(modes::training::TrainingModeTableProgression& tableProgression);
  /// From the button that was played.
  engine::Task<void> SpawnBrains(int amount, int challenge, bool isInfiniteSequence);

  void Start() override;

 private:
  void OnFocusLoss(app::IView& view);

  engine::Inject<modes::training::TrainingModeProgression> progression;
  bool hasLostFirstFocus = false;
};

}  // namespace menus::training
