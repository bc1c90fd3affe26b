// The profiles of a device, below each other. Tabs choose a class.
#pragma once

#include "accounts/profiles/profile_list_item_view.h"
#include "app/look/tabs.h"

namespace accounts::profiles {

class ProfileListView : public engine::Component {
 public:
  engine::Event<ProfileListItemView&> onAdded;  // for whoever listens to its buttons
  float foot = 0;                               // room below it, for others
  app::look::Tabs* tabs = nullptr;              // the first one shows all
  engine::Widget* window = nullptr;             // onto the rows
  engine::Node *column = nullptr, *emptyMessage = nullptr;

  const std::vector<ProfileListItemView*>& ProfileItems() const { return items; }
  /// None for one that isn't here.
  ProfileListItemView* GetProfileItem(const std::string& id) const;
  /// These, in this order. Those that are here stay.
  void Populate(const std::vector<ProfileViewData>& profiles);
  void ScrollTo(const std::string& id);

  void Awake() override;

 private:
  void RefreshTabs();
  void OnTabChosen(int) { RefreshVisible(); }
  void RefreshVisible();

  std::vector<ProfileListItemView*> items;
};
/// Fills a page's body.
ProfileListView& AddProfileList(engine::Node& body);

}  // namespace accounts::profiles
