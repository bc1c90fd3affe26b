// Checks of stages for whoever writes them: does each step find the mini-games that it asks for?
#pragma once

#include "core/stages/stage.h"

namespace core {

class StageValidator {
 public:
  StageValidator(const Stage& stage, std::vector<Activity*> activities)
      : stage(stage), activities(std::move(activities)) {}

  std::vector<std::string> FindIssues() const;
  bool Validate() const { return FindIssues().empty(); }
  /// A line for each, below one with the stage's name; nothing where all is well.
  std::string ReportIssues() const;

 private:
  const Stage& stage;
  std::vector<Activity*> activities;
};

class StageCollectionValidator {
 public:
  StageCollectionValidator(std::vector<Activity*> activities, std::vector<const Stage*> stages)
      : activities(std::move(activities)), stages(std::move(stages)) {}

  /// The report of each stage that has issues.
  std::vector<std::string> FindIssues() const;
  bool Validate() const { return FindIssues().empty(); }

 private:
  std::vector<Activity*> activities;
  std::vector<const Stage*> stages;
};

}  // namespace core
