#include "minigames/eraser/erasable.h"

#include "engine/painter.h"
#include "engine/random.h"
#include "engine/tween.h"

namespace minigames::eraser {
using engine::Bitmap;
using engine::Size;
using engine::Vector2;

namespace {

/// As a crayon writes on rough paper, and no wider than what is written.
Bitmap WithCrayon(const Bitmap& written) {
  int left = written.Width(), right = 0;
  for (int y = 0; y < written.Height(); y++)
    for (int x = 0; x < written.Width(); x++)
      if (written.At(x, y) > 0) left = std::min(left, x), right = std::max(right, x + 1);
  Bitmap crayon(right - left, written.Height());
  crayon.Fill([&](int x, int y) {
    const float amount = written.At(left + x, y);
    return amount > 0 ? amount * (.74f + .26f * engine::Noise(x * .37f, y * .37f)) : 0;
  });
  return crayon;
}

/// The part of a way that lies in a box around the origin.
std::optional<std::pair<Vector2, Vector2>> Cut(Vector2 from, Vector2 to, Size box) {
  float begin = 0, end = 1;
  const auto cut = [&](float at, float way, float reach) {
    if (way == 0) return void(end = std::abs(at) > reach ? -1 : end);
    const float one = (-reach - at) / way, other = (reach - at) / way;
    begin = std::max(begin, std::min(one, other));
    end = std::min(end, std::max(one, other));
  };
  cut(from.x, to.x - from.x, box.width / 2);
  cut(from.y, to.y - from.y, box.height / 2);
  if (begin >= end) return {};
  return std::pair(Mix(from, to, begin), Mix(from, to, end));
}

}  // namespace

Erasable::Erasable(const Bitmap& written, std::string value, engine::Color color)
    : color(color), value(std::move(value)), bitmap(WithCrayon(written)), initialSum(bitmap.Sum()) {
  size = bitmap.GetSize() * (1 / detail);
}

Vector2 Erasable::ToPicture(Vector2 place) const {
  const Vector2 here = node.World().Inverse().Apply(place).Flat() * perWorldUnit;
  return {here.x, -here.y};
}

void Erasable::Rub(Vector2 from, Vector2 to, Size pen, float factor) {
  constexpr float mostMarks = 10;  // however long the way is
  const auto way = Cut(ToPicture(from), ToPicture(to), size);
  if (!way) return;
  const float marks = std::min((way->second - way->first).Length() / brushPoint, mostMarks);
  const Vector2 corner{size.width / 2, size.height / 2};
  const bool hasChanged =
      bitmap.Rub((way->first + corner) * detail, (way->second + corner) * detail,
                 pen * (brushPoint * detail), std::pow(factor, marks));
  if (!hasChanged || isErased || ErasureRatio() >= threshold) return;
  isErased = true;
  engine::Tween::Value(
      *this, color, {color.red + .2f, color.green + .2f, color.blue + .2f, color.alpha - .7f}, .4f);
  onErased(value);
}

void Erasable::Draw(engine::Painter& paint) { paint.Show(bitmap, {0, 0}, size, color); }

// ---------------------------------------------------------------- the brush

void SpriteDrawer::Awake() {
  controller->onDragStart.Add(this, &SpriteDrawer::DrawStart);
  controller->onDrag.Add(this, &SpriteDrawer::Draw);
}

Erasable* SpriteDrawer::At(Vector2 place) const {
  const auto all = node.FindAllBelow<Erasable>();
  const auto found = std::ranges::find_if(all, [=](auto* one) { return one->IsAt(place); });
  return found == all.end() ? nullptr : *found;
}

void SpriteDrawer::DrawStart(Vector2 place) {
  lastDragPosition = last = place;
  dragTime = engine::loop.time;
  dragPositions.clear();
}

void SpriteDrawer::Draw(Vector2 place) {
  const float factor = EraserFactor(place);
  const Vector2 from = std::exchange(last, place);
  if (from == place) return;
  for (Erasable* erasable : node.FindAllBelow<Erasable>())
    if (!controller->Block()) erasable->Rub(from, place, penThickness, factor);
}

/// By the speed in the last moments.
float SpriteDrawer::EraserFactor(Vector2 place) {
  dragPositions.push_back(place);
  if (engine::loop.time - dragTime > inertiaDeltaTime) {
    lastDragPosition = dragPositions.front();
    dragPositions.pop_front();
  }
  const float distance = (place - lastDragPosition).Length();
  const float speed = distance < .1f * sheetUnit ? 0 : distance / inertiaDeltaTime;
  return initialEraserFactor - std::min(speed / maxDragSpeed, 1.f) * maxEraserFactorBonus;
}

}  // namespace minigames::eraser
