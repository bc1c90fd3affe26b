// Whom a class can bring onto this device: those that are ticked come.
#pragma once

#include "accounts/profiles/profile_view_data.h"
#include "app/look/modal.h"
#include "app/look/notes.h"
#include "app/look/tabs.h"
#include "app/look/text_buttons.h"

namespace accounts::profiles {

class ProfileImportView : public app::look::Modal {
 public:
  enum class State { Ready, Waiting };

  engine::Event<const std::vector<ProfileViewData>&> onProfileImport;
  engine::Event<> onClose;
  // ---- set by the scene
  engine::Node *rows = nullptr, *waiting = nullptr, *emptyMessage = nullptr;
  app::look::Tabs* tabs = nullptr;
  engine::Button* importMultiple = nullptr;
  app::look::TextButton* importFace = nullptr;

  void Open();
  void Close();
  bool IsOpen() const { return isOpen; }
  void SetViewState(State to) { state = to; }
  /// Those that can't be touched are here already.
  void Populate(std::vector<ProfileViewData> with);
  void Clear() { Populate({}); }
  void Awake() override;
  void Update() override;

 private:
  std::vector<ProfileViewData> Ticked() const;
  void OnTabChosen(int) { Refresh(); }
  void Refresh();
  void Import();

  std::vector<ProfileViewData> profiles;
  std::vector<engine::Toggle*> ticks;
  State state = State::Waiting;
  bool isOpen = false;
};

/// `link` leads to the pages about classes; there may be none.
ProfileImportView& AddProfileImportView(engine::Scene& scene, const std::string& link);

}  // namespace accounts::profiles
