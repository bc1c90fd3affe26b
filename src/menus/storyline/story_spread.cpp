#include "menus/storyline/story_spread.h"

namespace menus::storyline {
using engine::TextBlock;

namespace {

constexpr float height = 576, edge = 12;
constexpr int largest = 42, smallest = 36;

bool IsWide(float screenWidth) { return screenWidth >= 1150; }

/// With a picture that has only a part of its size.
CardLayout OpenLayout(float screenWidth, float part) {
  CardLayout to{.paper = SpreadSize(screenWidth)};
  const bool isWide = IsWide(screenWidth);
  const float left = isWide ? 30 : 24, gap = isWide ? 22 : 16;
  if (isWide) {
    to.picture = {(to.paper.width - left - 700 - gap - edge) * part, height - 2 * edge};
    to.text = {to.paper.width - left - gap - to.picture.width - edge, height - 24};
  } else {
    to.picture = Size{310, 216} * part;
    to.text = {to.paper.width - 2 * left, height - 30};
    to.corner = {to.picture.width + edge - left + gap, to.picture.height};
  }
  to.pictureMiddle = {(to.paper.width - to.picture.width) / 2 - edge,
                      (to.picture.height - height) / 2 + edge};
  to.textMiddle = {(to.text.width - to.paper.width) / 2 + left,
                   isWide ? 0.f : -9};  // above the count
  return to;
}

/// Sets lines one after another, from the upper left corner of a box on.
class Column {
 public:
  TextBlock block;

  Column(float size, float leading, Size box) : size(size), leading(leading), box(box) {}

  /// As many lines as begin above `bottom`; gives the rest of the text.
  std::string Add(const std::string& text, float width, float bottom) {
    const TextBlock all =
        engine::SetText(text, {.size = size, .isBold = false, .align = {0, 0}}, {width, 0});
    const int room = int(std::ceil(bottom / (size * leading))) - block.lines;
    const int count = std::clamp(room, 0, all.lines), before = block.lines;
    std::string rest;
    for (auto piece : all.pieces) {
      const int line = int(piece.center.y / (size * engine::lineHeight));
      if (line >= count) {
        rest += (rest.empty() ? "" : " ") + piece.text;
        continue;
      }
      piece.center.x += (width - box.width) / 2;
      piece.center.y += (before + line + .5f) * size * leading -
                        (line + .5f) * size * engine::lineHeight - box.height / 2;
      block.pieces.push_back(std::move(piece));
    }
    block.lines += count;
    block.fontSize = size;
    block.size = {box.width, block.lines * size * leading};
    return rest;
  }

 private:
  const float size, leading;
  const Size box;
};

TextBlock SetStory(const std::string& text, const CardLayout& layout, float size, float leading) {
  Column column(size, leading, layout.text);
  const auto& [width, height] = layout.corner;
  const std::string below = height > 0 ? column.Add(text, layout.text.width - width, height) : text;
  if (!below.empty()) column.Add(below, layout.text.width, 1e6f);
  if (height == 0)
    for (auto& piece : column.block.pieces)
      piece.center.y += (layout.text.height - column.block.size.height) / 2;
  return column.block;
}

}  // namespace

Size SpreadSize(float screenWidth) {
  return {IsWide(screenWidth) ? std::clamp(screenWidth - 180, 1084.f, 1244.f) : screenWidth - 84,
          height};
}

Spread OpenSpread(const std::string& text, float screenWidth) {
  Spread spread;
  for (float part : {1.f, .9f, .8f, .7f, .6f, .5f}) {
    spread.layout = OpenLayout(screenWidth, part);
    for (float leading : {1.38f, 1.32f, 1.26f})
      for (int size = largest; size >= smallest; size--) {
        spread.text = SetStory(text, spread.layout, size, leading);
        if (spread.text.size.height <= spread.layout.text.height) return spread;
      }
  }
  return spread;
}

}  // namespace menus::storyline
