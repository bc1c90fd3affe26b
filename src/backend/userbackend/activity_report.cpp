#include "backend/userbackend/activity_report.h"

#include "engine/log.h"

namespace backend::userbackend {

void ActivityReport::BeforeWrite() {
  serializableReportedAt = reportedAt.ToIso();
  serializableAchievements.clear();
  for (auto& [name, completed] : achievements)
    serializableAchievements.push_back({name, completed});
}

void ActivityReport::AfterRead() {
  try {
    reportedAt = engine::DateTime::FromText(serializableReportedAt);
  } catch (const engine::FormatException&) {
    reportedAt = engine::DateTime::Now();
    engine::LogError("Impossible to parse date, string: " + serializableReportedAt);
    engine::LogException(std::current_exception());
  }
  for (auto& [name, completed] : serializableAchievements) achievements[name] = completed;
}

}  // namespace backend::userbackend
