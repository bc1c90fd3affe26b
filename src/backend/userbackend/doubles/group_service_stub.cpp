#include "backend/userbackend/doubles/group_service_stub.h"

#include <algorithm>

namespace backend::userbackend::doubles {
using engine::Task;
using engine::Token;

namespace {

bool Holds(const std::vector<std::string>& ids, const std::string& id) {
  return std::ranges::count(ids, id);
}

bool IsStudent(const IUserInfo& user) { return dynamic_cast<const UserStudentInfo*>(&user); }

}  // namespace

Task<GroupInfo> GroupServiceStub::GetGroupInfo(std::string groupId, Token cancellation) {
  const auto user = co_await EmulateGetUser(cancellation);
  const auto* group = Find(&BackendGroupStub::id, groupId);
  if (!group) Refuse(HttpStatusCode::NotFound);
  if (!Holds(group->teachers, user->Id())) Refuse(HttpStatusCode::Forbidden);
  co_return backend->GetGroupFromStub(*group);
}

Task<std::vector<GroupInfo>> GroupServiceStub::GetGroupsInfo(Token cancellation) {
  const auto user = co_await EmulateGetUser(cancellation);
  std::vector<GroupInfo> groups;
  for (auto& group : backend->groups)
    if (Holds(group.students, user->Id()) || Holds(group.teachers, user->Id()))
      groups.push_back(backend->GetGroupFromStub(group));
  co_return groups;
}

Task<GroupInfo> GroupServiceStub::JoinGroup(std::string groupCode, Token cancellation) {
  const auto user = co_await EmulateGetUser(cancellation);
  if (!IsStudent(*user)) Refuse(HttpStatusCode::Forbidden);
  auto* group = Find(&BackendGroupStub::code, groupCode);
  if (!group) Refuse(HttpStatusCode::NotFound);
  co_return Join(*group, user->Id());
}

Task<GroupInfo> GroupServiceStub::AddStudentToGroup(std::string profileId, std::string groupId,
                                                    Token cancellation) {
  const auto user = co_await EmulateGetUser(cancellation);
  if (IsStudent(*user)) Refuse(HttpStatusCode::Forbidden);
  auto* group = Find(&BackendGroupStub::id, groupId);
  if (!group || !Holds(group->teachers, user->Id())) Refuse(HttpStatusCode::Unauthorized);
  if (!backend->GetStudent(profileId)) Refuse(HttpStatusCode::NotFound);
  co_return Join(*group, profileId);
}

BackendGroupStub* GroupServiceStub::Find(std::string BackendGroupStub::*member,
                                         const std::string& value) const {
  const auto found = std::ranges::find(backend->groups, value, member);
  return found == backend->groups.end() ? nullptr : &*found;
}

GroupInfo GroupServiceStub::Join(BackendGroupStub& group, const std::string& student) const {
  if (!Holds(group.students, student)) group.students.push_back(student);
  return backend->GetGroupFromStub(group);
}

}  // namespace backend::userbackend::doubles
