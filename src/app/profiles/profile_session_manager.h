// One session for each profile.
#pragma once

#include "app/profiles/profile_manager.h"
#include "app/profiles/profile_session.h"
#include "app/sync/factory.h"
#include "engine/object.h"

namespace app {

using ProfileSessionPtr = std::shared_ptr<IProfileSession>;

class IProfileSessionManager : public IFactory<ProfileSessionPtr, ProfilePtr> {
 public:
  /// In the order in which they were made.
  virtual const std::vector<ProfileSessionPtr>& Sessions() const = 0;
  virtual void Dispose() = 0;

  /// The one that is being played.
  ProfileSessionPtr GetCurrent() const;
  /// None where there is none.
  ProfileSessionPtr Get(const IProfile& profile) const;
  ProfileSessionPtr GetOrCreate(const ProfilePtr& profile);
  bool IsPlaying(const IProfile& profile) const;
  /// Tears all others down first, and its own.
  engine::Task<PlaySessionPtr> Start(ProfilePtr profile);
  engine::Task<PlaySessionPtr> Quit(const ProfilePtr& profile) {
    return GetOrCreate(profile)->Quit();
  }
};

/// Follows a profile manager: profiles that come get a session, those that go lose theirs.
class ProfileSessionManager : public engine::Object, public IProfileSessionManager {
 public:
  explicit ProfileSessionManager(std::shared_ptr<IProfileManager> profileManager)
      : profileManager(std::move(profileManager)) {}
  /// Right after its making.
  void Initialize();

  const std::vector<ProfileSessionPtr>& Sessions() const override { return sessions; }
  /// An InvalidOperationException tells that it has one already, or, when removing, none.
  ProfileSessionPtr Create(ProfilePtr profile) override;
  virtual void Remove(IProfile& profile);
  void Dispose() override;

 protected:
  virtual ProfileSessionPtr CreateProfileContext(ProfilePtr profile) = 0;

 private:
  void OnProfileAdded(IProfile& profile) { GetOrCreate(profileManager->Get(profile.Id())); }
  void OnProfileRemoved(IProfile& profile);

  const std::shared_ptr<IProfileManager> profileManager;
  std::vector<ProfileSessionPtr> sessions;
};

/// Its sessions only measure the time.
class ProfileSessionManagerStub : public ProfileSessionManager {
 public:
  class Session : public ProfileSession {
   public:
    using ProfileSession::ProfileSession;
    engine::Task<PlaySessionPtr> Start() override;
    engine::Task<PlaySessionPtr> Reload() override { return Start(); }
    engine::Task<PlaySessionPtr> Quit() override;
    /// "Session 0 of Profile(7)"
    std::string ToString() const;

   private:
    static inline int nextId = 0;
    const int id = nextId++;
  };
  using ProfileSessionManager::ProfileSessionManager;

 protected:
  ProfileSessionPtr CreateProfileContext(ProfilePtr profile) override {
    return std::make_shared<Session>(std::move(profile));
  }
};

}  // namespace app
