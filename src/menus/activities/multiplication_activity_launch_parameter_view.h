// How shall the mini-game be played? Its room grows out of the house, with toys to choose with.
#pragma once

#include "app/views/view.h"
#include "core/facts/multiplication_table_range.h"
#include "engine/choices.h"
#include "menus/activities/room.h"

namespace menus::activities {

/// What the panel says. It comes back with the menu.
struct LaunchChoice {
  core::ActivityGameplayMode mode = core::ActivityGameplayMode::Normal;
  core::MultiplicationTableRange range = {};
  core::ActivitySpeed speed = core::ActivitySpeed::Normal;
  core::ActivityDifficulty difficulty = core::ActivityDifficulty::Medium;
};

class MultiplicationActivityLaunchParameterView : public app::View {
 public:
  engine::Event<> onLaunch;

  // ---- set by the scene
  engine::Button* launchButton = nullptr;
  engine::Node* controlContainer = nullptr;  // its rows
  engine::RangeSlider *multiplierRangeSlider = nullptr, *multiplicandRangeSlider = nullptr;
  engine::Dropdown *speedDropdown = nullptr, *difficultyDropdown = nullptr, *modeDropdown = nullptr;
  Room* room = nullptr;  // the chosen one
  engine::Label* title = nullptr;

  engine::Vector3 opensFrom;  // in the world: where its room is in the house

  core::MultiplicationTableRange Range() const {
    return {int(multiplierRangeSlider->low), int(multiplierRangeSlider->high),
            int(multiplicandRangeSlider->low), int(multiplicandRangeSlider->high)};
  }
  core::ActivitySpeed Speed() const { return core::ActivitySpeed(speedDropdown->Value()); }
  core::ActivityDifficulty Difficulty() const {
    return core::ActivityDifficulty(difficultyDropdown->Value());
  }
  core::ActivityGameplayMode GameplayMode() const {
    return core::ActivityGameplayMode(modeDropdown->Value());
  }

  LaunchChoice Choice() const { return {GameplayMode(), Range(), Speed(), Difficulty()}; }

  void Show(const core::Activity& activity);
  void Start() override;
  /// The back key closes it.
  void Update() override;

 private:
  void OnLaunch() { onLaunch(); }
  // Again in each language.
  void InitializeSpeedDropdownValues();
  void InitializeDifficultyDropdownValues();
  void InitializeModeDropdownValues();
  void OnModeChanged(int mode);

  engine::InjectOr<LaunchChoice> lastChoice;
};

/// Writes what a slider says.
class RangeSliderValueDisplayer : public engine::Component {
 public:
  engine::RangeSlider* rangeSlider = nullptr;
  engine::Label* text = nullptr;
  engine::LocalizedText localizedString;  // of its low and its high value,
  engine::LocalizedText one;              // and where both are the same

  void Start() override;

 private:
  void OnValueChanged(float low, float high);
  void RefreshText() { OnValueChanged(rangeSlider->low, rangeSlider->high); }
};

/// On a canvas of its own.
MultiplicationActivityLaunchParameterView& AddLaunchPanel(engine::Node& canvas);

}  // namespace menus::activities
