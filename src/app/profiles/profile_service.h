// The service that keeps the profiles of an account.
#pragma once

#include <set>

#include "app/profiles/profile.h"
#include "engine/flows.h"

namespace app {

struct IProfileService {
  virtual ~IProfileService() = default;
  virtual engine::Task<ProfilePtr> Create(std::string nickname, engine::Token cancellation) = 0;
  virtual engine::Task<ProfilePtr> Delete(ProfilePtr profile, engine::Token cancellation) = 0;
  virtual engine::Task<ProfilePtr> Update(ProfilePtr profile, engine::Token cancellation) = 0;
  virtual engine::Task<ProfilePtr> Get(std::string id, engine::Token cancellation) = 0;
  virtual engine::Task<std::vector<ProfilePtr>> GetProfiles(engine::Token cancellation) = 0;
};

/// Serves where there is no other: it keeps them in memory, and takes its time as a network does.
class ProfileServiceStub : public engine::Living, public IProfileService {
 public:
  explicit ProfileServiceStub(const std::vector<ProfilePtr>& profiles = {}, double delay = .1);

  /// Its id is a number that no profile had since the start, nor a file of one that was deleted.
  engine::Task<ProfilePtr> Create(std::string nickname, engine::Token cancellation) override;
  engine::Task<ProfilePtr> Delete(ProfilePtr profile, engine::Token cancellation) override;
  /// Takes over its nickname.
  engine::Task<ProfilePtr> Update(ProfilePtr profile, engine::Token cancellation) override;
  engine::Task<ProfilePtr> Get(std::string id, engine::Token cancellation) override;
  /// Copies, without metadata.
  engine::Task<std::vector<ProfilePtr>> GetProfiles(engine::Token cancellation) override;

 private:
  /// An ArgumentException tells that there is none.
  ProfilePtr Need(const std::string& id) const;
  std::string FreeId();

  std::vector<ProfilePtr> profiles;
  size_t nextId = 0;
  std::set<std::string> deleted;  // a double of the cloud may still have their progress
  const double delay;             // seconds
};

}  // namespace app
