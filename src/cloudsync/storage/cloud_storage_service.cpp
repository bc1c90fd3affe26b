#include "cloudsync/storage/cloud_storage_service.h"

#include "backend/http/http_status_code.h"

namespace cloudsync::storage {
using engine::Task;

namespace {

/// None if there is no such resource.
std::optional<std::string> IdentifierIn(const Task<MetadataResult>& asked) {
  try {
    return GetIdentifier(asked.Get());
  } catch (const CloudStorageBackendException& error) {
    if (error.StatusCode != int(backend::http::HttpStatusCode::NotFound)) throw;
    return {};
  }
}

}  // namespace

Task<UpdateResult> CreateOrUpdate(ICloudStorageService& service, CreateRequest request,
                                  std::string resourcePath, ICloudStorageService::Progress progress,
                                  engine::Token token) {
  const auto identifier =
      IdentifierIn(co_await engine::Outcome(service.GetMetadata(resourcePath, {}, token)));
  if (!identifier)
    co_return co_await service.Create(std::move(request), resourcePath, progress, token);
  UpdateRequest update{.Identifier = *identifier,
                       .File = std::move(request.File),
                       .Metadata = std::move(request.Metadata)};
  co_return co_await service.Update(std::move(update), resourcePath, progress, token);
}

Task<void> SafeDelete(ICloudStorageService& service, std::string resourcePath,
                      engine::Token token) {
  const auto identifier =
      IdentifierIn(co_await engine::Outcome(service.GetMetadata(resourcePath, {}, token)));
  if (identifier) co_await service.Delete(resourcePath, *identifier, {}, token);
}

}  // namespace cloudsync::storage
