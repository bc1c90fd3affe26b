#include "backend/userbackend/user_info.h"

namespace backend::userbackend {

void UserTeacherInfo::SetUserName(const std::string& to) {
  std::string_view name = to;
  while (name.starts_with(' ')) name.remove_prefix(1);
  while (name.ends_with(' ')) name.remove_suffix(1);
  const size_t blank = name.find(' ');
  first_name = name.substr(0, blank);
  if (blank == name.npos) return;
  name.remove_prefix(blank + 1);
  last_name = name.substr(0, name.find(' '));
}

}  // namespace backend::userbackend
