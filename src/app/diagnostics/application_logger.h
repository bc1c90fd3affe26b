// Hands on all that is logged.
#pragma once

#include "engine/container.h"
#include "engine/event.h"

namespace app {

struct ILogAppender {
  virtual ~ILogAppender() = default;
  /// Shouldn't fail: whoever logs would hear of it.
  virtual void Log(const engine::LogEntry& entry) = 0;
};

struct IApplicationLogger : engine::IInitialize, engine::IDispose {
  virtual ~IApplicationLogger() = default;
};

struct ApplicationLoggerSettings {
  bool defer = false;           // hold everything back until `Initialize`,
  bool deferExtraFrame = true;  // and a frame longer
};

/// It listens as soon as it is made.
class ApplicationLogger : public engine::Object, public IApplicationLogger {
 public:
  using Settings = ApplicationLoggerSettings;

  /// In a container it takes the appenders that are bound there.
  explicit ApplicationLogger(Settings settings, const std::vector<ILogAppender*>& appenders = {});

  void Initialize() override { ProcessDeferredLogs(); }
  /// What is still held back is dropped.
  void Dispose() override;
  const std::vector<ILogAppender*>& LogAppenders() const { return logAppenders; }

 private:
  engine::Task<void> ProcessDeferredLogs();
  void OnLogMessageReceived(const engine::LogEntry& entry);

  const Settings settings;
  engine::InjectAll<ILogAppender> logAppenders;
  std::vector<engine::LogEntry> deferBuffer;
  bool defer;
  const std::shared_ptr<engine::Living> ear = std::make_shared<engine::Living>();
};

/// Uses the one that is bound already, if there is one.
class ApplicationLoggerInstaller : public engine::Object {
 public:
  explicit ApplicationLoggerInstaller(ApplicationLogger::Settings settings) : settings(settings) {}
  void InstallBindings(engine::Container& container);

 private:
  const ApplicationLogger::Settings settings;
  engine::InjectOptional<ApplicationLogger> applicationLogger;
};

/// Lets it hold back nothing any more, already while others are installed.
class ApplicationLoggerInitializer : public engine::Object {
 public:
  void InstallBindings(engine::Container&) { applicationLogger->Initialize(); }

 private:
  engine::Inject<IApplicationLogger> applicationLogger;
};

}  // namespace app
