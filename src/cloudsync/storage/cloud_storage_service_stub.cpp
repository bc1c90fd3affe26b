#include "cloudsync/storage/cloud_storage_service_stub.h"

#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/loop.h"

namespace cloudsync::storage {
using backend::http::HttpStatusCode;
using engine::Task;

namespace {

[[noreturn]] void Refuse(HttpStatusCode status, std::string message) {
  throw CloudStorageBackendException(int(status), std::move(message));
}

Task<void> EmulateProgress(ICloudStorageService::Progress progress, float duration,
                           engine::Token token) {
  constexpr float interval = .05;
  if (!progress) co_return;
  for (float elapsed = 0; elapsed < duration;) {
    co_await engine::DelayUnscaled(interval, token);
    elapsed += std::min(elapsed + interval, duration);  // it gets faster
    progress(std::min(elapsed / duration, 1.f));
  }
}

template <class Result>
Result WithMetadata(const CloudStorageStub::Resource& resource) {
  Result result;
  result.metadata = resource.metadata;
  return result;
}

}  // namespace

Task<void> CloudStorageServiceStub::EmulateNetwork(engine::Token token) {
  if (Network->networkError) {
    if (Network->singleError) Network->networkError = false;
    throw CloudStorageNetworkException("Simulated network error");
  }
  const HttpStatusCode status = Network->httpStatusCode;
  if (!IsSuccessStatusCode(status)) {
    if (Network->singleError) Network->httpStatusCode = HttpStatusCode::OK;
    Refuse(status, ToText(status));
  }
  co_await engine::DelayUnscaled(Network->delay, token);
}

Task<UpdateResult> CloudStorageServiceStub::Create(CreateRequest create, std::string resourcePath,
                                                   Progress progress, engine::Token token) {
  AssertUriLength(resourcePath);
  AssertRequestBodySize(create.File);
  co_await EmulateNetwork(token);
  if (storage->Get(resourcePath, AuthToken))
    Refuse(HttpStatusCode::Forbidden,
           "Resource " + resourcePath + " of user " + AuthToken + " is already created");
  const auto resource = std::make_shared<Resource>(Resource{
      .authToken = AuthToken, .path = resourcePath, .metadata = std::move(create.Metadata)});
  storage->resources.push_back(resource);
  co_return co_await Write(resource, std::move(create.File), true, progress, token);
}

Task<ReadResult> CloudStorageServiceStub::Read(std::string resourcePath, Progress progress,
                                               engine::Token token) {
  AssertUriLength(resourcePath);
  co_await EmulateNetwork(token);
  const auto resource = storage->Get(resourcePath, AuthToken);
  if (!resource)
    Refuse(HttpStatusCode::NotFound,
           "Resource " + resourcePath + " not found for user " + AuthToken);
  co_await EmulateProgress(progress, 1, token);
  auto result = WithMetadata<ReadResult>(*resource);
  result.File = resource->data;
  co_return result;
}

Task<UpdateResult> CloudStorageServiceStub::Update(UpdateRequest update, std::string resourcePath,
                                                   Progress progress, engine::Token token) {
  AssertUriLength(resourcePath);
  AssertRequestBodySize(update.File);
  co_await EmulateNetwork(token);
  const std::string named = "Resource " + resourcePath + " of user " + AuthToken;
  const auto resource = storage->Get(resourcePath, AuthToken);
  if (!resource) Refuse(HttpStatusCode::NotFound, named + " not found");
  if (resource->identifier != update.Identifier)
    Refuse(HttpStatusCode::PreconditionFailed, named + " cannot be replace: md5 do not match");
  if (!update.Metadata.empty()) resource->metadata = std::move(update.Metadata);
  co_return co_await Write(resource, std::move(update.File), false, progress, token);
}

Task<UpdateResult> CloudStorageServiceStub::Write(std::shared_ptr<Resource> resource,
                                                  std::string file, bool isNew, Progress progress,
                                                  engine::Token token) {
  resource->data = GetString(file);
  resource->identifier = CalculateBase64EncodedMD5(file);
  co_await EmulateProgress(progress, 1, token);
  Stamp(*resource, isNew);
  auto result = WithMetadata<UpdateResult>(*resource);
  result.PathToResource = resource->path;
  co_return result;
}

void CloudStorageServiceStub::Stamp(Resource& resource, bool isNew) const {
  const auto now = [&] {
    return (engine::DateTime::UtcNow() + NowDateTimeOffset).ToText("MM/dd/yyyy HH:mm:ss");
  };
  auto& metadata = resource.metadata;
  for (auto* key : {"identifier", "md5hash", "etag"}) metadata[key] = resource.identifier;
  metadata["content-md5"] = CalculateBase64EncodedMD5(resource.data);
  if (isNew) metadata["createdon"] = now();
  metadata["last-modified"] = now();
  metadata["content-length"] = std::to_string(resource.data.size());
  metadata["filename"] = resource.path.substr(resource.path.rfind('/') + 1);
  metadata["content-type"] = "json";
}

Task<void> CloudStorageServiceStub::Delete(std::string resourcePath, std::string identifier,
                                           Progress, engine::Token token) {
  AssertUriLength(resourcePath);
  co_await EmulateNetwork(token);
  const auto resource = storage->Get(resourcePath);
  if (!resource)
    Refuse(HttpStatusCode::PreconditionFailed, "Resource " + resourcePath + " not found for token");
  if (resource->authToken != AuthToken)
    Refuse(HttpStatusCode::Unauthorized, "Unauthorized resource " + resourcePath + " for token");
  if (resource->identifier != identifier)
    Refuse(HttpStatusCode::PreconditionFailed,
           "Cannot delete because resource " + resourcePath + " md5 does not match");
  std::erase(storage->resources, resource);
}

Task<MetadataResult> CloudStorageServiceStub::GetMetadata(std::string resourcePath,
                                                          Progress progress, engine::Token token) {
  AssertUriLength(resourcePath);
  co_await EmulateNetwork(token);
  const auto resource = storage->Get(resourcePath, AuthToken);
  if (!resource) Refuse(HttpStatusCode::NotFound, "Resource " + resourcePath + " not found");
  co_await EmulateProgress(progress, .5, token);
  co_return WithMetadata<MetadataResult>(*resource);
}

Task<MetadataListResult> CloudStorageServiceStub::GetMetadataList(Progress progress,
                                                                  engine::Token token) {
  co_await EmulateNetwork(token);
  co_await EmulateProgress(progress, 1, token);
  MetadataListResult result;
  for (auto& resource : storage->resources)
    if (resource->authToken == AuthToken)
      result.Inventory[resource->path] = WithMetadata<MetadataResult>(*resource);
  co_return result;
}

}  // namespace cloudsync::storage
