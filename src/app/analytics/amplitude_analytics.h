// Leaves it to the library that the analytics service has for phones.
#pragma once

#include "app/analytics/analytics.h"

namespace app {

struct IAmplitude : IAnalytics {
  virtual void SetLogging(bool on) = 0;
  /// Keeps back what may not be known of children.
  virtual void SetCoppaControl(bool on) = 0;
};

/// Does nothing before it is initialized, and what is set then stays for the run.
class AmplitudeAnalytics : public IAnalytics {
 public:
  /// Set by the program on a phone. The desktop has none.
  static inline std::shared_ptr<IAmplitude> library;

  void Initialize(const std::string& apiKey, const std::string& appName) override;
  void LogEvent(const std::string& eventName) override;
  void LogEvent(const std::string& eventName, const Properties& properties) override;
  void SetUserProperty(const std::string& propertyName, const Value& value) override;
  void SetUserProperties(const Properties& properties) override;
  void SetUserID(const std::string& userID) override;

 private:
  static inline std::shared_ptr<IAmplitude> amplitude;  // the one that is initialized
};

}  // namespace app
