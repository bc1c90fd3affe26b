// Whom a class can bring onto this device: those that are ticked come.
#pragma once

#include "accounts/profiles/profile_multi_list.h"
#include "app/look/modal.h"
#include "app/look/text_buttons.h"

namespace accounts::profiles {

/// Each child comes by a button of its own, or all that are ticked come together.
enum class ProfileImportMode { Single, Multiple };
/// A product may bind its own, for the whole program.
struct ProfileImportSettings {
  ProfileImportMode importMode = ProfileImportMode::Multiple;
  std::string importPath = "classes";  // of the server's pages about classes
};

class ProfileImportView : public app::look::Modal {
 public:
  enum class State { Ready, Waiting };

  engine::Event<const std::vector<ProfileViewData>&> onProfileImport;
  engine::Event<> onClose;
  // ---- set by the scene
  ProfileMultiList* profileList = nullptr;
  engine::Node* waiting = nullptr;
  engine::Button* importMultiple = nullptr;
  app::look::TextButton* importFace = nullptr;

  void Open();
  void Close();
  bool IsOpen() const { return isOpen; }
  void SetViewState(State to) { state = to; }
  /// Those that can't be touched are here already. Whoever is ticked stays so.
  void Populate(std::vector<ProfileViewData> with);
  void Clear() { profileList->Clear(); }
  void Awake() override;
  void Update() override;

 private:
  std::vector<ProfileViewData> Ticked() const;
  void Import();
  void OnProfileAction(ProfileListItemView& item, const std::string& action) {
    if (action == "import") onProfileImport({item.GetProfile()});
  }

  State state = State::Waiting;
  bool isOpen = false;
};

/// `link` leads to the pages about classes; there may be none.
ProfileImportView& AddProfileImportView(engine::Scene& scene, const std::string& link,
                                        ProfileImportMode mode);

}  // namespace accounts::profiles
