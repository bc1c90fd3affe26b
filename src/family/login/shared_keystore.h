// The logins that the publisher's apps on one device share, as this one reads and writes them.
#pragma once

#include "family/login/shared_login_storage.h"
#include "family/login/shared_login_users.h"

namespace family::login {

class SharedKeystore : public ILoginAccessWithSharedKeystoreController {
 public:
  /// Bypassed, it is empty and takes nothing.
  SharedKeystore(std::shared_ptr<ISharedLoginStorage> storage, bool isBypassed)
      : storage(std::move(storage)), isBypassed(isBypassed) {}

  SharedLoginUsersList GetUsersFromSharedKeystore(bool clearCache, bool validUsersOnly,
                                                  std::string backendEnvironment) override;
  void AddUserToSharedKeystore(SharedLoginUser userToAdd, bool skipValidation = false) override;
  void RemoveUserFromSharedKeystore(std::string uuid) override;
  void ClearSharedKeystore() override;

 private:
  bool IsBypassed(const char* call) const;
  /// None where only a newer app can read them: those stay as they are.
  std::optional<SharedLoginUsersList> Load();
  std::optional<SharedLoginUsersList> AllWithout(const std::string& uuid);
  void Save(SharedLoginUsersList list);

  const std::shared_ptr<ISharedLoginStorage> storage;
  const bool isBypassed;
  std::optional<SharedLoginUsersList> cache;
};

}  // namespace family::login
