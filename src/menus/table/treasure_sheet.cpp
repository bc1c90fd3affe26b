#include "menus/table/treasure_sheet.h"

#include <set>

#include "app/look/rewards.h"
#include "engine/picture.h"

namespace menus::table {
namespace {

const std::vector<int>& Products() {
  static const auto products = [] {
    std::set<int> all;
    for (int x = 1; x <= 10; x++)
      for (int y = 1; y <= 10; y++) all.insert(x * y);
    return std::vector(all.begin(), all.end());
  }();
  return products;
}

/// How much larger than usual a node on a canvas is.
float ZoomOf(const engine::Node& node) {
  return std::max(.01f, node.WorldScale().x * engine::Picture::perWorldUnit);
}

}  // namespace

TreasureSheet::TreasureSheet(Painter& paint, const engine::Node& node, Size cell)
    : TreasureSheet(paint, cell, ZoomOf(node)) {}

TreasureSheet::TreasureSheet(Painter& paint, Size cell, float zoom)
    : paint(paint),
      cell(cell),
      gem{cell.width - 11, cell.height - 13},
      tile{std::ceil(gem.width / 2) * 2 + 38, std::ceil(gem.height / 2) * 2 + 44},
      zoom(zoom) {}

void TreasureSheet::Show() const {
  auto usual = paint.Place({0, 0}, 0, 1 / zoom);
  paint.Triangles(
      "treasure", {tile.width * columns, tile.height * rows}, [this] { DrawAll(); }, corners);
}

int TreasureSheet::PlaceOf(int number) {
  return int(std::ranges::lower_bound(Products(), number) - Products().begin());
}

/// What of its tile a piece takes: nothing costs more than to draw nothing.
Size TreasureSheet::RoomOf(int piece) const {
  if (piece < Glow) return {gem.width + 4, gem.height + 4 * gemDepth};
  if (piece == Splinter) return {20, 20};
  if (piece == Shine || piece == Sparkle) return {48, 48};
  if (piece >= Numbers) return {gem.width + 4, cell.width * .6f};
  return tile;
}

void TreasureSheet::Add(int piece, Vector2 center, Vector2 scale, Color tint, float degrees) {
  const float sine = std::sin(degrees * engine::radian),
              cosine = std::cos(degrees * engine::radian);
  const Vector2 middle{(piece % columns + .5f) / columns, (piece / columns + .5f) / rows};
  const Size room = RoomOf(piece);
  auto corner = [&](float x, float y) {
    const Vector2 at{x * room.width * scale.x, y * room.height * scale.y};
    const Vector2 turned{at.x * cosine - at.y * sine, at.x * sine + at.y * cosine};
    const Vector2 within{x * room.width / tile.width / columns,
                         y * room.height / tile.height / rows};
    return Painter::Corner{(center + turned) * zoom, middle + within, tint};
  };
  const auto a = corner(-.5f, -.5f), b = corner(.5f, -.5f), c = corner(.5f, .5f),
             d = corner(-.5f, .5f);
  corners.insert(corners.end(), {a, b, c, a, c, d});
}

void TreasureSheet::DrawAll() const {
  for (int piece = 0; piece < Numbers + int(Products().size()); piece++) {
    auto middle =
        paint.Place({(piece % columns + .5f) * tile.width, (piece / columns + .5f) * tile.height});
    Draw(piece);
  }
}

void TreasureSheet::Draw(int piece) const {
  constexpr Color white{1, 1, 1};
  if (piece < Flashes) return Gem(paint, piece, gem);
  if (piece < Glow) return GemFlash(paint, piece - Flashes, gem);
  if (piece == Glow) return GemGlow(paint, gem);
  if (piece == Shine) {
    auto place = paint.Place({0, 0}, 0, .34f);
    return app::look::Star(paint);
  }
  if (piece == Sparkle) return Glint(paint, .5f);
  if (piece == Ring) return paint.Arc({0, 0}, 42, 9, 0, 360, white);
  if (piece == Splinter) return paint.RoundBox({0, 0}, {16, 16}, 3, white);
  if (piece == Beam) return paint.SoftSpot({0, 0}, tile, white, .2f);
  const int number = Products()[piece - Numbers];
  const float height = std::max(36.f, cell.width * .5f) * (number > 99 ? .84f : 1);
  paint.Text(std::to_string(number), {0, -2}, height, white);
}

}  // namespace menus::table
