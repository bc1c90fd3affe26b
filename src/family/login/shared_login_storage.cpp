#include "family/login/shared_login_storage.h"

namespace family::login {

std::unique_ptr<backend::browser::IAndroidObject> SharedLoginStorage::Plugin() const {
  return android->FindClass("com.wumba.sharedlogin.WumbaSharedLoginStorage")->Call("getInstance");
}

std::optional<std::string> SharedLoginStorage::GetUsersListJson() {
  const auto activity = android->CurrentActivity();
  const auto text = Plugin()->Call("GetUsersListJson", {activity.get()});
  return text ? std::optional(text->ToString()) : std::nullopt;
}

void SharedLoginStorage::SetUsersListJson(std::string text) {
  const auto activity = android->CurrentActivity();
  Plugin()->Call("SetUsersListJson", {activity.get(), std::move(text)});
}

}  // namespace family::login
