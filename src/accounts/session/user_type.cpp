#include "accounts/session/user_type.h"

#include "app/storage/recovery.h"

namespace accounts::session {

void UserTypeManager::SetUserType(UserType to) {
  if (std::exchange(state->userType, to) == to) return;
  NotifyObservers();
  dataStorage->Set(storageKey, state);
}

void UserTypeManager::Initialize() {
  state = app::storage::GetOrCreateSafe<State>(*dataStorage, storageKey);
  NotifyObservers();
}

void UserTypeManager::NotifyObservers() const {
  for (auto* observer : observers) observer->OnUserType(state->userType);
}

}  // namespace accounts::session
