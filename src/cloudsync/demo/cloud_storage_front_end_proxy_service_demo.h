// Keeps a picture behind the server that takes whole files. Each step has a button.
#pragma once

#include "cloudsync/demo/demo.h"
#include "engine/component.h"

namespace cloudsync::demo {

/// Several steps may be on their way at once. What they give and how they fail is in the log.
class CloudStorageFrontEndProxyServiceDemo : public engine::Component {
 public:
  std::string token;
  Image imageToUpload;
  storage::CloudStorageConfig config;
  storage::StagingPhase stagingPhase = storage::StagingPhase::Local;

  void Start() override;
  engine::Task<void> Upload();
  engine::Task<void> Download();
  engine::Task<void> Peek();
  engine::Task<void> List();
  engine::Task<void> Delete();

 private:
  storage::ICloudStorageService::Progress Report() const;
  std::string GetPathToResource() const { return "profile1/" + imageToUpload.EscapedName(); }

  std::shared_ptr<storage::ICloudStorageService> cloudStorage;
};

}  // namespace cloudsync::demo
