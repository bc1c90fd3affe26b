// What the cloud knows of a resource beside its content: texts under keys.
#pragma once

#include "app/sync/commit.h"
#include "engine/date_time.h"

namespace cloudsync::storage {
using app::IMetadataHolder;
using MetadataMap = IMetadataHolder::MetadataMap;

// Each of these throws a KeyNotFoundException if there is no such value, and a FormatException if
// it can't be read.
const std::string& GetText(const IMetadataHolder& holder, const std::string& key);
/// Names the stored version, and is told when it is replaced.
inline const std::string& GetIdentifier(const IMetadataHolder& holder) {
  return GetText(holder, "identifier");
}
inline engine::DateTime GetCreatedOnDateTime(const IMetadataHolder& holder) {
  return engine::DateTime::FromText(GetText(holder, "createdon"));
}
inline engine::DateTime GetLastModifiedDateTime(const IMetadataHolder& holder) {
  return engine::DateTime::FromText(GetText(holder, "last-modified"));
}
int GetDataFormatInt(const IMetadataHolder& holder);
int DataGeneration(const IMetadataHolder& holder);

/// Without what the store writes itself: it refuses uploads that hold it.
MetadataMap GetUnmanagedMetadata(const IMetadataHolder& holder);

}  // namespace cloudsync::storage
