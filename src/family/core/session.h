// Which family is logged in on this device, and how often the program was opened.
#pragma once

#include "app/storage/data_storage.h"
#include "app/storage/secure_key_store.h"
#include "backend/publisher_oauth/authorization_token.h"
#include "engine/object.h"
#include "family/core/backend_settings.h"
#include "family/core/user_data.h"

namespace family::core {

struct SessionData {
  std::string defaultUserId;  // stands for this device while nobody is logged in
  std::optional<backend::publisher_oauth::AuthorizationToken> token;
  std::string deviceSecret, idToken;
  core::BackendEnvironment backendEnvironment = core::BackendEnvironment::production;
  int32_t sessionCount = 0;  // how often somebody came as far as the game
  std::optional<UserData> userData;

  /// Empty where nobody is logged in.
  User user() const { return userData.value_or(UserData()).user; }
  std::optional<std::string> userId() const {
    return userData ? std::optional(userData->user.uuid) : std::nullopt;
  }
  bool IsStubUser() const { return userData && userData->user.IsStub(); }
  /// "auto_" and something unique.
  void GenerateDefaultUserId();
  /// Without what is secret.
  std::string ToString() const;

  template <class V>
  void Describe(V&& field) {
    field("defaultUserId", defaultUserId);
    field("token", token);
    field("deviceSecret", deviceSecret);
    field("idToken", idToken);
    field("backendEnvironment", backendEnvironment);
    field("sessionCount", sessionCount);
    field("userData", userData);
  }
};

struct IUserIdProvider {
  virtual ~IUserIdProvider() = default;
  /// Gives the new one; none where nobody is logged in.
  engine::Event<const std::optional<std::string>&> OnUserIdModified;
  virtual std::string GetUserIdOrDefault() const = 0;
};

struct IAuthorizationTokenProvider {
  using Token = std::optional<backend::publisher_oauth::AuthorizationToken>;
  virtual ~IAuthorizationTokenProvider() = default;
  virtual Token AuthorizationToken() const = 0;
};

/// Its record is encrypted: it holds logins.
class Session : public engine::Object, public IUserIdProvider, public IAuthorizationTokenProvider {
 public:
  static inline const std::string key = "Session", unreadableKey = "SessionUnreadable";

  Session(std::shared_ptr<app::storage::IDataStorage> storage,
          std::shared_ptr<app::storage::ISecureKeyStore> keys);

  const std::shared_ptr<app::storage::IDataStorage> Storage;
  SessionData Data;

  void Initialize() { Load(); }
  /// One that can't be read is set aside, and nobody is logged in.
  void Load();
  /// On the disk, too, as soon as that has room.
  void Save();
  /// Forgets who was logged in, and nothing else. It writes nothing: `Save` does.
  void Delete();
  /// Whether there is a record that can be read.
  bool IsStored() const { return Stored().has_value(); }

  std::string GetUserIdOrDefault() const override;
  Token AuthorizationToken() const override { return Data.token; }
  std::string ToString() const { return Data.ToString(); }

 private:
  std::optional<SessionData> Stored() const;

  const std::shared_ptr<app::storage::ISecureKeyStore> keys;
};

}  // namespace family::core
