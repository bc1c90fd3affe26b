// A stage: mini-games that are played one after the other, each with its fact.
#pragma once

#include "core/activities/activity.h"
#include "core/facts/multiplication_table_range.h"

namespace core {

struct StageComponent : app::ScriptableEntityComponent {};

/// What a player plays. It is walked as a list of activities.
struct IStage {
  virtual ~IStage() = default;
  virtual const std::string& Name() const = 0;
  virtual std::vector<Activity*> Activities() const = 0;
};

struct IStageGenerator {
  virtual ~IStageGenerator() = default;
  virtual std::shared_ptr<IStage> Generate() = 0;
};

struct ISubStage : IActivitySelector {};

/// Components that are lists of activities themselves.
struct IActivitySequence {
  virtual ~IActivitySequence() = default;
  virtual std::vector<Activity*> Activities() const = 0;
};

class Stage : public app::ScriptableEntity<StageComponent>, public IStage {
 public:
  const std::string& Name() const override { return name; }
  /// Those of components that are lists of them: none of the two kinds below is.
  std::vector<Activity*> Activities() const override;
};

/// What a child reads between the steps: "Challenge 7". Runs without one show no title.
struct StageTitle : StageComponent {
  engine::LocalizedText text;
};

/// One step, with everything chosen.
class ManualSubStage : public StageComponent, public ISubStage, public IMultiplicationCollection {
 public:
  using ActivityList = std::vector<std::shared_ptr<Activity>>;

  ActivityList activities;
  ActivityList excludeActivities;  // where all are used
  std::vector<Multiplication> multiplications;
  ActivityDifficulty difficulty = ActivityDifficulty::Medium;
  ActivitySpeed speed = ActivitySpeed::Normal;
  bool useAllActivities = false;              // all that rewards can bring, in place of the list
  bool filterWithUnlockedActivities = false;  // only those that the child has
  bool displayBonusXp = false;

  std::vector<Activity*> Select(const std::vector<Activity*>& = {}) override;
  std::vector<Multiplication> Multiplications() const override { return multiplications; }
};

/// Some activities that suit these tables, each time others.
class FactorSubStage : public StageComponent, public ISubStage {
 public:
  std::shared_ptr<ActivityCollection> activityCollection;  // else from those that it is given
  int count = 0;
  std::vector<int> whiteFactors, blackFactors;

  /// An InvalidOperationException tells that there are too few.
  std::vector<Activity*> Select(const std::vector<Activity*>& activities) override;
  /// The facts that it is meant for.
  MultiplicationTableRange Range() const;
};

}  // namespace core
