// Profiles in a list that a finger pulls along.
#pragma once

#include "accounts/profiles/profile_list_item_view.h"

namespace accounts::profiles {

class ProfileListView : public engine::Component {
 public:
  using ItemTemplate = ProfileListItemView& (*)(engine::Node& content, const std::string& id);

  engine::Event<ProfileListItemView&, const std::string&> onProfileAction;
  // ---- set by the scene
  ItemTemplate profileListItemPrefab = AddProfileListItem;
  engine::Node* content = nullptr;
  engine::Group* emptyMessage = nullptr;
  bool emptyMessageEnabled = true;  // it is seen while there is nobody

  /// In the order in which people see them.
  const std::vector<ProfileListItemView*>& ProfileItems() const { return items; }
  /// None for one that isn't here.
  ProfileListItemView* GetProfileItem(const std::string& id) const;
  /// These, in this order. Those that are here stay.
  virtual void Populate(const std::vector<ProfileViewData>& profiles);
  void Clear() { Populate({}); }
  void Update() override;

 private:
  ProfileListItemView& CreateProfileItem(const std::string& id);
  void OnAction(ProfileListItemView& item, const std::string& action) {
    onProfileAction(item, action);
  }

  std::vector<ProfileListItemView*> items;
  bool isMessageShown = false;
};

}  // namespace accounts::profiles
