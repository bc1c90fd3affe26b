// The form with a child's name, age and picture.
#pragma once

#include "app/look/form.h"
#include "family/core/wumba_family_manager.h"
#include "family/kids/kid.h"

namespace family::settings {

class ProfileDetailsEditView : public engine::Component {
 public:
  // ---- set by `AddProfileDetailsEditView`
  engine::TextField *nameField = nullptr, *ageField = nullptr;
  app::look::Note* ageCaption = nullptr;
  bool* isAgeWrong = nullptr;

  std::string character;  // whom the picture shows: see kids/characters.h

  /// Opens it for that child.
  void SetProfile(app::ProfilePtr to);
  bool IsOpen() const { return node.IsSwitchedOn(); }
  /// What wasn't changed here stays as other devices have it by now. With an age that nobody has,
  /// or the name of another child, the form stays open.
  void OnSaveClick();
  void OnCancelClick();
  void Update() override;

 private:
  app::ProfilePtr profile;
  kids::Kid before;  // as the form has shown it first
};
ProfileDetailsEditView& AddProfileDetailsEditView(engine::Node& rows);

}  // namespace family::settings
