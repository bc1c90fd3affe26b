// What the publisher's server says where it refuses something.
#pragma once

#include <map>

#include "engine/record.h"

namespace family::service {

struct WumbaBackendException {
  std::map<std::string, std::string> fields;  // what is wrong with each
  std::string error;
  int64_t timestamp = 0;
  int32_t errorCode = 0;
  std::string errorId;

  template <class V>
  void Describe(V&& field) {
    field("fields", fields);
    field("error", error);
    field("timestamp", timestamp);
    field("errorCode", errorCode);
    field("errorId", errorId);
  }
  /// None if the text isn't one.
  static std::optional<WumbaBackendException> In(const std::string& text) {
    if (text.empty()) return {};
    try {
      return engine::FromJson<WumbaBackendException>(text);
    } catch (const engine::ArgumentException&) {
      return {};
    }
  }
};

}  // namespace family::service
