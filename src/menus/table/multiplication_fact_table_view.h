// The grid of all facts: each row is a table.
#pragma once

#include "app/audio/audio_event_manager.h"
#include "engine/layout.h"
#include "menus/table/multiplication_fact_view.h"

namespace menus::table {

/// Fills its widget with equal cells, column by column from the upper left.
class DynamicGridLayout : public engine::Layout {
 public:
  int columns = 1, rows = 1;

  /// The lower left and the upper right corner of a cell, in parts of the whole.
  std::pair<Vector2, Vector2> GetAnchorForCell(int column, int row) const;
  void Arrange() override;
};

class MultiplicationFactTableView : public app::View,
                                    public engine::IPointerDown,
                                    public engine::IPointerUp,
                                    public engine::IPointerClick {
 public:
  using Line = std::vector<MultiplicationFactView*>;
  static constexpr int size = 10;

  // ---- set by the scene
  std::shared_ptr<app::AudioEvent> scoreBoardAppearSFX;
  engine::ParticleEffect* fxEmpty = nullptr;  // answers for a cell that is still empty

  void Awake() override;
  /// None for a fact that isn't on the table.
  MultiplicationFactView* TryGetFact(core::Multiplication fact) const;
  /// An ArgumentException tells of such a one.
  MultiplicationFactView& GetFact(core::Multiplication fact) const;
  const Line& GetFactViews() const { return views; }
  /// Up to eight.
  Line GetFactsAround(const MultiplicationFactView& view) const;
  Line GetFactsByLine(int index, bool horizontal) const;
  /// The rows.
  std::vector<Line> GetAllFactsByLine() const;
  /// The lowest levels of its row and of its column.
  std::pair<int, int> GetLineLevel(const MultiplicationFactView& view) const;

  // Cells are smaller than fingers: a touch means the nearest one that waits.
  void OnPointerDown(const engine::PointerEvent& event) override;
  void OnPointerUp(const engine::PointerEvent& event) override;
  void OnPointerClick(const engine::PointerEvent& event) override;

 private:
  void Generate();

  engine::Inject<app::IAudioEventManager> audioEventManager;
  Line views;                                      // column by column
  std::map<int, MultiplicationFactView*> touched;  // by finger
};

}  // namespace menus::table
