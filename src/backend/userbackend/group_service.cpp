#include "backend/userbackend/group_service.h"

#include <nlohmann/json.hpp>

namespace backend::userbackend {
using engine::Task;
using engine::Token;

namespace {

/// { "name": "value" }
std::string OneMember(const std::string& name, const std::string& value) {
  using nlohmann::json;
  return "{ \"" + name + "\": " + json(value).dump(-1, ' ', false, json::error_handler_t::replace) +
         " }";
}

/// The reader takes records, and the reply is a list.
struct Groups {
  std::vector<GroupInfo> list;
  template <class V>
  void Describe(V&& field) {
    field("list", list);
  }
};

}  // namespace

Task<GroupInfo> GroupService::GetGroupInfo(std::string groupId, Token cancellation) {
  co_return Deserialize<GroupInfo>(
      co_await Ask("GET", {"api", "v2", "groups", groupId}, "", cancellation));
}

Task<std::vector<GroupInfo>> GroupService::GetGroupsInfo(Token cancellation) {
  const std::string reply = co_await Ask("GET", {"api", "v2", "groups"}, "", cancellation);
  co_return Deserialize<Groups>("{\"list\":" + reply + "}").list;
}

Task<GroupInfo> GroupService::JoinGroup(std::string groupCode, Token cancellation) {
  co_return Deserialize<GroupInfo>(co_await Ask("POST", {"api", "v2", "groups", "join"},
                                                OneMember("group_code", groupCode), cancellation));
}

Task<GroupInfo> GroupService::AddStudentToGroup(std::string profileId, std::string groupId,
                                                Token cancellation) {
  co_return Deserialize<GroupInfo>(co_await Ask("POST",
                                                {"api", "v2", "groups", groupId, "profiles"},
                                                OneMember("profile_id", profileId), cancellation));
}

}  // namespace backend::userbackend
