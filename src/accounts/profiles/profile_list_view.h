// Profiles in a list that a finger pulls along.
#pragma once

#include "accounts/profiles/profile_list_item_view.h"

namespace accounts::profiles {

class ProfileListView : public engine::Component {
 public:
  using ItemTemplate = ProfileListItemView& (*)(engine::Node& content, const std::string& id);

  engine::Event<ProfileListItemView&, const std::string&> onProfileAction;
  engine::Event<ProfileListItemView&> onProfileSelectionChanged;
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
  void Populate(const std::vector<ProfileViewData>& profiles);
  void Clear() { Populate({}); }
  /// It comes last. An ArgumentException tells that its profile is here already.
  ProfileListItemView& CreateProfileItem(const ProfileViewData& profile);
  /// An ArgumentException tells that it isn't here.
  void RemoveProfileItem(const std::string& id);
  /// See `SortBy`.
  void OrderBy(const std::function<std::string(const ProfileViewData&)>& text);
  void Update() override;

 private:
  ProfileListItemView& Add(const ProfileViewData& profile);
  void Remove(const std::string& id);
  void ArrangeAs(const std::vector<ProfileViewData>& profiles);
  virtual void OnItemsChanged() {}
  void OnSelectionChanged(ProfileListItemView& item) { onProfileSelectionChanged(item); }
  void OnAction(ProfileListItemView& item, const std::string& action) {
    onProfileAction(item, action);
  }

  std::vector<ProfileListItemView*> items;
  bool isMessageShown = false;
};

}  // namespace accounts::profiles
