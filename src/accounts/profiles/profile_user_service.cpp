#include "accounts/profiles/profile_user_service.h"

namespace accounts::profiles {

engine::Task<app::ProfilePtr> ProfileUserService::Update(app::ProfilePtr profile,
                                                         engine::Token cancellation) {
  co_await studentService->UpdateStudent({profile->Id(), profile->Nickname()}, cancellation);
  co_return profile;
}

}  // namespace accounts::profiles
