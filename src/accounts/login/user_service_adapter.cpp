#include "accounts/login/user_service_adapter.h"

namespace accounts::login {

app::IAuthenticable& UserServiceAdapter::Present() const {
  if (IsStudent()) return *userStudentService;
  return *userTeacherService;
}

engine::Task<std::shared_ptr<backend::userbackend::IUserInfo>> UserServiceAdapter::GetUserInfo(
    engine::Token cancellation) {
  if (IsStudent()) co_return co_await userStudentService->GetUserInfo(cancellation);
  co_return co_await userTeacherService->GetUserInfo(cancellation);
}

}  // namespace accounts::login
