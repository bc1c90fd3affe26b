// What servers reply: the first letter says what reads the rest. It is refused with an error, or
// the program can use all of it.
#include <cstdlib>

#include "backend/oauth/oauth_http_listener.h"
#include "cloudsync/storage/replies.h"
#include "cloudsync/synchronization/commit.h"
#include "family/login/jwt_token_decoder.h"
#include "family/service/secrets.h"
#include "family/service/wumba_backend_exception.h"
#include "family/service/wumba_family_service.h"
#include "family/video/subtitles.h"
// For the records that they keep to themselves.
#include "accounts/versions/app_release_service.cpp"
#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.cpp"
#include "family/kids/profile_service_backend.cpp"

namespace {

/// What was read is stored, and read again at the next start.
template <class T>
T Kept(const std::string& text) {
  auto read = engine::FromJson<T>(text);
  const std::string written = engine::ToJson(read);
  // The two written texts are compared, not the input: that may have other spacing or order, but
  // what the program wrote itself must stay the same when read and written once more.
  auto again = engine::FromJson<T>(written);
  // An exception would pass for a refusal in LLVMFuzzerTestOneInput(), so a broken rule has to
  // abort.
  if (engine::ToJson(again) != written) abort();
  return read;
}

void UseToken(const std::string& text) {
  auto token = Kept<backend::publisher_oauth::AuthorizationToken>(text);
  // The same token serves as the start and as the refresh. The results of the calls below are
  // dropped, as it only matters that they finish or throw.
  backend::oauth::AuthorizationToken studio = token;
  studio.Refresh(token);
  studio.Scope();
  studio.Expired();
  studio.ToString();
  engine::ToJson(studio);
  // Comes last: should the access token be refused here, the calls above have run already.
  family::login::JWTTokenDecoder::Decode(token.access_token);
}

void UseMetadata(const std::string& text) {
  using namespace cloudsync;
  const auto result = storage::ParseMetadataResult(text);
  const synchronization::Commit commit(result.metadata);
  // A commit must be equal to itself, whatever metadata it was made from.
  if (commit.CompareTo(commit) != 0) abort();
  storage::DataGeneration(commit);
}

void UseChildren(const std::string& text) {
  const auto list = engine::FromJson<family::kids::ProfileList>(text);
  // Without profiles, value() throws, which counts as a refusal like others.
  for (auto& each : list.profiles.value()) family::kids::GetAge(*each.ToWholeProfile());
}

// The rvalue reference lets Use() pass a temporary of either parser class without slicing it.
void UseSubtitles(family::video::SubtitleParser&& parser, const std::string& text) {
  parser.LoadFromString(text);
  // Tries the very start, ordinary times and one very far out. What is found is not checked.
  for (const double time : {0., 1., 60., 1e9}) parser.GetForTime(time);
}

// For example, the input "1{}" hands "{}" to UseMetadata(). A letter without a case does nothing,
// and the casts to void drop results that aren't needed.
void Use(char reader, const std::string& text) {
  using namespace cloudsync::storage;
  switch (reader) {
    case '0':
      return UseToken(text);
    case '1':
      return UseMetadata(text);
    case '2':
      return void(ParseSasResult(text));
    case '3':
      return void(ParseListResult(text));
    case '4':
      return void(ParseReadResult(text));
    case '5':
      return void(ParseUpdateResult(text));
    case '6':
      return void(cloudsync::profiles::RecordsIn(text));
    case '7':
      return UseChildren(text);
    case '8':
      return void(Kept<family::service::AuthenticateData>(text));
    case '9':
      family::service::WumbaBackendException::In(text);
      // Gets the same text, but only if the call above didn't throw.
      return void(family::service::WithoutSecrets(text));
    case 'a':
      return UseSubtitles(family::video::VTTParser(), text);
    case 'b':
      return UseSubtitles(family::video::SRTParser(), text);
    case 'c':
      for (auto& each : engine::FromJson<accounts::versions::Releases>(text).items) ToText(each);
      return;
    case 'd':
      // In OAuth, "code" is the parameter of the redirect address that carries the authorization
      // code.
      return void(backend::oauth::GetParameterValueFromUrl(text, "code"));
  }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  // Without a first byte there is no letter to choose a reader, and data[0] would be read out of
  // bounds.
  if (size == 0) return 0;
  try {
    // The text may hold zero bytes, as it is built from two pointers. With a size of 1 it is
    // empty, which the readers have to bear too.
    Use(char(data[0]), std::string(data + 1, data + size));
  } catch (const std::exception&) {
  }
  return 0;
}
