// For those who build or look after the cloud's servers: both demos send the same picture, and show
// what the log says of it.
#pragma once

#include "app/look/page.h"
#include "cloudsync/storage/cloud_storage_config.h"
#include "cloudsync/storage/cloud_storage_service.h"

namespace cloudsync::demo {

struct Image {
  std::string name, bytes;

  /// As it stands in addresses.
  std::string EscapedName() const;
};
/// A seven.
Image ImageToUpload();

/// A line for each value.
void LogMetadata(const storage::IMetadataHolder& holder);
void LogFile(const storage::ReadResult& result);
std::string ToJson(const storage::MetadataMap& metadata);
std::string ToJson(const storage::MetadataListResult& list);

/// With the last lines of the log, and room for buttons above them. The address and the token come
/// from the environment: CLOUD_STORAGE_URI and CLOUD_STORAGE_TOKEN.
struct DemoPage : app::look::Page {
  DemoPage(engine::Scene& scene, const std::string& name);
  /// Without one, the page says so, and has nothing else.
  bool HasAddress() const { return !config.Uri().empty(); }

  const storage::CloudStorageConfig config;
  engine::Node& buttons;  // a row
};
engine::Button& AddDemoButton(const DemoPage& page, const std::string& text);

}  // namespace cloudsync::demo
