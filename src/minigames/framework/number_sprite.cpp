#include "minigames/framework/number_sprite.h"

#include "engine/bezier_path.h"
#include "engine/culture.h"
#include "engine/errors.h"
#include "engine/painter.h"

namespace minigames::framework {
using engine::Vector3;

namespace {

constexpr engine::Size paper{100, 140};
constexpr float pen = 17;

/// Curves that follow each other: a point, two that bend the way, the next point and so on. A point
/// that stands there twice or thrice is a corner.
using Stroke = std::vector<Vector3>;

// clang-format off
const std::map<std::string, std::vector<Stroke>> digits{
    {"0", {{{50, 12}, {24, 12}, {14, 40}, {14, 70}, {14, 100}, {24, 128}, {50, 128},
            {76, 128}, {86, 100}, {86, 70}, {86, 40}, {76, 12}, {50, 12}}}},
    {"1", {{{50, 12}, {50, 12}, {50, 128}, {50, 128}}}},
    {"1bis", {{{24, 46}, {38, 40}, {52, 26}, {58, 12}, {58, 12}, {58, 128}, {58, 128}}}},
    {"2quad", {{{16, 44}, {16, 2}, {82, 0}, {82, 44}, {82, 72}, {40, 102}, {16, 128},
                {16, 128}, {88, 128}, {88, 128}}}},
    {"3", {{{18, 30}, {26, 6}, {78, 2}, {78, 38}, {78, 60}, {60, 66}, {42, 66},
            {62, 66}, {86, 74}, {86, 96}, {86, 136}, {24, 140}, {14, 106}}}},
    {"4bis", {{{34, 12}, {32, 38}, {26, 62}, {14, 84}, {14, 84}, {88, 84}, {88, 84}},
              {{66, 50}, {66, 50}, {66, 128}, {66, 128}}}},
    {"4quad", {{{68, 128}, {68, 128}, {68, 12}, {68, 12}, {68, 12}, {12, 90}, {12, 90},
                {12, 90}, {90, 90}, {90, 90}}}},
    {"5", {{{80, 12}, {80, 12}, {30, 12}, {30, 12}, {30, 12}, {24, 60}, {24, 60},
            {42, 46}, {86, 48}, {86, 88}, {86, 134}, {30, 138}, {14, 112}}}},
    {"6", {{{74, 12}, {42, 22}, {14, 58}, {14, 90}, {14, 114}, {30, 128}, {50, 128},
            {72, 128}, {86, 114}, {86, 92}, {86, 72}, {72, 58}, {52, 58},
            {32, 58}, {18, 70}, {14, 88}}}},
    {"7", {{{14, 12}, {14, 12}, {86, 12}, {86, 12}, {66, 50}, {50, 86}, {42, 128}},
           {{32, 70}, {32, 70}, {80, 70}, {80, 70}}}},
    {"7bis", {{{14, 12}, {14, 12}, {86, 12}, {86, 12}, {66, 50}, {50, 86}, {42, 128}}}},
    {"8", {{{78, 32}, {72, 6}, {22, 4}, {22, 36}, {22, 66}, {86, 68}, {86, 98},
            {86, 138}, {14, 138}, {14, 98}, {14, 68}, {76, 64}, {78, 32}}}},
    {"9", {{{84, 46}, {84, 24}, {70, 12}, {50, 12}, {28, 12}, {14, 26}, {14, 46},
            {14, 66}, {28, 78}, {48, 78}, {68, 78}, {84, 66}, {84, 46},
            {86, 84}, {74, 116}, {34, 128}}}},
    {"9bis", {{{84, 46}, {84, 24}, {70, 12}, {50, 12}, {28, 12}, {14, 26}, {14, 46},
               {14, 66}, {28, 78}, {48, 78}, {68, 78}, {84, 66}, {84, 46},
               {84, 46}, {84, 128}, {84, 128}}}},
};

const std::map<std::string, std::array<std::string, 10>> numberByCulture{
    {"fr-FR", {"0", "1bis", "2quad", "3", "4bis", "5", "6", "7", "8", "9"}},
    {"en-US", {"0", "1bis", "2quad", "3", "4bis", "5", "6", "7bis", "8", "9"}},
    {"nb-NO", {"0", "1", "2quad", "3", "4quad", "5", "6", "7bis", "8", "9bis"}},
    {"nn-NO", {"0", "1", "2quad", "3", "4quad", "5", "6", "7bis", "8", "9bis"}},
    {"fi-FI", {"0", "1", "2quad", "3", "4bis", "5", "6", "7", "8", "9bis"}},
};
// clang-format on

const engine::Bitmap& WrittenOnce(const std::string& spriteName) {
  static std::map<std::string, engine::Bitmap> written;
  if (!written.contains(spriteName))
    written.emplace(spriteName, WriteDigit(spriteName, 2 * paper.height));
  return written.at(spriteName);
}

}  // namespace

const std::string& NumberSpriteUtils::GetSpriteName(int number) {
  const auto own = numberByCulture.find(engine::Culture::Ui().Name());
  const auto& names = own == numberByCulture.end() ? numberByCulture.at("en-US") : own->second;
  return names.at(number % 10);
}

const engine::Sprite& NumberSpriteCollection::GetSprite(int number) const {
  const std::string& name = NumberSpriteUtils::GetSpriteName(number);
  const auto found = std::ranges::find(sprites, name, &engine::Sprite::name);
  if (found == sprites.end()) throw engine::KeyNotFoundException("No picture \"" + name + "\"");
  return *found;
}

engine::Bitmap WriteDigit(const std::string& spriteName, int height) {
  const float scale = height / paper.height, radius = pen / 2 * scale;
  const int width = std::lround(paper.width * scale);
  std::vector<float> ink(width * height);
  for (auto& stroke : digits.at(spriteName)) {
    const auto way = engine::VertexPath::AlongCurves(stroke);
    for (float at = 0; at < way.Length(); at += 1.5f / scale) {
      const Vector3 tip = way.GetPointAtDistance(at, engine::EndOfPath::Stop) * scale;
      const auto covered = [&](float middle, int limit) {
        return std::views::iota(std::max(0, int(middle - radius - 1)),
                                std::min(limit, int(middle + radius + 2)));
      };
      for (int y : covered(tip.y, height))
        for (int x : covered(tip.x, width)) {
          const float distance = std::hypot(x + .5f - tip.x, y + .5f - tip.y);
          float& amount = ink[y * width + x];
          amount = std::max(amount, std::min(1.f, radius + .5f - distance));
        }
    }
  }
  engine::Bitmap bitmap(width, height);
  bitmap.Fill([&](int x, int y) { return ink[y * width + x]; });
  return bitmap;
}

const NumberSpriteCollection& GetNumberSprites() {
  static const NumberSpriteCollection all = [] {
    NumberSpriteCollection made;
    for (auto& [name, strokes] : digits)
      made.sprites.push_back({name, paper, [&name](engine::Painter& paint) {
                                paint.Show(WrittenOnce(name), {0, 0}, paper);
                              }});
    return made;
  }();
  return all;
}

}  // namespace minigames::framework
