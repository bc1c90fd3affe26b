// How shall the mini-game be played? Opens over the menu.
#pragma once

#include "app/views/view_handlers.h"
#include "core/activities/activity.h"
#include "core/facts/multiplication_table_range.h"
#include "engine/choices.h"

namespace menus::activities {

class LaunchParameterView : public app::View {
 public:
  engine::Event<> onLaunch;

  // ---- set by the scene
  engine::Label *title = nullptr, *description = nullptr;
  engine::SpriteRenderer* icon = nullptr;
  engine::Button* launchButton = nullptr;
  engine::Node* controlContainer = nullptr;  // its rows
  engine::RangeSlider *multiplierRangeSlider = nullptr, *multiplicandRangeSlider = nullptr;
  engine::Dropdown *speedDropdown = nullptr, *difficultyDropdown = nullptr, *modeDropdown = nullptr;

  core::ActivitySpeed Speed() const { return core::ActivitySpeed(speedDropdown->Value()); }
  core::ActivityDifficulty Difficulty() const {
    return core::ActivityDifficulty(difficultyDropdown->Value());
  }
  core::ActivityGameplayMode GameplayMode() const {
    return core::ActivityGameplayMode(modeDropdown->Value());
  }

  void Show(const core::Activity& activity);
  void Start() override;

 private:
  void OnLaunch() { onLaunch(); }
  void FillLists();
  void OnModeChanged(int mode);
};

}  // namespace menus::activities
