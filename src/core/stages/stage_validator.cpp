#include "core/stages/stage_validator.h"

namespace core {

std::vector<std::string> StageValidator::FindIssues() const {
  std::vector<std::string> issues;
  for (auto* selector : stage.GetComponents<IActivitySelector>()) try {
      selector->Select(activities);
    } catch (const engine::InvalidOperationException& error) {
      issues.push_back(error.what());
    }
  return issues;
}

std::string StageValidator::ReportIssues() const {
  const auto issues = FindIssues();
  if (issues.empty()) return "";
  std::string report = "Stage " + stage.Name() + " issues: \n";
  for (auto& issue : issues) report += "-> " + issue + "\n";
  return report;
}

std::vector<std::string> StageCollectionValidator::FindIssues() const {
  std::vector<std::string> reports;
  for (auto* stage : stages)
    if (auto report = StageValidator(*stage, activities).ReportIssues(); !report.empty())
      reports.push_back(std::move(report));
  return reports;
}

}  // namespace core
