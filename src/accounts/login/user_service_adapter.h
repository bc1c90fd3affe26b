// Who is logged in, whatever kind of account it is.
#pragma once

#include "accounts/session/user_type.h"
#include "backend/userbackend/services.h"

namespace accounts::login {

class UserServiceAdapter
    : public engine::Object,
      public backend::userbackend::IUserService<backend::userbackend::IUserInfo> {
 public:
  std::shared_ptr<app::IAuthenticator> Authenticator() const override {
    return Present().Authenticator();
  }
  void SetAuthenticator(std::shared_ptr<app::IAuthenticator> to) override {
    Present().SetAuthenticator(std::move(to));
  }
  engine::Task<std::shared_ptr<backend::userbackend::IUserInfo>> GetUserInfo(
      engine::Token cancellation) override;

 private:
  bool IsStudent() const { return userTypeManager->GetUserType() == session::UserType::Student; }
  app::IAuthenticable& Present() const;

  engine::Inject<session::IUserTypeManager> userTypeManager;
  engine::Inject<backend::userbackend::IUserService<backend::userbackend::UserStudentInfo>>
      userStudentService;
  engine::Inject<backend::userbackend::IUserService<backend::userbackend::UserTeacherInfo>>
      userTeacherService;
};

}  // namespace accounts::login
