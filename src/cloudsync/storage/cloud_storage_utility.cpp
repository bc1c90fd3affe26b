#include "cloudsync/storage/cloud_storage_utility.h"

#include <unicode/locid.h>
#include <unicode/unistr.h>

#include "backend/http/http_status_code.h"
#include "cloudsync/storage/cloud_storage_exceptions.h"
#include "engine/crypto.h"

namespace cloudsync::storage {
using backend::http::HttpStatusCode;

void AssertUriLength(const std::string& resourcePath) {
  constexpr int longest = 896;  // UTF-16 code units
  if (icu::UnicodeString::fromUTF8(resourcePath).length() > longest)
    throw CloudStorageBackendException(int(HttpStatusCode::RequestUriTooLong),
                                       "Resource path " + resourcePath + " is too long");
}

void AssertRequestBodySize(const std::string& data) {
  constexpr size_t largest = 32'000'000;
  if (data.size() > largest)
    throw CloudStorageBackendException(
        int(HttpStatusCode::RequestEntityTooLarge),
        "The request body is too large and exceeds the maximum permissible limit");
}

std::string ToLower(const std::string& text) {
  std::string lower;
  return icu::UnicodeString::fromUTF8(text).toLower(icu::Locale::getRoot()).toUTF8String(lower);
}

void AssertLowerCase(const MetadataMap& metadata) {
  for (auto& [key, value] : metadata)
    if (ToLower(key) != key)
      throw engine::InvalidOperationException(
          "Metadata KeyValuePair Key: \"" + key +
          "\" contains uppercase letters! Metadata keys MUST be lowercase.");
}

std::string GetString(const std::string& bytes) {
  std::string text;
  return icu::UnicodeString::fromUTF8(bytes).toUTF8String(text);
}

std::string CalculateBase64EncodedMD5(const std::string& input) {
  return engine::Base64(engine::Md5(input));
}

std::string CalculateHexEncodedMD5Hash(const std::string& input) {
  constexpr std::string_view hex = "0123456789abcdef";
  std::string digits;
  for (const uint8_t byte : engine::Md5(input)) digits += {hex[byte / 16], hex[byte % 16]};
  return digits;
}

}  // namespace cloudsync::storage
