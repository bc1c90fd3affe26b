// Where the family's frame writes a log, the game below it uses the same one.
#include "app/diagnostics/file_logger.h"
#include "app/installer.h"
#include "engine/type_name.h"
#include "family/core/wumba_family_manager.h"

namespace family::diagnostics {
namespace {

void Bind(engine::Container& container) {
  const auto* manager = core::WumbaFamilyManager::Instance();
  if (!manager || !manager->Logger) return;
  const auto tell = [](const auto& logger) {
    engine::Log("Binding: " + engine::FullName(typeid(logger)));
  };
  tell(*manager->Logger);
  // It keeps the appenders that it has: none is filled in from here.
  container.BindMade<app::ApplicationLogger>([logger = manager->Logger](auto&) { return logger; });
  for (auto* appender : manager->Logger->LogAppenders())
    if (auto* file = dynamic_cast<app::FileLogger*>(appender)) {
      tell(*file);
      container.Bind(*file);
      return;
    }
}

}  // namespace

app::Installer DescribeWumbaFamilyBridge() { return {.profile = Bind}; }

}  // namespace family::diagnostics
