#include "cloudsync/demo/cloud_storage_front_end_proxy_service_demo.h"

#include "cloudsync/storage/cloud_storage_front_end_proxy_service.h"
#include "cloudsync/storage/cloud_storage_utility.h"
#include "engine/format.h"

namespace cloudsync::demo {
using engine::Log;
using engine::Task;

void CloudStorageFrontEndProxyServiceDemo::Start() {
  cloudStorage = Make<storage::CloudStorageFrontEndProxyWithAuthTokenService>(
      token, config.GetUri(stagingPhase));
}

/// It is told in each frame, and logs what is new.
storage::ICloudStorageService::Progress CloudStorageFrontEndProxyServiceDemo::Report() const {
  return [last = -1.f](float value) mutable {
    if (std::exchange(last, value) != value) Log(engine::Format("Progress: {0:P}", value));
  };
}

Task<void> CloudStorageFrontEndProxyServiceDemo::Upload() {
  const std::string path = GetPathToResource(), &bytes = imageToUpload.bytes;
  Log("Uploading to: " + path);
  const auto result =
      co_await cloudStorage->Update({.Identifier = storage::CalculateHexEncodedMD5Hash(bytes),
                                     .File = bytes,
                                     .Metadata = {{"additionalprop1", "string"},
                                                  {"additionalprop2", "string"},
                                                  {"additionalprop3", "string"}}},
                                    path, Report(), Gone());
  Log("File successfully uploaded to: " + result.PathToResource);
}

Task<void> CloudStorageFrontEndProxyServiceDemo::Download() {
  const std::string path = GetPathToResource();
  Log("Downloading file from " + path);
  LogFile(co_await cloudStorage->Read(path, Report(), Gone()));
}

Task<void> CloudStorageFrontEndProxyServiceDemo::Peek() {
  const std::string path = GetPathToResource();
  Log("Peek at: " + path);
  Log(ToJson((co_await cloudStorage->GetMetadata(path, {}, Gone())).metadata));
}

Task<void> CloudStorageFrontEndProxyServiceDemo::List() {
  Log("Listing files in cloud storage");
  Log(ToJson(co_await cloudStorage->GetMetadataList({}, Gone())));
}

Task<void> CloudStorageFrontEndProxyServiceDemo::Delete() {
  const std::string path = GetPathToResource();
  Log("Deleting file at " + path);
  co_await cloudStorage->Delete(path, storage::CalculateHexEncodedMD5Hash(imageToUpload.bytes), {},
                                Gone());
}

}  // namespace cloudsync::demo
