#include "menus/activities/multiplication_activity_launch_parameter_view.h"

namespace menus::activities {
namespace {

/// The text tells all options by their number.
void FillList(engine::Dropdown& dropdown, const char* key, int count, int value) {
  dropdown.options.clear();
  for (int i = 0; i < count; i++)
    dropdown.options.push_back(engine::LocalizedText{"Menus", key}.Text(i));
  dropdown.SetValueWithoutNotify(value);
}

}  // namespace

void MultiplicationActivityLaunchParameterView::Show(const core::Activity& activity) {
  title->Say(engine::There(activity.GetComponent<core::ActivityDescriptor>()).localizedName);
  room->MoveIn(activity);
  room->isInSight = true;
  room->Wake(true);
  SetVisible(true);
}

void MultiplicationActivityLaunchParameterView::Start() {
  using Self = MultiplicationActivityLaunchParameterView;
  View::Start();
  launchButton->onClick.Add(this, &Self::OnLaunch);
  modeDropdown->onValueChanged.Add(this, &Self::OnModeChanged);
  const core::MultiplicationTableRange& range = lastChoice->range;
  multiplierRangeSlider->low = range.minMultiplier;
  multiplierRangeSlider->high = range.maxMultiplier;
  multiplicandRangeSlider->low = range.minMultiplicand;
  multiplicandRangeSlider->high = range.maxMultiplicand;
  for (const auto fill :
       {&Self::InitializeSpeedDropdownValues, &Self::InitializeDifficultyDropdownValues,
        &Self::InitializeModeDropdownValues}) {
    (this->*fill)();
    engine::GetTexts().onChange.Add(this, fill);
  }
}

void MultiplicationActivityLaunchParameterView::Update() {
  if (Visible() && engine::input.Released(engine::Key::Back)) SetVisible(false);
}

void MultiplicationActivityLaunchParameterView::InitializeSpeedDropdownValues() {
  FillList(*speedDropdown, "Speed", 4, int(lastChoice->speed));
}

void MultiplicationActivityLaunchParameterView::InitializeDifficultyDropdownValues() {
  FillList(*difficultyDropdown, "Difficulty", 3, int(lastChoice->difficulty));
}

void MultiplicationActivityLaunchParameterView::InitializeModeDropdownValues() {
  FillList(*modeDropdown, "GameplayMode", 3, int(lastChoice->mode));
  OnModeChanged(modeDropdown->Value());
}

/// Harder and harder by itself: nothing else is to be chosen.
void MultiplicationActivityLaunchParameterView::OnModeChanged(int mode) {
  room->Wake();
  for (auto* row : controlContainer->Children())
    if (row->FindBelow<engine::Dropdown>(true) != modeDropdown)
      row->Switch(mode != int(core::ActivityGameplayMode::Crescendo));
}

void RangeSliderValueDisplayer::Start() {
  rangeSlider->onValueChanged.Add(this, &RangeSliderValueDisplayer::OnValueChanged);
  engine::GetTexts().onChange.Add(this, &RangeSliderValueDisplayer::RefreshText);
  RefreshText();
}

void RangeSliderValueDisplayer::OnValueChanged(float low, float high) {
  text->text = low == high ? one.Text(int(low)) : localizedString.Text(int(low), int(high));
}

}  // namespace menus::activities
