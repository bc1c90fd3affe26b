// Students, teachers and classes in memory, for a back end without a server.
#pragma once

#include "backend/userbackend/group_info.h"

namespace backend::userbackend::doubles {

template <class User>
struct BackendUserStub {
  std::shared_ptr<User> user;
  std::string AuthorizationToken;  // who sends it is this user
};
using BackendStudentStub = BackendUserStub<UserStudentInfo>;
using BackendTeacherStub = BackendUserStub<UserTeacherInfo>;

struct BackendGroupStub {
  std::string id, name, code;
  std::vector<std::string> teachers, students;  // their ids
};

struct BackendStub {
  std::vector<BackendStudentStub> students;
  std::vector<BackendTeacherStub> teachers;
  std::vector<BackendGroupStub> groups;
  bool internalServerError = false;

  /// The students first. None if nobody has this token.
  std::shared_ptr<IUserInfo> GetUser(const std::string& token) const;
  std::shared_ptr<UserStudentInfo> GetStudent(const std::string& id) const;
  /// With its students in the order in which they stand here.
  GroupInfo GetGroupFromStub(const BackendGroupStub& group) const;
};

/// Two classes, their teachers and four students.
std::shared_ptr<BackendStub> MakeSchool();

}  // namespace backend::userbackend::doubles
