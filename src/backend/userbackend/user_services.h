// Asks the back end about users.
#pragma once

#include "backend/userbackend/backend_service.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend {

class UserStudentService : public BackendService, public IStudentService {
 public:
  using BackendService::BackendService;

  engine::Task<std::shared_ptr<UserStudentInfo>> UpdateStudent(UserStudentInfo student,
                                                               engine::Token cancellation) override;
  engine::Task<std::shared_ptr<UserStudentInfo>> GetStudent(std::string id,
                                                            engine::Token cancellation) override;
  engine::Task<std::shared_ptr<UserStudentInfo>> GetUserInfo(engine::Token cancellation) override;
};

class UserTeacherService : public BackendService, public IUserService<UserTeacherInfo> {
 public:
  using BackendService::BackendService;

  engine::Task<std::shared_ptr<UserTeacherInfo>> GetUserInfo(engine::Token cancellation) override;
};

}  // namespace backend::userbackend
