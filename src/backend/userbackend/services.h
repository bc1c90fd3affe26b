// What the back end does for users and classes. Each call fails with an exception of
// backend_exceptions.h, a CannotAuthenticateException if nobody is logged in, or an
// ArgumentException if the reply can't be read.
#pragma once

#include "app/authenticator.h"
#include "backend/userbackend/group_info.h"
#include "engine/flows.h"

namespace backend::userbackend {

template <class User>
struct IUserService : virtual app::IAuthenticable {
  /// Who is logged in.
  virtual engine::Task<std::shared_ptr<User>> GetUserInfo(engine::Token cancellation) = 0;
};

struct IStudentService : IUserService<UserStudentInfo> {
  virtual engine::Task<std::shared_ptr<UserStudentInfo>> UpdateStudent(
      UserStudentInfo student, engine::Token cancellation) = 0;
  virtual engine::Task<std::shared_ptr<UserStudentInfo>> GetStudent(std::string id,
                                                                    engine::Token cancellation) = 0;
};

struct IGroupService : virtual app::IAuthenticable {
  virtual engine::Task<GroupInfo> GetGroupInfo(std::string groupId, engine::Token cancellation) = 0;
  /// Those of whoever is logged in.
  virtual engine::Task<std::vector<GroupInfo>> GetGroupsInfo(engine::Token cancellation) = 0;
  /// For the student who is logged in.
  virtual engine::Task<GroupInfo> JoinGroup(std::string groupCode, engine::Token cancellation) = 0;
  virtual engine::Task<GroupInfo> AddStudentToGroup(std::string profileId, std::string groupId,
                                                    engine::Token cancellation) = 0;
};

struct IExternalAuthorizationProviderService : virtual app::IAuthenticable {
  /// The token with which the cloud storage lets one profile in.
  virtual engine::Task<std::string> GetAuthorizationToken(std::string profileId,
                                                          engine::Token cancellation) = 0;
};

}  // namespace backend::userbackend
