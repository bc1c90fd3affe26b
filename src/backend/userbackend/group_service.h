// Asks the back end about classes.
#pragma once

#include "backend/userbackend/backend_service.h"
#include "backend/userbackend/services.h"

namespace backend::userbackend {

class GroupService : public BackendService, public IGroupService {
 public:
  using BackendService::BackendService;

  engine::Task<GroupInfo> GetGroupInfo(std::string groupId, engine::Token cancellation) override;
  engine::Task<std::vector<GroupInfo>> GetGroupsInfo(engine::Token cancellation) override;
  engine::Task<GroupInfo> JoinGroup(std::string groupCode, engine::Token cancellation) override;
  engine::Task<GroupInfo> AddStudentToGroup(std::string profileId, std::string groupId,
                                            engine::Token cancellation) override;
};

}  // namespace backend::userbackend
