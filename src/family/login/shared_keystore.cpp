#include "family/login/shared_keystore.h"

#include <nlohmann/json.hpp>

#include "engine/format.h"

namespace family::login {

bool SharedKeystore::IsBypassed(const char* call) const {
  if (isBypassed) engine::Log(std::string(call) + " stopped by Shared Login Storage Bypass");
  return isBypassed;
}

std::optional<SharedLoginUsersList> SharedKeystore::Load() {
  const std::string text = storage->GetUsersListJson().value_or("");
  if (text.empty()) return SharedLoginUsersList();
  try {
    return engine::FromJson<SharedLoginUsersList>(text);
  } catch (const engine::ArgumentException&) {
    if (nlohmann::json::accept(text)) return {};
    engine::LogError("failed to parse use sharedLoginUsersList");
    ClearSharedKeystore();
    return SharedLoginUsersList();
  }
}

SharedLoginUsersList SharedKeystore::GetUsersFromSharedKeystore(bool clearCache,
                                                                bool validUsersOnly,
                                                                std::string backendEnvironment) {
  if (IsBypassed("GetUsersFromSharedKeystore")) return {};
  if (clearCache || !cache)
    cache = FilterByEnvironment(Load().value_or(SharedLoginUsersList()), backendEnvironment);
  return validUsersOnly ? GetValidUsersOnly(*cache) : *cache;
}

void SharedKeystore::AddUserToSharedKeystore(SharedLoginUser userToAdd, bool skipValidation) {
  if (IsBypassed("AddUserToSharedKeystore")) return;
  engine::Log("AddUserToSharedKeystore  userToAdd.uuid:" + userToAdd.uuid);
  if (!skipValidation && !IsValid(userToAdd)) return;
  auto list = AllWithout(userToAdd.uuid);
  if (!list) return;
  auto& users = userToAdd.IsStubUser() ? list->stubUsers : list->users;
  users.insert(users.begin(), std::move(userToAdd));
  Save(std::move(*list));
}

void SharedKeystore::RemoveUserFromSharedKeystore(std::string uuid) {
  if (IsBypassed("RemoveUserFromSharedKeystore")) return;
  if (auto list = AllWithout(uuid)) Save(std::move(*list));
}

std::optional<SharedLoginUsersList> SharedKeystore::AllWithout(const std::string& uuid) {
  auto list = Load();
  if (!list) return {};
  for (auto* users : {&list->users, &list->stubUsers})
    std::erase_if(*users, [&](auto& user) { return user.uuid == uuid; });
  return list;
}

void SharedKeystore::Save(SharedLoginUsersList list) {
  engine::Log(engine::Format("SaveUsersToSharedKeystore: {0} users, {1} stub users",
                             list.users.size(), list.stubUsers.size()));
  storage->SetUsersListJson(engine::ToJson(list));
  cache = std::move(list);
}

void SharedKeystore::ClearSharedKeystore() {
  engine::Log("ClearSharedKeystore");
  storage->SetUsersListJson(R"({"users":[],"stubUsers":[]})");
  cache.reset();
}

}  // namespace family::login
