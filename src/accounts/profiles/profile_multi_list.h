// Profiles of several classes. Tabs choose whom the list shows.
#pragma once

#include "accounts/profiles/profile_list_view.h"
#include "app/look/tabs.h"

namespace accounts::profiles {

class ProfileMultiList : public ProfileListView {
 public:
  // ---- set by the scene
  app::look::Tabs* tabs = nullptr;
  engine::Widget* window = nullptr;  // onto the items
  std::string everybody;  // titles a first tab for all; without it there are classes only
  float foot = 0;         // room below the items, for others

  std::string CurrentTab() const;
  /// On the first tab.
  void ScrollTo(const std::string& id);

  void Awake() override { tabs->onChosen.Add(this, &ProfileMultiList::OnTabChosen); }

 private:
  void OnItemsChanged() override;
  void RefreshProfiles();
  void OnTabChosen(int) { RefreshProfiles(); }
};

/// Fills the place, but for the content: the window needs a scroll area with it. While there is
/// nobody, the list says `nobody`.
ProfileMultiList& AddProfileMultiList(engine::Node& place, engine::LocalizedText nobody);

}  // namespace accounts::profiles
