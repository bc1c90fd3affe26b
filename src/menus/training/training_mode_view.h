// All tables of the training menu, and the endless run over all of them.
#pragma once

#include "menus/training/training_mode_table_button_view_controller.h"

namespace menus::training {

class TrainingModeView : public engine::Component {
 public:
  engine::Event<int> onTableSelection;
  engine::Event<> onInfiniteModeSelection;

  // ---- set by the scene
  std::vector<TrainingModeTableButtonViewController*> tableButtons;  // they open in this order
  engine::Button* infiniteModeButton = nullptr;
  engine::Label* infiniteModeHighscore = nullptr;

  const std::string& InfiniteModeHighScoreText() const { return infiniteModeHighscore->text; }
  void SetInfiniteModeHighScoreText(std::string to) { infiniteModeHighscore->text = std::move(to); }

  engine::Task<void> Init(bool enableTransitionAnimations) {
    for (auto* button : tableButtons) co_await button->Init(enableTransitionAnimations);
  }
  void TriggerTransitionAnimations() {
    for (auto* button : tableButtons) button->TriggerTransitionAnimations();
  }

  void Start() override {
    infiniteModeButton->onClick.Add(this, &TrainingModeView::OnInfiniteModeButtonClick);
    for (auto* button : tableButtons)
      button->onTableSelection.Add(this, &TrainingModeView::OnTableButtonClick);
  }

 private:
  void OnTableButtonClick(int table) { onTableSelection(table); }
  void OnInfiniteModeButtonClick() { onInfiniteModeSelection(); }
};

}  // namespace menus::training
