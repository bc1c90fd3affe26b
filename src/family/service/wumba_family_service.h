// What the publisher's server does for families.
#pragma once

#include "backend/publisher_oauth/authorization_token.h"
#include "engine/flows.h"
#include "family/core/user_data.h"

namespace family::service {

using backend::publisher_oauth::AuthorizationToken;

/// Who asked, and a token for it.
struct AuthenticateData {
  std::string access_token;
  int64_t expires = 0;
  core::User user;

  template <class V>
  void Describe(V&& field) {
    field("access_token", access_token);
    field("expires", expires);
    field("user", user);
  }
};

/// What the publisher's games tell each other of a child.
struct LearningPathPayload {
  std::string type = "LEARNING_PATH";
  std::optional<int32_t> version = 1, readingSkill, mathSkill;
  int64_t lastPlayTime = 0;  // milliseconds since 1970, UTC
  std::optional<int32_t> lastPlayDuration, cumulativePlayDuration;  // milliseconds

  template <class V>
  void Describe(V&& field) {
    field("type", type);
    field("version", version);
    field("readingSkill", readingSkill);
    field("mathSkill", mathSkill);
    field("lastPlayTime", lastPlayTime);
    field("lastPlayDuration", lastPlayDuration);
    field("cumulativePlayDuration", cumulativePlayDuration);
  }
};

/// Each call is one request, or a few, with an end after some seconds. What fails, fails with a
/// WebRequestException; a reply that can't be read, with an ArgumentException.
struct IWumbaFamilyService {
  using Text = engine::Task<std::string>;

  virtual ~IWumbaFamilyService() = default;
  virtual Text GetEmail(engine::Token cancellation = {}) = 0;
  virtual engine::Task<core::UserData> GetUserData(std::string userID,
                                                   engine::Token cancellation = {}) = 0;
  /// An ArgumentException tells of one without any letter.
  virtual engine::Task<bool> UsernameAvailable(std::string username,
                                               engine::Token cancellation = {}) = 0;
  /// The file with what is said in a film.
  virtual Text LoadSubtitles(std::string httpLiveStreamingLink, std::string language,
                             engine::Token cancellation = {}) = 0;
  /// A new login for somebody whom another of the publisher's apps on this device knows.
  virtual engine::Task<AuthorizationToken> SharedLoginTokenExchange(
      std::string idToken, std::string deviceSecret, std::string oauthClientId,
      engine::Token cancellation = {}) = 0;
  /// An account for a family that hasn't registered.
  virtual engine::Task<AuthorizationToken> CreateStubUser(engine::Token cancellation = {}) = 0;
  /// Its progress goes to a registered account.
  virtual engine::Task<void> MigrateStubUser(std::string sourceUserId,
                                             std::string sourceUserAccessToken,
                                             std::string destinationUserId,
                                             engine::Token cancellation = {}) = 0;
  /// Gives what the server says to it.
  virtual Text UploadAppReport(std::string userID, std::string profileId, std::string json,
                               engine::Token cancellation = {}) = 0;
  virtual engine::Task<LearningPathPayload> GetLearningPath(std::string userId,
                                                            std::string profileId,
                                                            std::string appId,
                                                            engine::Token cancellation = {}) = 0;
  virtual Text PostLearningPath(std::string userId, std::string profileId, std::string appId,
                                LearningPathPayload payload, engine::Token cancellation = {}) = 0;
  /// Hears no more of logins.
  virtual void Dispose() = 0;
};

}  // namespace family::service
