#include "accounts/login/login_equality.h"

namespace accounts::login {
using backend::loginaccess::UserPtr;
using backend::userbackend::HashCode;
using backend::userbackend::UserStudentInfo;
using backend::userbackend::UserTeacherInfo;

namespace {

auto Members(const backend::oauth::AuthorizationToken& token) {
  return std::tuple(token.access_token, token.expires_in, token.IssuedAt(), token.refresh_token,
                    token.scope, token.token_type);
}

template <class User>
bool AreSame(const UserPtr& x, const UserPtr& y) {
  const auto one = std::dynamic_pointer_cast<User>(x), other = std::dynamic_pointer_cast<User>(y);
  return one && other && *one == *other;
}

uint32_t HashOf(const UserPtr& user) {
  if (const auto student = std::dynamic_pointer_cast<UserStudentInfo>(user))
    return student->GetHashCode();
  const auto teacher = std::dynamic_pointer_cast<UserTeacherInfo>(user);
  return teacher ? teacher->GetHashCode() : 0;
}

}  // namespace

bool AuthorizationTokenEqualityComparer::Equals(const TokenPtr& x, const TokenPtr& y) const {
  return x == y || (x && y && Members(*x) == Members(*y));
}

uint32_t AuthorizationTokenEqualityComparer::GetHashCode(const TokenPtr& token) const {
  if (!token) return 0;
  return std::apply([](const auto&... members) { return HashCode(members...); }, Members(*token));
}

bool LoginAccessSaveEqualityComparer::Equals(const LoginState& x, const LoginState& y) const {
  const bool isSameUser = x.userInfo == y.userInfo ||
                          AreSame<UserStudentInfo>(x.userInfo, y.userInfo) ||
                          AreSame<UserTeacherInfo>(x.userInfo, y.userInfo);
  return isSameUser && AuthorizationTokenEqualityComparer().Equals(x.token, y.token);
}

uint32_t LoginAccessSaveEqualityComparer::GetHashCode(const LoginState& save) const {
  return HashCode(AuthorizationTokenEqualityComparer().GetHashCode(save.token),
                  HashOf(save.userInfo));
}

}  // namespace accounts::login
