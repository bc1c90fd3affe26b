#include "backend/userbackend/doubles/user_service_stubs.h"

namespace backend::userbackend::doubles {
using engine::Task;
using engine::Token;

using Student = std::shared_ptr<UserStudentInfo>;

Task<Student> UserStudentServiceStub::UpdateStudent(UserStudentInfo student, Token cancellation) {
  const Student stored = co_await GetStudent(student.id, cancellation);
  stored->SetUserName(student.UserName());
  co_return stored;
}

Task<Student> UserStudentServiceStub::GetStudent(std::string id, Token cancellation) {
  const auto user = co_await EmulateGetUser(cancellation);
  if (std::dynamic_pointer_cast<UserStudentInfo>(user)) Refuse(HttpStatusCode::Forbidden);
  const Student student = backend->GetStudent(id);
  if (!student) Refuse(HttpStatusCode::NotFound, "user " + id + " not found");
  co_return student;
}

}  // namespace backend::userbackend::doubles
