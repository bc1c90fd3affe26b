// Keeps the accounts' list of profiles in the store of the program.
#pragma once

#include "app/profiles/profile_manager_storer.h"
#include "engine/container.h"

namespace accounts::profiles {

class ProfileManagerStorer : public engine::Object,
                             public app::ProfileManagerStorer,
                             public engine::IInitialize,
                             public engine::IDispose {
 public:
  using app::ProfileManagerStorer::ProfileManagerStorer;
  void Initialize() override { app::ProfileManagerStorer::Initialize(); }
  void Dispose() override { app::ProfileManagerStorer::Dispose(); }
};

}  // namespace accounts::profiles
