// The learner: what one child knows, and has earned.
#pragma once

#include "app/stateable.h"
#include "core/facts/multiplication_table.h"
#include "core/progression/brain_progression.h"
#include "core/progression/multiplication_progression.h"
#include "engine/record.h"

namespace core {

struct IProgressionMultiplicationTable : IMultiplicationTable<MultiplicationProgression> {
  /// How often the child began anew.
  virtual int Version() const = 0;
  virtual void SetVersion(int to) = 0;
  /// The oldest first.
  virtual std::vector<ProgressionStar>& Stars() = 0;
  virtual BrainProgression& Brain() = 0;
  /// All but the version.
  virtual void Clear() = 0;
  /// Tables and facts that the child knows,
  virtual int TotalCompletedTables() = 0;
  virtual int TotalCompletedFacts() = 0;
  /// and sums of levels; a table has that of its weakest fact.
  virtual int TotalTableLevel() = 0;
  virtual int TotalFactLevel() = 0;

  int BrainCount() { return Brain().count; }
  void SetBrainCount(int to) { Brain().count = to; }
  int BrainLevel() { return Brain().level; }
  void SetBrainLevel(int to) { Brain().level = to; }
};

class ProgressionMultiplicationTable final
    : public MultiplicationTable<MultiplicationProgression, IProgressionMultiplicationTable>,
      public engine::Stored<ProgressionMultiplicationTable> {
  using Base = MultiplicationTable;

 public:
  using MultiplicationTable::MultiplicationTable;

  int Version() const override { return version; }
  void SetVersion(int to) override { version = to; }
  std::vector<ProgressionStar>& Stars() override { return stars; }
  BrainProgression& Brain() override { return brain; }
  void Clear() override;
  int TotalCompletedTables() override;
  int TotalCompletedFacts() override;
  int TotalTableLevel() override;
  int TotalFactLevel() override;

  template <class V>
  void Describe(V&& field) {
    Base::Describe(field);
    field("version", version);
    field("stars", stars);
    field("brain", brain);
  }
  /// Levels only grow: where one is lower than before, a disk has spoilt it.
  void KeepLevelsOf(ProgressionMultiplicationTable& before);
  /// Whatever range a file tells: one wrong digit there must cost no levels, and no memory.
  void AfterRead();

 protected:
  std::shared_ptr<MultiplicationProgression> CreateElement(Multiplication fact) override {
    return std::make_shared<MultiplicationProgression>(fact);
  }

 private:
  /// The lowest level of each table.
  std::vector<int> TableLevels();

  int version = 0;
  std::vector<ProgressionStar> stars;
  BrainProgression brain;
};

/// What everybody is given: whoever is the present learner stands behind it.
class ProgressionMultiplicationTableScriptableObject
    : public MultiplicationTableScriptableObject<MultiplicationProgression,
                                                 IProgressionMultiplicationTable>,
      public app::IStateable<ProgressionMultiplicationTable> {
 public:
  int Version() const override { return table->Version(); }
  void SetVersion(int to) override { table->SetVersion(to); }
  std::vector<ProgressionStar>& Stars() override { return table->Stars(); }
  BrainProgression& Brain() override { return table->Brain(); }
  void Clear() override { table->Clear(); }
  int TotalCompletedTables() override { return table->TotalCompletedTables(); }
  int TotalCompletedFacts() override { return table->TotalCompletedFacts(); }
  int TotalTableLevel() override { return table->TotalTableLevel(); }
  int TotalFactLevel() override { return table->TotalFactLevel(); }

  void SetState(std::shared_ptr<ProgressionMultiplicationTable> state) override {
    table = std::move(state);
  }
  std::shared_ptr<ProgressionMultiplicationTable> GetState() override { return table; }

 protected:
  ProgressionMultiplicationTable& Table() override { return *table; }

 private:
  std::shared_ptr<ProgressionMultiplicationTable> table =
      std::make_shared<ProgressionMultiplicationTable>();
};

}  // namespace core
