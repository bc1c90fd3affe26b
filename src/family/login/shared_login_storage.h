// Where the publisher's apps on one device keep the logins that they share. Only they can read it.
#pragma once

#include <optional>
#include <string>

#include "backend/browser/android.h"

namespace family::login {

struct ISharedLoginStorage {
  virtual ~ISharedLoginStorage() = default;
  /// None, or an empty text, before anybody wrote there.
  virtual std::optional<std::string> GetUsersListJson() = 0;
  virtual void SetUsersListJson(std::string text) = 0;
};

class SharedLoginStorage : public ISharedLoginStorage {
 public:
  explicit SharedLoginStorage(std::shared_ptr<backend::browser::IAndroid> android)
      : android(std::move(android)) {}
  std::optional<std::string> GetUsersListJson() override;
  void SetUsersListJson(std::string text) override;

 private:
  std::unique_ptr<backend::browser::IAndroidObject> Plugin() const;

  const std::shared_ptr<backend::browser::IAndroid> android;
};

/// For devices without such a place: it lasts as long as the program.
class SharedLoginStorageStub : public ISharedLoginStorage {
 public:
  explicit SharedLoginStorageStub(std::optional<std::string> text = {}) : text(std::move(text)) {}
  std::optional<std::string> GetUsersListJson() override { return text; }
  void SetUsersListJson(std::string to) override { text = std::move(to); }

 private:
  std::optional<std::string> text;
};

}  // namespace family::login
