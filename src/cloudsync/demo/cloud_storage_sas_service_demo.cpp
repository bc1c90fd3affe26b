#include "cloudsync/demo/cloud_storage_sas_service_demo.h"

#include "app/analytics/app_info_utility.h"
#include "cloudsync/storage/cloud_storage_sas_service.h"
#include "cloudsync/storage/cloud_storage_utility.h"

namespace cloudsync::demo {
using engine::Log;
using engine::Task;

Task<void> CloudStorageSasServiceDemo::Run() {
  using Demo = CloudStorageSasServiceDemo;
  again->isInteractable = false;
  Initialise();
  for (const auto step : {&Demo::Create, &Demo::Upload, &Demo::Download, &Demo::GetMetadata,
                          &Demo::List, &Demo::Delete}) {
    const auto outcome = co_await engine::Outcome((this->*step)());
    if (!outcome.Succeeded()) engine::LogException(outcome.result->error);
  }
  again->isInteractable = true;
}

void CloudStorageSasServiceDemo::Initialise() {
  constexpr int timeout = 20;
  ETagCache.clear();
  cloudStorageSasService = Make<storage::CloudStorageSasService>(
      Make<storage::SasProviderWithAuthTokenService>(token, cloudStorageUri, timeout),
      Make<storage::BlobStorageService>(timeout));
}

std::string CloudStorageSasServiceDemo::GetPathToResource() const {
  return storage::ToLower(app::AppInfoUtility::GetBundleId()) + "/profile1/" +
         imageToUpload.EscapedName();
}

Task<void> CloudStorageSasServiceDemo::Create() {
  Log("Try Create");
  const std::string path = GetPathToResource();
  Log("Uploading to: " + path);
  const auto result =
      co_await cloudStorageSasService->Create({.File = imageToUpload.bytes,
                                               .Metadata = {{"additionalprop1", "string1"},
                                                            {"additionalprop2", "string2"},
                                                            {"additionalprop3", "string3"}}},
                                              path, {}, Gone());
  Log("File successfully created.");
  LogMetadata(result);
  ETagCache = storage::GetText(result, "etag");
}

Task<void> CloudStorageSasServiceDemo::Upload() {
  Log("Try Upload");
  const std::string path = GetPathToResource();
  Log("Uploading to: " + path);
  const auto result =
      co_await cloudStorageSasService->Update({.Identifier = ETagCache,
                                               .File = imageToUpload.bytes,
                                               .Metadata = {{"additionalprop4", "string4"},
                                                            {"additionalprop5", "string5"},
                                                            {"additionalprop6", "string6"}}},
                                              path, {}, Gone());
  Log("File successfully uploaded.");
  LogMetadata(result);
  ETagCache = storage::GetIdentifier(result);
}

Task<void> CloudStorageSasServiceDemo::Download() {
  Log("Try Download");
  LogFile(co_await cloudStorageSasService->Read(GetPathToResource(), {}, Gone()));
}

Task<void> CloudStorageSasServiceDemo::GetMetadata() {
  Log("Try Get Metadata");
  LogMetadata(co_await cloudStorageSasService->GetMetadata(GetPathToResource(), {}, Gone()));
}

Task<void> CloudStorageSasServiceDemo::List() {
  Log("Try List");
  Log(ToJson(co_await cloudStorageSasService->GetMetadataList({}, Gone())));
}

Task<void> CloudStorageSasServiceDemo::Delete() {
  Log("Try Delete");
  co_await cloudStorageSasService->Delete(GetPathToResource(), ETagCache, {}, Gone());
}

}  // namespace cloudsync::demo
