// One mini-game again and again: from easy tables without a time limit to hard ones at full speed.
#pragma once

#include "core/activities/activity_multiplication_table.h"
#include "core/stages/stage.h"

namespace core {

class CrescendoStageGenerator : public IStageGenerator {
 public:
  /// What the table excludes is asked all the same, unless the game itself can't take it.
  CrescendoStageGenerator(std::shared_ptr<Activity> activity,
                          std::shared_ptr<IActivityMultiplicationTable> activityMultiplicationTable)
      : activity(std::move(activity)),
        activityMultiplicationTable(std::move(activityMultiplicationTable)) {}
  /// A new one each time, with other facts.
  std::shared_ptr<IStage> Generate() override;

 private:
  const std::shared_ptr<Activity> activity;
  const std::shared_ptr<IActivityMultiplicationTable> activityMultiplicationTable;
};

}  // namespace core
