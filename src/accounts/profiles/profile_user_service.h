// The profiles of an account are the students of its server.
#pragma once

#include "app/profiles/profile_service.h"
#include "backend/userbackend/services.h"
#include "engine/container.h"

namespace accounts::profiles {

/// Only sends names: students are made, listed and deleted on the server's own pages. There all
/// else ends with a NotImplementedException.
class ProfileUserService : public engine::Object, public app::IProfileService {
 public:
  engine::Task<app::ProfilePtr> Create(std::string, engine::Token) override {
    return Refuse<app::ProfilePtr>();
  }
  engine::Task<app::ProfilePtr> Delete(app::ProfilePtr, engine::Token) override {
    return Refuse<app::ProfilePtr>();
  }
  engine::Task<app::ProfilePtr> Update(app::ProfilePtr profile,
                                       engine::Token cancellation) override;
  engine::Task<app::ProfilePtr> Get(std::string, engine::Token) override {
    return Refuse<app::ProfilePtr>();
  }
  engine::Task<std::vector<app::ProfilePtr>> GetProfiles(engine::Token) override {
    return Refuse<std::vector<app::ProfilePtr>>();
  }

 private:
  template <class Result>
  engine::Task<Result> Refuse() {
    throw engine::NotImplementedException("The server of the accounts doesn't do this here");
    co_return {};
  }

  engine::Inject<backend::userbackend::IStudentService> studentService;
};

}  // namespace accounts::profiles
