#include "cloudsync/storage/metadata.h"

#include <charconv>

#include "engine/errors.h"

namespace cloudsync::storage {

const std::string& GetText(const IMetadataHolder& holder, const std::string& key) {
  const auto found = holder.Metadata().find(key);
  if (found == holder.Metadata().end() || !found->second)
    throw engine::KeyNotFoundException("The metadata has no " + key);
  return *found->second;
}

namespace {

int GetNumber(const IMetadataHolder& holder, const std::string& key) {
  const std::string& text = GetText(holder, key);
  int number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size())
    throw engine::FormatException("This is no " + key + ": " + text);
  return number;
}

}  // namespace

int GetDataFormatInt(const IMetadataHolder& holder) { return GetNumber(holder, "data_format_int"); }

int DataGeneration(const IMetadataHolder& holder) { return GetNumber(holder, "data_generation"); }

MetadataMap GetUnmanagedMetadata(const IMetadataHolder& holder) {
  MetadataMap metadata = holder.Metadata();
  for (auto* key : {"identifier", "etag", "md5hash", "content-md5", "content-length",
                    "content-type", "filename", "createdon", "last-modified"})
    metadata.erase(key);
  return metadata;
}

}  // namespace cloudsync::storage
