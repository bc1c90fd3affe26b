// Where the table lies: a tray of gems below the night sky.
#pragma once

#include "menus/table/multiplication_fact_table_view.h"

namespace menus::table {

/// The tray with all gems that lie still: they make one picture, which changes as they do.
class TrayPicture : public engine::Picture {
 public:
  const MultiplicationFactTableView* view = nullptr;

  /// With its rim.
  Size Whole() const;
  void Draw(Painter& paint) override;
  /// What it will need is made before it comes, one picture each time.
  void Prepare(Painter& paint, int time) const;

 private:
  Size Cell() const;
  /// Around the origin.
  void DrawEmpty(Painter& paint, std::span<const Painter::Corner> corners) const;
};

/// It reaches beyond the screen, for it drifts, and is not drawn where the tray hides it.
class NightSky : public engine::Picture {
 public:
  const TrayPicture* tray = nullptr;
  void Draw(Painter& paint) override;

 private:
  int frames = 0;  // that have shown it
};

/// Stars of the sky that twinkle by this clock.
void Twinkle(Painter& paint, float time);
/// A shooting star to each side.
void Sweep(Painter& paint, float seconds, Color color, bool horizontal);

}  // namespace menus::table
