// The account of a family, as the publisher's server knows it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace family::core {

struct UserAvatar {
  std::string type, id, bitmojiAvatarId, url, contentType;
  int32_t width = 0, height = 0;

  template <class V>
  void Describe(V&& field) {
    field("type", type);
    field("id", id);
    field("bitmojiAvatarId", bitmojiAvatarId);
    field("url", url);
    field("contentType", contentType);
    field("width", width);
    field("height", height);
  }
  /// For people who look for a fault.
  std::string ToString() const;
};

struct User {
  std::string uuid, name, username, countryCode;
  std::string primaryUsage;  // "social" for families
  std::string email;
  UserAvatar avatar;

  /// Nobody has registered yet: the server made the account up.
  bool IsStub() const { return username.starts_with("stub_user_"); }

  template <class V>
  void Describe(V&& field) {
    field("uuid", uuid);
    field("name", name);
    field("username", username);
    field("countryCode", countryCode);
    field("primaryUsage", primaryUsage);
    field("email", email);
    field("avatar", avatar);
  }
};

struct UserData {
  User user;

  template <class V>
  void Describe(V&& field) {
    field("user", user);
  }
};

}  // namespace family::core
