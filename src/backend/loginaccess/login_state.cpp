#include "backend/loginaccess/login_state.h"

namespace backend::loginaccess {
namespace {
using userbackend::UserStudentInfo;
using userbackend::UserTeacherInfo;

const std::string studentType = "FERV.Backend.UserBackend.UserStudentInfo, Pexaro.UserBackend",
                  teacherType = "FERV.Backend.UserBackend.UserTeacherInfo, Pexaro.UserBackend";

}  // namespace

std::string SavedUser::TypeName() const {
  if (!user) return "";
  return dynamic_cast<UserStudentInfo*>(user.get()) ? studentType : teacherType;
}

UserPtr SavedUser::Make(const std::string& type) {
  if (type == studentType) return std::make_shared<UserStudentInfo>();
  if (type == teacherType) return std::make_shared<UserTeacherInfo>();
  throw engine::ArgumentException("Unreadable JSON: nobody knows this class of users");
}

}  // namespace backend::loginaccess
