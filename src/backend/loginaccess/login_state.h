// A login as it is saved.
#pragma once

#include "backend/loginaccess/i_login_access_controller.h"
#include "backend/oauth/authorization_token.h"

namespace backend::loginaccess {

/// Its class stands in front of its fields. A text can't name any but these.
struct SavedUser {
  UserPtr user;

  template <class V>
  void Describe(V&& field) {
    std::string type = TypeName();
    field("$type", type);
    if (!user) user = Make(type);
    if (auto* student = dynamic_cast<userbackend::UserStudentInfo*>(user.get()))
      student->Describe(field);
    else
      dynamic_cast<userbackend::UserTeacherInfo&>(*user).Describe(field);
  }

 private:
  std::string TypeName() const;
  static UserPtr Make(const std::string& type);
};

struct LoginState {
  oauth::TokenPtr token;
  UserPtr userInfo;

  template <class V>
  void Describe(V&& field) {
    field("token", token);
    auto saved = userInfo ? std::make_shared<SavedUser>(userInfo) : nullptr;
    field("userInfo", saved);
    userInfo = saved ? saved->user : nullptr;
  }
};

}  // namespace backend::loginaccess
