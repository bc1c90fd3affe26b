// What the cloud's servers reply, which is JSON. The letters of its names may have any case.
#pragma once

#include "cloudsync/storage/cloud_storage_service.h"

namespace cloudsync::storage {

/// Whoever has it may do one thing with one file.
struct SasResult {
  std::optional<std::string> Token;  // an address
};

// Each throws an ArgumentException or a FormatException if that isn't what the reply says.
SasResult ParseSasResult(const std::string& reply);
MetadataListResult ParseListResult(const std::string& reply);
/// Logs it, too.
ReadResult ParseReadResult(const std::string& reply);
UpdateResult ParseUpdateResult(const std::string& reply);
MetadataResult ParseMetadataResult(const std::string& reply);

}  // namespace cloudsync::storage
