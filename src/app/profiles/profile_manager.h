// The children who play on this device, and which of them does now.
#pragma once

#include "app/observable.h"
#include "app/profiles/profile.h"
#include "app/stateable.h"

namespace app {

/// What is stored of them.
struct ProfileManagerState final : engine::Stored<ProfileManagerState> {
  std::vector<std::shared_ptr<Profile>> profiles;
  std::string current;
  int capacity = 0;  // kept for old files

  template <class V>
  void Describe(V&& field) {
    field("profiles", profiles);
    field("current", current);
    field("capacity", capacity);
    field("checksum", checksum);
  }
  void BeforeWrite() { checksum = Sum(); }
  /// An ArgumentException tells of a list with a wrong letter in it: a child would play as another.
  void AfterRead();

 private:
  /// Of who they are, and who plays.
  uint32_t Sum() const;
  std::optional<uint32_t> checksum;  // none in old files
};
using ProfileManagerStatePtr = std::shared_ptr<ProfileManagerState>;

/// After each change its event is raised, and then the observers hear the new state. A
/// ProfileException tells of a profile that isn't there, or can't be added.
class IProfileManager : public IStateable<ProfileManagerState>,
                        public IObservable<ProfileManagerStatePtr> {
 public:
  engine::Event<IProfile&> onAdded, onRemoved, onUpdated, onSelected;

  virtual size_t Capacity() const = 0;
  /// In the order in which they came.
  virtual const std::vector<ProfilePtr>& Profiles() const = 0;
  virtual void Add(ProfilePtr profile) = 0;
  /// It stays the current one, should it come back.
  virtual void Remove(IProfile& profile) = 0;
  virtual void Clear() = 0;
  /// Tells that somebody changed it.
  virtual void Update(IProfile& profile) = 0;
  virtual ProfilePtr Current() const = 0;
  virtual void SetCurrent(IProfile& profile) = 0;

  size_t Count() const { return Profiles().size(); }
  ProfilePtr Get(const std::string& id) const;
  bool Contains(const IProfile& profile) const { return Get(profile.Id()) != nullptr; }
  void AddAndSelect(const ProfilePtr& profile) {
    Add(profile);
    SetCurrent(*profile);
  }
};

class ProfileManager : public IProfileManager {
 public:
  explicit ProfileManager(size_t capacity = 0) : capacity(capacity) {}
  explicit ProfileManager(std::vector<ProfilePtr> profiles)
      : capacity(profiles.size()), profiles(std::move(profiles)) {}

  size_t Capacity() const override { return std::max(capacity, profiles.size()); }
  const std::vector<ProfilePtr>& Profiles() const override { return profiles; }
  void Add(ProfilePtr profile) override;
  void Remove(IProfile& profile) override;
  void Clear() override;
  void Update(IProfile& profile) override;
  ProfilePtr Current() const override { return Get(current); }
  void SetCurrent(IProfile& profile) override;

  /// Takes over its profiles, however many, and tells nobody.
  void SetState(ProfileManagerStatePtr state) override;
  /// A copy, but for the metadata.
  ProfileManagerStatePtr GetState() override;
  Subscription Subscribe(IObserver<ProfileManagerStatePtr>& observer) override;

 private:
  void Need(const IProfile& profile, const char* otherwise) const;
  void TellObservers();

  size_t capacity;
  std::vector<ProfilePtr> profiles;
  std::string current;
  Observers<ProfileManagerStatePtr> observers;
};

}  // namespace app
