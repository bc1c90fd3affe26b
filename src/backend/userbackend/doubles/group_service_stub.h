// Answers about classes without a server.
#pragma once

#include "backend/userbackend/doubles/backend_service_stub.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend::doubles {

class GroupServiceStub : public BackendServiceStub, public IGroupService {
 public:
  using BackendServiceStub::BackendServiceStub;

  engine::Task<GroupInfo> GetGroupInfo(std::string groupId, engine::Token cancellation) override;
  engine::Task<std::vector<GroupInfo>> GetGroupsInfo(engine::Token cancellation) override;
  engine::Task<GroupInfo> JoinGroup(std::string groupCode, engine::Token cancellation) override;
  engine::Task<GroupInfo> AddStudentToGroup(std::string profileId, std::string groupId,
                                            engine::Token cancellation) override;

 private:
  /// The first with this value, if there is one.
  BackendGroupStub* Find(std::string BackendGroupStub::*member, const std::string& value) const;
  GroupInfo Join(BackendGroupStub& group, const std::string& student) const;
};

}  // namespace backend::userbackend::doubles
