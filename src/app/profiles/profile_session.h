// A profile that is played, and for how long.
#pragma once

#include "app/profiles/profile.h"
#include "engine/date_time.h"
#include "engine/flows.h"

namespace app {

struct IProfilePlaySession {
  virtual ~IProfilePlaySession() = default;
  virtual bool IsPlaying() const = 0;
  virtual void Pause() = 0;
  virtual void Resume() = 0;
  virtual void End() = 0;
};
using PlaySessionPtr = std::shared_ptr<IProfilePlaySession>;

/// Its time runs from its making on.
class ProfilePlaySession : public IProfilePlaySession {
 public:
  const ProfilePtr profile;
  const engine::DateTime startDateTime = engine::DateTime::UtcNow();
  std::optional<engine::DateTime> endDateTime;

  explicit ProfilePlaySession(ProfilePtr profile) : profile(std::move(profile)) { Resume(); }
  bool IsPlaying() const override { return runningSince.has_value(); }
  void Pause() override;
  void Resume() override;
  void End() override;
  /// Without pauses.
  engine::TimeSpan Elapsed() const;

 private:
  double seconds = 0;  // up to the last pause
  std::optional<double> runningSince;
};

struct IProfileSession {
  virtual ~IProfileSession() = default;
  virtual ProfilePtr GetProfile() const = 0;
  /// None while nobody plays.
  virtual PlaySessionPtr PlaySession() const = 0;
  virtual engine::Task<PlaySessionPtr> Start() = 0;
  virtual engine::Task<PlaySessionPtr> Reload() = 0;
  virtual engine::Task<PlaySessionPtr> Quit() = 0;
  /// Forgets the play session, and gives it.
  virtual engine::Task<PlaySessionPtr> TearDown() = 0;
  virtual void Setup() = 0;

  bool IsPlaying() const { return PlaySession() && PlaySession()->IsPlaying(); }
};

/// Who derives from it says what starting, reloading and quitting are.
class ProfileSession : public engine::Living, public IProfileSession {
 public:
  explicit ProfileSession(ProfilePtr profile) : profile(std::move(profile)) {}
  ProfilePtr GetProfile() const override { return profile; }
  PlaySessionPtr PlaySession() const override { return playSession; }
  void Setup() override { playSession = std::make_shared<ProfilePlaySession>(profile); }
  engine::Task<PlaySessionPtr> TearDown() override;

 protected:
  const ProfilePtr profile;
  PlaySessionPtr playSession;
};

}  // namespace app
