// Keeps a picture under signed addresses, from its creation to its end.
#pragma once

#include "cloudsync/demo/demo.h"
#include "engine/component.h"

namespace cloudsync::demo {

class CloudStorageSasServiceDemo : public engine::Component {
 public:
  std::string token, cloudStorageUri;
  Image imageToUpload;
  engine::Button* again = nullptr;  // can be pressed once all steps have ended

  void Start() override { Run(); }
  /// All steps, one after the other. One that fails is logged.
  engine::Task<void> Run();

 private:
  void Initialise();
  engine::Task<void> Create();
  engine::Task<void> Upload();
  engine::Task<void> Download();
  engine::Task<void> GetMetadata();
  engine::Task<void> List();
  engine::Task<void> Delete();
  std::string GetPathToResource() const;

  std::string ETagCache;  // of the version that the last step left
  std::shared_ptr<storage::ICloudStorageService> cloudStorageSasService;
};

}  // namespace cloudsync::demo
