// What all stores have in common: their limits, and how they name contents.
#pragma once

#include <string>

namespace cloudsync::storage {

/// Throw as a store refuses it: with status 414 and 413.
void AssertUriLength(const std::string& resourcePath);
void AssertRequestBodySize(const std::string& data);

/// What is no UTF-8 becomes U+FFFD.
std::string GetString(const std::string& bytes);

std::string CalculateBase64EncodedMD5(const std::string& input);
std::string CalculateHexEncodedMD5Hash(const std::string& input);

}  // namespace cloudsync::storage
