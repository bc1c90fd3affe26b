// What the game tells about its use. Events have English names in Title Case, properties keys in
// snake_case.
#pragma once

#include <string>
#include <variant>

#include "engine/format.h"
#include "engine/ordered_map.h"

namespace app {

struct IAnalytics {
  struct Value : std::variant<std::string, int, bool, float, int64_t, double> {
    using variant::variant;
    template <engine::Enum T>
    Value(T value) : variant(engine::ToText(value)) {}
    friend std::string ToText(const Value& value) {
      return std::visit([](auto& held) { return engine::ToText(held); }, value);
    }
  };
  using Properties = engine::OrderedMap<std::string, Value>;

  virtual ~IAnalytics() = default;
  /// Once, by whoever binds it.
  virtual void Initialize(const std::string& apiKey, const std::string& appName) = 0;
  virtual void LogEvent(const std::string& eventName) = 0;
  virtual void LogEvent(const std::string& eventName, const Properties& properties) = 0;
  /// What is set of the user goes with all later events.
  virtual void SetUserProperty(const std::string& propertyName, const Value& value) = 0;
  virtual void SetUserProperties(const Properties& properties) = 0;
  virtual void SetUserID(const std::string& userID) = 0;
};

}  // namespace app
