#include "cloudsync/storage/cloud_storage_sas_service.h"

namespace cloudsync::storage {
using engine::Task;
using engine::Token;

namespace {

std::string AddressIn(const SasResult& access) {
  if (!access.Token) throw engine::InvalidOperationException("The reply has no signed address");
  return *access.Token;
}

}  // namespace

Task<UpdateResult> CloudStorageSasService::Create(CreateRequest create, std::string resourcePath,
                                                  Progress progress, Token token) {
  const auto access = co_await provider->RequestCreateAccess(resourcePath, progress, token);
  co_return co_await blobs->Create(std::move(create), AddressIn(access), progress, token);
}

Task<ReadResult> CloudStorageSasService::Read(std::string resourcePath, Progress progress,
                                              Token token) {
  const auto access = co_await provider->RequestReadAccess(resourcePath, progress, token);
  co_return co_await blobs->Read(AddressIn(access), progress, token);
}

Task<UpdateResult> CloudStorageSasService::Update(UpdateRequest update, std::string resourcePath,
                                                  Progress progress, Token token) {
  const auto access = co_await provider->RequestWriteAccess(resourcePath, progress, token);
  co_return co_await blobs->Update(std::move(update), AddressIn(access), progress, token);
}

Task<void> CloudStorageSasService::Delete(std::string resourcePath, std::string identifier,
                                          Progress progress, Token token) {
  const auto access = co_await provider->RequestDeleteAccess(resourcePath, progress, token);
  co_await blobs->Delete(AddressIn(access), identifier, progress, token);
}

Task<MetadataResult> CloudStorageSasService::GetMetadata(std::string resourcePath,
                                                         Progress progress, Token token) {
  const auto access = co_await provider->RequestReadAccess(resourcePath, progress, token);
  co_return co_await blobs->GetMetadata(AddressIn(access), progress, token);
}

}  // namespace cloudsync::storage
