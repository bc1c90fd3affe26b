// Logins that the publisher's apps on one device share.
#pragma once

#include <string>
#include <vector>

#include "engine/flows.h"
#include "family/core/session.h"

namespace family::login {

struct SharedLoginOauthData {
  int64_t expires = 0;  // milliseconds since 1970, UTC; never from 0 down
  std::string id_token, device_secret;

  /// Tells of secrets only whether there are any.
  std::string ToString() const;
  template <class V>
  void Describe(V&& field) {
    field("expires", expires);
    field("id_token", id_token);
    field("device_secret", device_secret);
  }
};

struct SharedLoginUser {
  std::string username, uuid, name;
  core::UserAvatar avatar;
  SharedLoginOauthData oauth;
  std::string environment;  // the name of its BackendEnvironment

  bool IsStubUser() const { return username.starts_with("stub_user_"); }
  std::string ToString() const;
  template <class V>
  void Describe(V&& field) {
    field("username", username);
    field("uuid", uuid);
    field("name", name);
    field("avatar", avatar);
    field("oauth", oauth);
    field("environment", environment);
    std::string isStub = IsStubUser() ? "True" : "False";
    field("is_stub_user", isStub);
  }
};

struct SharedLoginUsersList {
  std::vector<SharedLoginUser> users, stubUsers;  // the newest first

  size_t Count() const { return users.size() + stubUsers.size(); }
  template <class V>
  void Describe(V&& field) {
    field("users", users);
    field("stubUsers", stubUsers);
  }
};

/// Whether it can still log in.
bool IsValid(const SharedLoginUser& user);
SharedLoginUsersList GetValidUsersOnly(SharedLoginUsersList list);
/// All of them where the environment is empty.
SharedLoginUsersList FilterByEnvironment(SharedLoginUsersList list,
                                         const std::string& backendEnvironment);
/// Who is logged in, for the other apps.
SharedLoginUser GetSharedLoginUserFromCurrentSession(const core::SessionData& session,
                                                     const std::string& environment);

struct ILoginAccessWithSharedKeystoreController {
  virtual ~ILoginAccessWithSharedKeystoreController() = default;
  /// Of all environments where that is empty. Without `clearCache` it gives what was read last.
  virtual SharedLoginUsersList GetUsersFromSharedKeystore(bool clearCache, bool validUsersOnly,
                                                          std::string backendEnvironment) = 0;
  virtual void AddUserToSharedKeystore(SharedLoginUser userToAdd, bool skipValidation = false) = 0;
  virtual void RemoveUserFromSharedKeystore(std::string uuid) = 0;
  virtual void ClearSharedKeystore() = 0;
};

}  // namespace family::login
