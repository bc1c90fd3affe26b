#include "backend/userbackend/doubles/backend_stub.h"

#include <algorithm>

namespace backend::userbackend::doubles {

std::shared_ptr<IUserInfo> BackendStub::GetUser(const std::string& token) const {
  for (auto& student : students)
    if (student.AuthorizationToken == token) return student.user;
  for (auto& teacher : teachers)
    if (teacher.AuthorizationToken == token) return teacher.user;
  return nullptr;
}

std::shared_ptr<UserStudentInfo> BackendStub::GetStudent(const std::string& id) const {
  for (auto& student : students)
    if (student.user->id == id) return student.user;
  return nullptr;
}

GroupInfo BackendStub::GetGroupFromStub(const BackendGroupStub& group) const {
  GroupInfo info{.id = group.id, .name = group.name, .code = group.code};
  for (auto& student : students)
    if (std::ranges::count(group.students, student.user->id))
      info.profiles.push_back(*student.user);
  return info;
}

std::shared_ptr<BackendStub> MakeSchool() {
  const auto student = [](const char* id, const char* name, const char* token) {
    return BackendStudentStub{std::make_shared<UserStudentInfo>(id, name), token};
  };
  const auto teacher = [](const char* id, const char* name, const char* email, const char* token) {
    const auto user = std::make_shared<UserTeacherInfo>();
    user->id = id;
    user->SetUserName(name);
    user->email = email;
    return BackendTeacherStub{user, token};
  };
  return std::make_shared<BackendStub>(BackendStub{
      .students = {student("s1", "Mia", "token-s1"), student("s2", "Noah", "token-s2"),
                   student("s3", "Yusuf", "token-s3"), student("s4", "Lina", "token-s4")},
      .teachers = {teacher("t1", "Anna Lindqvist", "anna@example.org", "token-t1"),
                   teacher("t2", "Samuel Okafor", "samuel@example.org", "token-t2")},
      .groups = {{"g1", "Class 3b", "K7MPA", {"t1"}, {"s1", "s2", "s3"}},
                 {"g2", "Maths club", "T2RQ9", {"t1", "t2"}, {"s3"}}}});
}

}  // namespace backend::userbackend::doubles
