#include "accounts/login/login_equality.h"

#include <gtest/gtest.h>

namespace accounts::login {
namespace {
using backend::loginaccess::LoginState;
using backend::oauth::AuthorizationToken;
using backend::userbackend::UserStudentInfo;
using backend::userbackend::UserTeacherInfo;

LoginState Save(const std::function<void(LoginState&)>& change = [](auto&) {}) {
  LoginState save{std::make_shared<AuthorizationToken>(),
                  std::make_shared<UserStudentInfo>("s1", "Mia")};
  *save.token = {.access_token = "a", .expires_in = 60, .issued_at = 7, .scope = "read write"};
  change(save);
  return save;
}

TEST(LoginEquality, OnlyWhatLogsInCounts) {
  struct Case {
    const char* what;
    std::function<void(LoginState&)> change;
    bool isSame = false;
  };
  const LoginAccessSaveEqualityComparer comparer;
  const LoginState save = Save();
  for (auto& [what, change, isSame] :
       {Case{"a copy", [](auto&) {}, true},
        {"other secrets of the device",
         [](auto& save) { save.token->id_token = save.token->device_secret = "x"; }, true},
        {"another token", [](auto& save) { save.token->access_token = "b"; }},
        {"renewed later", [](auto& save) { save.token->issued_at = 8; }},
        {"other rights", [](auto& save) { save.token->scope = "read  write"; }},
        {"no token", [](auto& save) { save.token = nullptr; }},
        {"another name",
         [](auto& save) { save.userInfo = std::make_shared<UserStudentInfo>("s1", "Noah"); }},
        {"a teacher", [](auto& save) { save.userInfo = std::make_shared<UserTeacherInfo>(); }},
        {"nobody", [](auto& save) { save.userInfo = nullptr; }}}) {
    const LoginState other = Save(change);
    EXPECT_EQ(comparer.Equals(save, other), isSame) << what;
    EXPECT_EQ(comparer.Equals(other, save), isSame) << what;
    EXPECT_EQ(comparer.GetHashCode(save) == comparer.GetHashCode(other), isSame) << what;
    EXPECT_TRUE(comparer.Equals(other, Save(change))) << what;
  }
}

}  // namespace
}  // namespace accounts::login
