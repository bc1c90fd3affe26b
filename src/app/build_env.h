// What the build wrote for this program, and reports of what must not happen.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/errors.h"

namespace app {

/// By the type of the build. Tests may change it.
#ifdef NDEBUG
inline bool isDevelopmentBuild = false;
#else
inline bool isDevelopmentBuild = true;
#endif

/// The resource "BuildEnv.json" is one object: "BUILD_PRODUCT_ID",
/// "BUILD_VERSION", "BUILD_VERSION_AND_NUMBER", "BUILD_BUNDLE_ID" and "BUILD_CUSTOM_URI_SCHEME".
class BuildEnv {
 public:
  explicit BuildEnv(const std::string& json);
  static BuildEnv& Instance();

  /// Absent where the value is null; a KeyNotFoundException where the key is missing.
  std::optional<std::string> GetPref(const std::string& key) const;
  std::string GetBuildProductId() const { return GetPref("BUILD_PRODUCT_ID").value_or(""); }
  std::string GetBuildVersion() const { return GetPref("BUILD_VERSION").value_or(""); }
  std::string GetFullVersionNumber() const {
    return GetPref("BUILD_VERSION_AND_NUMBER").value_or("");
  }
  /// An id tells it by the letters "dev", large or small.
  static bool IsDevelopment(std::string id);

 private:
  std::map<std::string, std::optional<std::string>> values;
};

/// For what should be impossible: the log gets it as an InvalidOperationException, with the scene
/// and the product.
struct BugFix {
  static void Report(const std::string& message);
  static void ReportIf(bool condition, const std::string& message);
  /// Each id once in a run.
  static void ReportOnce(const std::string& id, const std::string& message);
  /// These throw it.
  static void FailIf(bool condition, const std::string& message);
  static void FailIfNull(const void* object, const std::string& message);
};

}  // namespace app
