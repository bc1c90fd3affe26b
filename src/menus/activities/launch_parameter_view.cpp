#include "menus/activities/launch_parameter_view.h"

namespace menus::activities {
namespace {

void FillList(engine::Dropdown& dropdown, const char* key, int count, int value) {
  dropdown.options.clear();
  for (int i = 0; i < count; i++)
    dropdown.options.push_back(engine::LocalizedText{"Menus", key}.Text(i));
  dropdown.SetValueWithoutNotify(value);
}

}  // namespace

void LaunchParameterView::Show(const core::Activity& activity) {
  title->text = activity.name;
  description->Say(activity.GetComponent<core::ActivityDescriptor>()->localizedDescription);
  icon->SetSprite(activity.GetComponent<core::ActivityIcon>()->icon);
  SetVisible(true);
}

void LaunchParameterView::Start() {
  View::Start();
  launchButton->onClick.Add(this, &LaunchParameterView::OnLaunch);
  FillLists();
  engine::GetTexts().onChange.Add(this, &LaunchParameterView::FillLists);
  modeDropdown->onValueChanged.Add(this, &LaunchParameterView::OnModeChanged);
}

void LaunchParameterView::FillLists() {
  FillList(*speedDropdown, "Speed", 4, int(core::ActivitySpeed::Normal));
  FillList(*difficultyDropdown, "Difficulty", 3, int(core::ActivityDifficulty::Medium));
  FillList(*modeDropdown, "GameplayMode", 3, int(core::ActivityGameplayMode::Normal));
  OnModeChanged(modeDropdown->Value());
}

/// Harder and harder by itself: nothing else is to be chosen.
void LaunchParameterView::OnModeChanged(int mode) {
  for (auto* row : controlContainer->Children())
    if (row->FindBelow<engine::Dropdown>(true) != modeDropdown)
      row->Switch(mode != int(core::ActivityGameplayMode::Crescendo));
}

}  // namespace menus::activities
