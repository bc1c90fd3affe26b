#include "family/settings/profile_details_edit_view.h"

#include "engine/blanks.h"
#include "engine/layout.h"
#include "family/kids/characters.h"
#include "family/kids/profile_create_scene_view.h"
#include "family/settings/pages.h"
#include "family/settings/profile_changes.h"

namespace family::settings {
using namespace app::look;
using engine::Node;

void ProfileDetailsEditView::SetProfile(app::ProfilePtr to) {
  profile = std::move(to);
  before = kids::ToKid(*profile);
  nameField->text = before.name;
  ageField->text = before.age ? std::to_string(before.age) : "";
  character = before.character;
  node.Switch(true);
  nameField->Focus();
}

void ProfileDetailsEditView::Update() {
  std::erase_if(ageField->text, [](char letter) { return letter < '0' || letter > '9'; });
  *isAgeWrong = !ageField->text.empty() && !kids::AgeIn(ageField->text);
  ageCaption->text = engine::TextOf("Parents", *isAgeWrong ? "WrongAge" : "Age");
  ageCaption->color = *isAgeWrong ? 0xB83028_rgb : palette::softInk;
}

void ProfileDetailsEditView::OnSaveClick() {
  const auto age = kids::AgeIn(ageField->text);
  if (!age && !ageField->text.empty()) return;
  const std::string name(engine::Trimmed(nameField->text));
  const bool isNewName = !name.empty() && name != engine::Trimmed(before.name);
  if (isNewName && kids::ProfileCreateSceneView::IsNameTaken(name))
    return engine::TextField::LeaveAll();  // what is typed now is for whoever tells so
  ChangeDetails(core::WumbaFamilyManager::Need(), profile, isNewName ? nameField->text : "",
                age == before.age ? std::nullopt : age,
                character == before.character ? "" : character);
  OnCancelClick();
}

void ProfileDetailsEditView::OnCancelClick() {
  engine::TextField::LeaveAll();
  profile = nullptr;
  node.Switch(false);
}

ProfileDetailsEditView& AddProfileDetailsEditView(Node& rows) {
  Node& form = AddGroup(rows);
  form.name = "Form";
  form.Need<engine::Column>().after = 22;
  auto& view = form.Add<ProfileDetailsEditView>();
  Node& fields = AddFieldRow(form);
  view.nameField = &AddField(fields, "Name", {"Parents", "Name"}, 386).line;
  view.nameField->longest = 40;
  const auto age = AddField(fields, "Age", {}, 190);
  view.ageField = &age.line;
  view.ageField->longest = 3;
  view.ageCaption = &age.caption;
  view.isAgeWrong = &age.isWrong;
  AddAvatarChoice(
      form, kids::Characters(), 6, {96, 96},
      [&view](const Avatar& who) { return view.character == who.name; },
      [&view](const Avatar& who) { view.character = who.name; });
  auto [cancel, save] = AddFormEnds(form, {"WumbaFamily", "cancel"}, {"Parents", "Save"});
  cancel.onClick.Add(&view, &ProfileDetailsEditView::OnCancelClick);
  save.onClick.Add(&view, &ProfileDetailsEditView::OnSaveClick);
  form.Switch(false);
  return view;
}

}  // namespace family::settings
