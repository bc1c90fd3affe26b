#include "family/login/shared_login_users.h"

#include "engine/blanks.h"
#include "engine/format.h"
#include "family/core/date_time_extensions.h"

namespace family::login {
namespace {
using core::DateTimeExtensions;
using engine::DateTime;

template <class Condition>
SharedLoginUsersList Keep(SharedLoginUsersList list, Condition condition) {
  for (auto* users : {&list.users, &list.stubUsers}) std::erase_if(*users, std::not_fn(condition));
  return list;
}

}  // namespace

std::string SharedLoginOauthData::ToString() const {
  return engine::Format("SharedLoginOauthData  expires:{0} \n id_token:{1} \n device_secret:{2}",
                        expires, !id_token.empty(), !device_secret.empty());
}

std::string SharedLoginUser::ToString() const {
  return engine::Format(
      "SharedLoginUser  username:{0} \n uuid:{1} \n name:{2} \n avatar:{3} \n oauth:{4}", username,
      uuid, name, avatar.ToString(), oauth.ToString());
}

bool IsValid(const SharedLoginUser& user) {
  for (const auto* needed :
       {&user.uuid, &user.username, &user.oauth.id_token, &user.oauth.device_secret})
    if (engine::IsBlank(*needed)) return false;
  if (user.oauth.expires <= 0) return true;
  const DateTime end = DateTimeExtensions::UnixTimeStampToDateTime(user.oauth.expires).ToUtc();
  if (end >= DateTime::UtcNow()) return true;
  engine::Log(
      engine::Format("Skipping shared account {0} with expiration: date = {1}, timestamp = {2}",
                     user.uuid, end.ToIso(), user.oauth.expires));
  return false;
}

SharedLoginUsersList GetValidUsersOnly(SharedLoginUsersList list) {
  return Keep(std::move(list), IsValid);
}

SharedLoginUsersList FilterByEnvironment(SharedLoginUsersList list,
                                         const std::string& backendEnvironment) {
  return Keep(std::move(list), [&](const SharedLoginUser& user) {
    return backendEnvironment.empty() || user.environment == backendEnvironment;
  });
}

SharedLoginUser GetSharedLoginUserFromCurrentSession(const core::SessionData& session,
                                                     const std::string& environment) {
  const core::User user = session.user();
  const auto token = session.token.value_or(backend::publisher_oauth::AuthorizationToken());
  const DateTime end(token.ExpiresAt().ticks, DateTime::Kind::Local);
  return {.username = user.username,
          .uuid = user.uuid,
          .name = user.name,
          .avatar = user.avatar,
          .oauth = {.expires = DateTimeExtensions::ToUnixTimestampMilliseconds(end),
                    .id_token = session.idToken,
                    .device_secret = session.deviceSecret},
          .environment = environment};
}

}  // namespace family::login
