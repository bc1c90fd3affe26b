#include "backend/userbackend/user_services.h"

namespace backend::userbackend {
using engine::Task;
using engine::Token;

using Student = std::shared_ptr<UserStudentInfo>;
using Teacher = std::shared_ptr<UserTeacherInfo>;

Task<Student> UserStudentService::UpdateStudent(UserStudentInfo student, Token cancellation) {
  const std::string reply = co_await Ask("PUT", {"api", "v2", "profiles", student.id},
                                         engine::ToJson(student), cancellation);
  co_return std::make_shared<UserStudentInfo>(Deserialize<UserStudentInfo>(reply));
}

Task<Student> UserStudentService::GetStudent(std::string id, Token cancellation) {
  const std::string reply = co_await Ask("GET", {"api", "v2", "profiles", id}, "", cancellation);
  co_return std::make_shared<UserStudentInfo>(Deserialize<UserStudentInfo>(reply));
}

Task<Student> UserStudentService::GetUserInfo(Token cancellation) {
  return GetStudent("me", cancellation);
}

Task<Teacher> UserTeacherService::GetUserInfo(Token cancellation) {
  const std::string reply = co_await Ask("GET", {"api", "v2", "users", "me"}, "", cancellation);
  co_return std::make_shared<UserTeacherInfo>(Deserialize<UserTeacherInfo>(reply));
}

}  // namespace backend::userbackend
