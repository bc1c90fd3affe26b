// All that lies and happens on the tray, in one picture: so a hundred gems with their numbers,
// stars and splinters go to the graphics card together. They also keep their pictures while the
// table is scaled; others would be drawn anew in each size.
#pragma once

#include "engine/node.h"
#include "menus/table/treasure.h"

namespace menus::table {

class TreasureSheet {
 public:
  enum Piece { Gems = 0, Flashes = 6, Glow = 12, Shine, Sparkle, Ring, Splinter, Beam, Numbers };

  /// Puts pieces at a node, for cells of that size; they are drawn when this goes.
  TreasureSheet(Painter& paint, const engine::Node& node, Size cell);
  /// The same inside another picture.
  TreasureSheet(Painter& paint, Size cell, float zoom = 1);
  ~TreasureSheet() {
    if (!corners.empty()) Show();
  }

  /// Rings, splinters and beams are white; numbers, too.
  void Add(int piece, Vector2 center, Vector2 scale = {1, 1}, Color tint = {1, 1, 1},
           float degrees = 0);
  /// One that is on the table.
  void AddNumber(int number, Vector2 center, Vector2 scale, Color tint) {
    Add(Numbers + PlaceOf(number), center, scale, tint);
  }
  /// Without pieces it only makes the picture, before anybody waits for it.
  void Show() const;

 private:
  static constexpr int columns = 8, rows = 8;
  static int PlaceOf(int number);
  Size RoomOf(int piece) const;
  void DrawAll() const;
  void Draw(int piece) const;

  Painter& paint;
  const Size cell, gem, tile;
  const float zoom;
  std::vector<Painter::Corner> corners;
};

}  // namespace menus::table
