// What stores have in common: their limits, and how they name things.
#pragma once

#include "cloudsync/storage/metadata.h"

namespace cloudsync::storage {

/// Throw as a store refuses it: with status 414 and 413.
void AssertUriLength(const std::string& resourcePath);
void AssertRequestBodySize(const std::string& data);

std::string ToLower(const std::string& text);
/// Servers change the case of names, so only lower case comes back as it was.
void AssertLowerCase(const MetadataMap& metadata);

/// What is no UTF-8 becomes U+FFFD.
std::string GetString(const std::string& bytes);

std::string CalculateBase64EncodedMD5(const std::string& input);
std::string CalculateHexEncodedMD5Hash(const std::string& input);

}  // namespace cloudsync::storage
