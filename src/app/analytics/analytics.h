// What the game tells about its use. Events have English names in Title Case, properties keys in
// snake_case.
#pragma once

#include <string>
#include <variant>

#include "engine/format.h"
#include "engine/ordered_map.h"

namespace app {

struct IAnalytics {
  struct Value : std::variant<std::string, int, double, bool> {
    using variant::variant;
    friend std::string ToText(const Value& value) {
      return std::visit([](auto& held) { return engine::ToText(held); }, value);
    }
  };
  using Properties = engine::OrderedMap<std::string, Value>;

  virtual ~IAnalytics() = default;
  virtual void Initialize(const std::string& apiKey, const std::string& appName) = 0;
  virtual void LogEvent(const std::string& eventName) = 0;
  virtual void LogEvent(const std::string& eventName, const Properties& properties) = 0;
  virtual void SetUserProperty(const std::string& propertyName, const Value& value) = 0;
  virtual void SetUserProperties(const Properties& properties) = 0;
  virtual void SetUserID(const std::string& userID) = 0;
};

}  // namespace app
