// Answer about users without a server.
#pragma once

#include "backend/userbackend/doubles/backend_service_stub.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend::doubles {

template <class User, class Service = IUserService<User>>
class UserServiceStubBase : public BackendServiceStub, public Service {
 public:
  using BackendServiceStub::BackendServiceStub;

  /// None if it is a user of the other kind.
  engine::Task<std::shared_ptr<User>> GetUserInfo(engine::Token cancellation) override {
    co_await EmulateNetwork(cancellation);
    const auto user = GetUser();
    if (!user) Refuse(HttpStatusCode::NotFound, "User not found");
    co_return std::dynamic_pointer_cast<User>(user);
  }
};

class UserTeacherServiceStub : public UserServiceStubBase<UserTeacherInfo> {
 public:
  using UserServiceStubBase::UserServiceStubBase;
};

/// Only teachers may ask it about students.
class UserStudentServiceStub : public UserServiceStubBase<UserStudentInfo, IStudentService> {
 public:
  using UserServiceStubBase::UserServiceStubBase;

  /// Changes the name alone.
  engine::Task<std::shared_ptr<UserStudentInfo>> UpdateStudent(UserStudentInfo student,
                                                               engine::Token cancellation) override;
  engine::Task<std::shared_ptr<UserStudentInfo>> GetStudent(std::string id,
                                                            engine::Token cancellation) override;
};

}  // namespace backend::userbackend::doubles
