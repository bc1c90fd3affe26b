#include "app/diagnostics/application_logger.h"

#include "engine/loop.h"
#include "engine/type_name.h"

namespace app {

ApplicationLogger::ApplicationLogger(Settings settings, const std::vector<ILogAppender*>& appenders)
    : settings(settings), defer(settings.defer) {
  logAppenders.assign(appenders.begin(), appenders.end());
  engine::OnLog().Add(ear.get(), [this](auto& entry) { OnLogMessageReceived(entry); });
}

void ApplicationLogger::Dispose() {
  engine::OnLog().RemoveAll(ear.get());
  deferBuffer.clear();
}

engine::Task<void> ApplicationLogger::ProcessDeferredLogs() {
  if (!std::exchange(defer, false)) co_return;
  if (settings.deferExtraFrame) co_await engine::NextFrame();
  for (auto& entry : deferBuffer) OnLogMessageReceived(entry);
  deferBuffer.clear();
}

void ApplicationLogger::OnLogMessageReceived(const engine::LogEntry& entry) {
  if (defer) return deferBuffer.push_back(entry);
  for (auto* appender : logAppenders) appender->Log(entry);
}

void ApplicationLoggerInstaller::InstallBindings(engine::Container& container) {
  if (const ApplicationLogger* outer = applicationLogger.Get())
    return engine::Log("Using outer applicationLogger " + engine::FullName(typeid(*outer)));
  container.BindNew<ApplicationLogger, IApplicationLogger, engine::IInitialize, engine::IDispose>(
      settings);
  container.Need<IApplicationLogger>();
}

}  // namespace app
