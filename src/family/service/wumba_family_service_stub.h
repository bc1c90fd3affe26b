// Answers in place of the publisher's server.
#pragma once

#include "engine/object.h"
#include "family/service/wumba_family_service.h"

namespace family::service {

class WumbaFamilyServiceStub : public engine::Object, public IWumbaFamilyService {
 public:
  explicit WumbaFamilyServiceStub(bool shouldHaveInternalError = false,
                                  int requestLatencySeconds = 0)
      : shouldHaveInternalError(shouldHaveInternalError),
        requestLatencySeconds(requestLatencySeconds) {}

  Text GetEmail(engine::Token cancellation = {}) override;
  engine::Task<core::UserData> GetUserData(std::string userID,
                                           engine::Token cancellation = {}) override;
  engine::Task<bool> UsernameAvailable(std::string username,
                                       engine::Token cancellation = {}) override;
  Text LoadSubtitles(std::string httpLiveStreamingLink, std::string language,
                     engine::Token cancellation = {}) override;
  engine::Task<AuthorizationToken> SharedLoginTokenExchange(
      std::string idToken, std::string deviceSecret, std::string oauthClientId,
      engine::Token cancellation = {}) override;
  engine::Task<AuthorizationToken> CreateStubUser(engine::Token cancellation = {}) override;
  engine::Task<void> MigrateStubUser(std::string sourceUserId, std::string sourceUserAccessToken,
                                     std::string destinationUserId,
                                     engine::Token cancellation = {}) override;
  Text UploadAppReport(std::string userID, std::string profileId, std::string json,
                       engine::Token cancellation = {}) override;
  engine::Task<LearningPathPayload> GetLearningPath(std::string userId, std::string profileId,
                                                    std::string appId,
                                                    engine::Token cancellation = {}) override;
  Text PostLearningPath(std::string userId, std::string profileId, std::string appId,
                        LearningPathPayload payload, engine::Token cancellation = {}) override;
  void Dispose() override {}

 private:
  /// Takes its time, and may fail.
  template <class T>
  engine::Task<T> ActAsNetwork(T answer, engine::Token cancellation);

  const bool shouldHaveInternalError;
  const int requestLatencySeconds;
};

}  // namespace family::service
