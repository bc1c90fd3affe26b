// The publisher's server for families.
#pragma once

#include "engine/object.h"
#include "family/core/backend_settings.h"
#include "family/login/login_access_controller_proxy.h"
#include "family/service/stub_user_service.h"

namespace family::service {

class WumbaFamilyServiceBackend : public engine::Object, public IWumbaFamilyService {
 public:
  using Access = std::shared_ptr<login::LoginAccessControllerProxy>;

  /// `timeout` holds for what a login asks for, in seconds; all else ends sooner.
  WumbaFamilyServiceBackend(core::BackendSettings settings, Access access,
                            std::string xWumbaTracking, int timeout = 20);
  /// Right after its making: it hears of logins from then on.
  void Initialize();
  void Dispose() override { access->OnAuthenticatorSet().RemoveAll(this); }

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
  engine::Task<AuthorizationToken> CreateStubUser(engine::Token cancellation = {}) override {
    return stubUserService.CreateStubUser(std::move(cancellation));
  }
  engine::Task<void> MigrateStubUser(std::string sourceUserId, std::string sourceUserAccessToken,
                                     std::string destinationUserId,
                                     engine::Token cancellation = {}) override {
    return stubUserService.MigrateStubUser(std::move(sourceUserId),
                                           std::move(sourceUserAccessToken),
                                           std::move(destinationUserId), std::move(cancellation));
  }
  Text UploadAppReport(std::string userID, std::string profileId, std::string json,
                       engine::Token cancellation = {}) override;
  engine::Task<LearningPathPayload> GetLearningPath(std::string userId, std::string profileId,
                                                    std::string appId,
                                                    engine::Token cancellation = {}) override;
  Text PostLearningPath(std::string userId, std::string profileId, std::string appId,
                        LearningPathPayload payload, engine::Token cancellation = {}) override;

 private:
  /// As whoever is logged in. An InvalidOperationException tells that nobody is.
  engine::Task<engine::WebRequest> Request(std::string method, std::string url,
                                           engine::Token cancellation) const;
  void ForgetSharedLogin(const std::string& idToken);

  const core::BackendSettings settings;
  const Access access;
  const std::string xWumbaTracking;
  const int timeout;
  StubUserService stubUserService;
  std::shared_ptr<app::IAuthenticator> authenticator;
};

}  // namespace family::service
