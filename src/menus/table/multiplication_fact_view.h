// One fact on the table: its gem, its number, and a star while a level waits for a finger.
#pragma once

#include "app/views/view.h"
#include "core/facts/multiplication.h"
#include "engine/animator.h"
#include "engine/container.h"
#include "engine/particle_effect.h"
#include "engine/widgets.h"
#include "menus/common/idle_clock.h"
#include "menus/table/multiplication_table_level_item_settings.h"
#include "menus/table/treasure_sheet.h"

namespace menus::table {

/// What a fact looks like at a level, as large as its cell.
class FactFace : public engine::Picture {
 public:
  engine::Widget* cell = nullptr;
  const engine::Button* button = nullptr;  // that a finger pushes down
  int number = 0, level = 0;
  Vector2 stretch{1, 1};
  float rise = 0;
  float flash = 0;  // of plain white
  float glow = 0;   // while it waits,
  float halo = 0;   // and while its line is complete

  /// Then it lies in the picture of the tray, and costs nothing.
  bool IsAtRest() const {
    return stretch == Vector2{1, 1} && rise + flash + glow + halo + button->Pressed() == 0;
  }
  void DrawAtRest(TreasureSheet& sheet, Vector2 at) const;
  void Draw(Painter& paint) override;

 private:
  engine::Inject<common::IdleClock> clock;
};

class MultiplicationFactView : public app::View {
 public:
  engine::Event<MultiplicationFactView&> onLevelUp, onTouched;

  // ---- set by the template
  engine::Group* canvasGroup = nullptr;
  FactFace* face = nullptr;
  engine::Animator* animator = nullptr;  // idle, levelup, linecomplete, linecomplete2; canLevelUp
  engine::ParticleEffect *fxLevelUp = nullptr, *fxLineComplete = nullptr;
  engine::Button* button = nullptr;
  Color fxColor;

  core::Multiplication Factors() const { return factors; }
  void SetFactors(core::Multiplication to);
  int CacheLevel() const { return cacheLevel; }
  bool CanTouch() const { return canTouch; }

  /// What it shows when the table opens. At level -1 it is hidden.
  engine::Task<void> Init(int level, bool canLevelUp);
  /// A higher level than before is celebrated.
  void Refresh(int level, bool canLevelUp);
  /// Shows the level of its line, and hops when the signal comes.
  engine::Task<void> LineCompleteFeedback(int level, engine::CompletionSource<void> signal);
  void BoardCompleteFeedback() { animator->SetTrigger("linecomplete2"); }
  /// Back to its own level.
  void Reset();

  void Awake() override { button->onClick.Add(this, &MultiplicationFactView::OnClick); }
  void LateUpdate() override;

 private:
  engine::Task<void> LevelUp();
  void SetView(int level) { face->level = level; }
  void OnClick() {
    if (canTouch) onTouched(*this);
  }

  core::Multiplication factors;
  int cacheLevel = 0;
  bool canTouch = false;
};

/// As large as its layout wants it.
MultiplicationFactView& BuildFactView(engine::Node& parent);

}  // namespace menus::table
