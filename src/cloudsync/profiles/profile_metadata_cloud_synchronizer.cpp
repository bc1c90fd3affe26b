#include "cloudsync/profiles/profile_metadata_cloud_synchronizer.h"

#include "cloudsync/profiles/cloud_resource_path.h"

namespace cloudsync::profiles {
using engine::DateTime;

namespace {

const auto minute = engine::TimeSpan::Seconds(60);

struct ProfileCloudData {
  using Records = std::vector<std::shared_ptr<engine::SharedRecord>>;
  std::optional<Records> data;

  template <class V>
  void Describe(V&& field) {
    field("data", data);
  }
};

auto AsCloudMetadata(const std::shared_ptr<engine::SharedRecord>& record) {
  return std::dynamic_pointer_cast<IProfileCloudMetadata>(record);
}

/// A text without data is something else, like the error page of a server.
ProfileCloudData::Records RecordsIn(const std::string& content) {
  const auto read = engine::FromJson<ProfileCloudData>(content);
  if (!read.data) throw engine::ArgumentException("This is no metadata of a profile");
  return *read.data;
}

ProfileCloudData::Records UnknownOf(ProfileCloudData::Records records) {
  std::erase_if(records, [](auto& record) { return !record || AsCloudMetadata(record); });
  return records;
}

}  // namespace

ProfileMetadataCloudSynchronizer::ProfileMetadataCloudSynchronizer(
    app::ProfilePtr profile, synchronization::CloudPtr cloud, synchronization::Triggers triggers,
    Settings settings, std::optional<std::string> remoteResourcePath)
    : CloudStorageSynchronizer(
          profile, remoteResourcePath.value_or(GetCloudResourcePath(*profile, "metadata")),
          std::move(cloud), std::move(triggers), settings) {}

void ProfileMetadataCloudSynchronizer::Initialize() {
  Entity()->onInternalUpdate.Add(this, &ProfileMetadataCloudSynchronizer::OnUpdated);
  CloudStorageSynchronizer::Initialize();
}

void ProfileMetadataCloudSynchronizer::Dispose() {
  CloudStorageSynchronizer::Dispose();
  Entity()->onInternalUpdate.RemoveAll(this);
}

// ---------------------------------------------------------------- the local copy

void ProfileMetadataCloudSynchronizer::MakeCommit(DateTime lastModified) {
  Ticks() = lastModified.ticks;
  ProfileCloudData content{.data = unknown};
  for (auto& item : Entity()->Metadata())
    if (AsCloudMetadata(item)) content.data->push_back(item);
  commit = std::make_shared<synchronization::Commit>(
      engine::ToJson(content), app::IMetadataHolder::MetadataMap{
                                   {"last-modified", lastModified.ToText("MM/dd/yyyy HH:mm:ss")},
                                   {"data_format_int", "1"},
                                   {"app_version", app::BuildEnv::Instance().GetBuildVersion()}});
}

/// Until the profile tells of a change, the cloud knows better.
app::CommitPtr ProfileMetadataCloudSynchronizer::GetLocal() {
  if (!commit) MakeCommit(DateTime::Least() + engine::TimeSpan{Ticks()});
  return commit;
}

void ProfileMetadataCloudSynchronizer::OnUpdated(app::IProfile&) {
  const auto next = DateTime::UtcNow() + minute;
  const auto last = storage::GetLastModifiedDateTime(*GetLocal());
  MakeCommit(next < last ? last + minute : next);
}

/// This device's clock may be wrong: the next change has to win all the same, here or elsewhere.
void ProfileMetadataCloudSynchronizer::OnSent(const app::ICommit& sent,
                                              const storage::UpdateResult& stored) {
  const auto& told = stored.Metadata();
  if (const auto time = told.find("last-modified"); time == told.end() || !time->second) return;
  const auto at = storage::GetLastModifiedDateTime(stored);
  if (commit->Data() == sent.Data()) return MakeCommit(at);
  MakeCommit(std::max(storage::GetLastModifiedDateTime(*commit), at + minute));
}

void ProfileMetadataCloudSynchronizer::SetLocal(app::CommitPtr to) {
  const auto records = RecordsIn(to->Data());
  auto& metadata = Entity()->Metadata();
  std::erase_if(metadata, [](auto& item) { return !item || AsCloudMetadata(item); });
  for (auto& record : records)
    if (auto item = AsCloudMetadata(record)) metadata.push_back(std::move(item));
  unknown = UnknownOf(records);
  commit = std::move(to);
  Ticks() = storage::GetLastModifiedDateTime(*commit).ticks;
}

engine::Task<void> ProfileMetadataCloudSynchronizer::PrepareToReplace(engine::Token cancellation) {
  const auto read = co_await CloudStorageService->Read(RemoteResourcePath, {}, cancellation);
  unknown.clear();
  // A copy that nobody can read would stay for ever.
  engine::Guarded([&] { unknown = UnknownOf(RecordsIn(read.File)); });
  MakeCommit(storage::GetLastModifiedDateTime(*commit));
}

}  // namespace cloudsync::profiles
