// What the game asks of Android itself.
#pragma once

#include <memory>
#include <string>
#include <variant>
#include <vector>

namespace backend::browser {

/// A class or an object over there. It is released when this goes.
struct IAndroidObject {
  using Arguments = std::vector<std::variant<std::string, bool, const IAndroidObject*>>;
  virtual ~IAndroidObject() = default;
  virtual void Set(const std::string& staticField, const IAndroidObject& to) = 0;
  /// What the method gives; null if that is nothing. Fails with what it throws.
  virtual std::unique_ptr<IAndroidObject> Call(const std::string& method,
                                               const Arguments& arguments = {}) = 0;
  virtual std::string ToString() const = 0;
};

struct IAndroid {
  virtual ~IAndroid() = default;
  virtual std::unique_ptr<IAndroidObject> FindClass(const std::string& name) = 0;
  /// What hosts the game. It may change.
  virtual std::unique_ptr<IAndroidObject> CurrentActivity() = 0;
};

}  // namespace backend::browser
