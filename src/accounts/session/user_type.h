// Which kind of account is logged in on this device.
#pragma once

#include "app/stateable.h"
#include "app/storage/data_storage.h"
#include "engine/container.h"
#include "engine/enum_name.h"

namespace accounts::session {

/// These numbers are stored, and the names are sent.
enum class UserType { Student = 0, Teacher = 1, Parent = 2 };

struct IUserTypeManager {
  virtual ~IUserTypeManager() = default;
  virtual UserType GetUserType() const = 0;
  virtual void SetUserType(UserType to) = 0;
};

/// Whoever is bound as one hears of the type at the start, and of each change before it is stored.
struct IUserTypeObserver {
  virtual ~IUserTypeObserver() = default;
  virtual void OnUserType(UserType userType) = 0;
};

struct UserTypeState final : engine::Stored<UserTypeState> {
  UserType userType = UserType::Teacher;

  template <class V>
  void Describe(V&& field) {
    field("userType", userType);
  }
  void AfterRead() {
    if (engine::EnumName(userType).empty()) userType = UserType::Teacher;
  }
};

class UserTypeManager : public engine::Object,
                        public IUserTypeManager,
                        public engine::IInitialize,
                        public app::IStateable<UserTypeState> {
 public:
  using State = UserTypeState;
  static inline const std::string storageKey = "UserType";

  UserType GetUserType() const override { return state->userType; }
  void SetUserType(UserType to) override;
  /// Loads it.
  void Initialize() override;
  std::shared_ptr<State> GetState() override { return state; }
  /// Tells nobody, and stores nothing.
  void SetState(std::shared_ptr<State> to) override { state->userType = to->userType; }

 private:
  void NotifyObservers() const;

  engine::Inject<app::storage::IFullDataStorage, "App"> dataStorage;
  engine::InjectAll<IUserTypeObserver> observers;
  std::shared_ptr<State> state = std::make_shared<State>();
};

}  // namespace accounts::session
