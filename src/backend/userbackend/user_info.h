// Who has an account: students, who are also the profiles that play, and teachers.
#pragma once

#include "backend/userbackend/hash_code.h"
#include "engine/record.h"

namespace backend::userbackend {

struct IUserInfo {
  virtual ~IUserInfo() = default;
  virtual const std::string& Id() const = 0;
  /// To be read on the screen: a log names people by their ids.
  virtual std::string UserName() const = 0;
};

/// Users with the same id are the same; those of one class also compare what else is known.
struct UserInfoBase : IUserInfo {
  std::string id;

  UserInfoBase() = default;
  explicit UserInfoBase(std::string id) : id(std::move(id)) {}
  const std::string& Id() const override { return id; }
  virtual void SetUserName(const std::string& to) = 0;

  bool operator==(const UserInfoBase& other) const { return id == other.id; }
  template <class V>
  void Describe(V&& field) {
    field("id", id);
  }
};

struct UserStudentInfo final : UserInfoBase {
  std::string identifier;  // the name

  UserStudentInfo() = default;
  UserStudentInfo(std::string id, std::string identifier)
      : UserInfoBase(std::move(id)), identifier(std::move(identifier)) {}
  std::string UserName() const override { return identifier; }
  void SetUserName(const std::string& to) override { identifier = to; }

  bool operator==(const UserStudentInfo&) const = default;
  uint32_t GetHashCode() const { return HashCode(id, identifier); }
  template <class V>
  void Describe(V&& field) {
    UserInfoBase::Describe(field);
    field("identifier", identifier);
  }
};

struct UserTeacherInfo final : UserInfoBase {
  std::string first_name, last_name, email;

  std::string FullName() const { return first_name + " " + last_name; }
  std::string UserName() const override { return FullName(); }
  /// Its first two words: one alone leaves the last name as it is.
  void SetUserName(const std::string& to) override;

  bool operator==(const UserTeacherInfo&) const = default;
  uint32_t GetHashCode() const { return HashCode(id, first_name, last_name, email); }
  template <class V>
  void Describe(V&& field) {
    UserInfoBase::Describe(field);
    field("first_name", first_name);
    field("last_name", last_name);
    field("email", email);
  }
};

}  // namespace backend::userbackend
