#include "cloudsync/storage/cloud_storage_stub.h"

namespace cloudsync::storage {

std::shared_ptr<CloudStorageStub::Resource> CloudStorageStub::Get(const std::string& path) const {
  for (auto& resource : resources)
    if (resource->path == path) return resource;
  return nullptr;
}

std::shared_ptr<CloudStorageStub::Resource> CloudStorageStub::Get(
    const std::string& path, const std::string& authToken) const {
  for (auto& resource : resources)
    if (resource->path == path && resource->authToken == authToken) return resource;
  return nullptr;
}

}  // namespace cloudsync::storage
