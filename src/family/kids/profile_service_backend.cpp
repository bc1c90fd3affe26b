#include "family/kids/profile_service_backend.h"

#include "app/profiles/profile_file.h"
#include "backend/http/web_request_builder.h"
#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "engine/blanks.h"
#include "engine/cause.h"
#include "engine/date_time.h"
#include "family/kids/profile_auto_state_transferor.h"
#include "family/kids/wumba_profile_metadata.h"
#include "family/service/requests.h"

namespace family::kids {
using app::Profile;
using app::ProfilePtr;
using backend::http::WebRequestBuilder;
using engine::Task;
using engine::Token;
using service::SendRequest;

namespace {

// ---------------------------------------------------------------- what is sent and received

struct WumbaAvatar {
  std::string emoteId;
  template <class V>
  void Describe(V&& field) {
    field("emoteId", emoteId);
  }
};

struct WumbaProfileDto {
  std::string id, nickname;
  std::optional<WumbaAvatar> avatar;
  std::vector<int32_t> birthday;

  template <class V>
  void Describe(V&& field) {
    field("id", id);
    field("nickname", nickname);
    field("avatar", avatar);
    field("birthday", birthday);
  }
  /// An ArgumentException tells that it is nobody whose progress could be stored.
  std::shared_ptr<Profile> ToProfile() const {
    auto profile = std::make_shared<Profile>(id, nickname);
    if (id.empty() || IsDefaultProfile(*profile))
      throw engine::ArgumentException("The server told of a child without an id");
    app::ProfileFile(id);
    return profile;
  }
  std::shared_ptr<Profile> ToWholeProfile() const {
    const auto profile = ToProfile();
    if (avatar) SetAvatar(*profile, avatar->emoteId);
    SetBirthday(*profile, birthday);
    return profile;
  }
};

struct ProfileList {
  std::optional<std::vector<WumbaProfileDto>> profiles;  // a reply without them isn't an empty list
  template <class V>
  void Describe(V&& field) {
    field("profiles", profiles);
  }
};

/// Holds only what somebody has told.
struct ProfileBody {
  std::string nickname;
  std::vector<int32_t> birthday;
  WumbaAvatar avatar;

  template <class V>
  void Describe(V&& field) {
    field("nickname", nickname);
    if (!birthday.empty()) field("birthday", birthday);
    if (!engine::IsBlank(avatar.emoteId)) field("avatar", avatar);
  }
};

/// What stands for a birthday that nobody told.
std::vector<int32_t> DefaultBirthday() {
  const auto today = engine::DateTime::Now().Parts();
  return {today.year - 1, today.month, today.day};
}

std::vector<int32_t> SentBirthday(app::IProfile& profile) {
  auto birthday = GetBirthday(profile);
  if (birthday.size() < 3) return {};
  birthday.resize(3);
  if (birthday == DefaultBirthday()) return {};
  return {birthday[0], std::clamp(birthday[1], 0, 11), std::clamp(birthday[2], 1, 31)};
}

void SetBody(engine::WebRequest& request, ProfileBody body) {
  request.headers.Set("Content-Type", "application/json");
  request.body = engine::ToJson(body);
}

}  // namespace

bool IsGone(const std::exception_ptr& error) {
  const auto* answer = engine::FindCause<engine::WebRequestException>(error);
  return answer && answer->reply.status == 404 &&
         !engine::FindCause<cloudsync::storage::CloudStorageBackendException>(error);
}

// ---------------------------------------------------------------- requests

Task<engine::WebRequest> ProfileServiceBackend::BuildRequest(std::string method, std::string id,
                                                             Token cancellation) const {
  login::WumbaAuthenticator authenticator(*loginAccessController);
  if (!authenticator.CanAuthenticate())
    throw engine::InvalidOperationException("Nobody is logged in");
  co_await service::RenewExpiredSession(loginAccessController, cancellation);
  engine::WebRequest request{.method = std::move(method),
                             .url = domain + "/" + userIdProvider->GetUserIdOrDefault() + "/family",
                             .timeout = 10,
                             .longestReply = backend::http::longestRecord};
  if (!id.empty()) request.url += "/" + id;
  authenticator.AuthenticateRequestHeaders(request.headers);
  request.headers.Set("X-Wumba-Tracking", xWumbaTracking);
  co_return request;
}

Task<ProfilePtr> ProfileServiceBackend::Create(std::string nickname, Token cancellation) {
  engine::Log("Creating a profile in the wumba backend.");
  auto request = co_await BuildRequest("POST", "", cancellation);
  SetBody(request, {.nickname = std::move(nickname)});
  const auto reply = co_await SendRequest("Create", std::move(request), cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<WumbaProfileDto>(reply).ToProfile();
}

Task<ProfilePtr> ProfileServiceBackend::Delete(ProfilePtr profile, Token cancellation) {
  co_await SendRequest("Delete", co_await BuildRequest("DELETE", profile->Id(), cancellation),
                       cancellation);
  co_return profile;
}

Task<ProfilePtr> ProfileServiceBackend::Update(ProfilePtr profile, Token cancellation) {
  auto request = co_await BuildRequest("PUT", profile->Id(), cancellation);
  SetBody(request, {profile->Nickname(), SentBirthday(*profile), {GetEmoteId(*profile)}});
  const auto reply = co_await SendRequest("Update", std::move(request), cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<WumbaProfileDto>(reply).ToProfile();
}

Task<ProfilePtr> ProfileServiceBackend::Get(std::string id, Token cancellation) {
  const auto reply =
      co_await SendRequest("Get", co_await BuildRequest("GET", id, cancellation), cancellation);
  co_return WebRequestBuilder::DeserializeJsonResponse<WumbaProfileDto>(reply).ToWholeProfile();
}

Task<std::vector<ProfilePtr>> ProfileServiceBackend::GetProfiles(Token cancellation) {
  const auto reply = co_await SendRequest(
      "GetProfiles", co_await BuildRequest("GET", "", cancellation), cancellation);
  const auto list = WebRequestBuilder::DeserializeJsonResponse<ProfileList>(reply);
  if (!list.profiles) throw engine::ArgumentException("The server told of no list of children");
  std::vector<ProfilePtr> profiles;
  for (auto& each : *list.profiles) profiles.push_back(each.ToWholeProfile());
  co_return profiles;
}

}  // namespace family::kids
