// A class: whom a teacher teaches.
#pragma once

#include "backend/userbackend/user_info.h"

namespace backend::userbackend {

struct GroupInfo {
  std::string id, name;
  std::string code;  // students type it to join
  std::vector<UserStudentInfo> profiles;

  bool operator==(const GroupInfo&) const = default;
  uint32_t GetHashCode() const { return HashCode(id, name, code, profiles); }
  template <class V>
  void Describe(V&& field) {
    field("id", id);
    field("name", name);
    field("code", code);
    field("profiles", profiles);
  }
};

}  // namespace backend::userbackend
