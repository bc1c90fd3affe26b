// What the painter hands to the graphics card. For the painter only.
#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/geometry.h"

namespace engine {

enum class Shape {
  RoundBox,
  Ellipse,
  Superellipse,
  Arc,
  Pie,
  Ribbon,
  SoftBox,
  SoftSpot,
  Plain,
  Gradient,
  Picture,
  PicturePart,  // its form says which: nothing of what lies beside it shows
  Wobbly        // a picture whose points have moved; its form: where in the noise, how far
};

/// A point on the screen: x and y divided by w lie from -1 to 1, y upwards.
struct Projected {
  float x = 0, y = 0, w = 0;
  Projected operator+(Projected by) const { return {x + by.x, y + by.y, w + by.w}; }
  Projected operator*(float by) const { return {x * by, y * by, w * by}; }
};

struct Vertex {
  Projected position;
  Vector2 at;  // seen from the middle of the shape, or in its picture
  uint32_t color;
  std::array<float, 4> form;  // half width, half height, detail, blur
};
using Quad = std::array<Vertex, 4>;

/// A part of a frame, in pixels from its lower left corner.
struct Area {
  int left = 0, low = 0, right = 0, high = 0;

  static Area Rounded(Vector2 corner, Size size);
  Size GetSize() const { return {float(right - left), float(high - low)}; }
  int Pixels() const { return std::max(0, right - left) * std::max(0, high - low); }
  bool Meets(const Area& other) const { return Within(other).Pixels() > 0; }
  Area Within(const Area& other) const {
    return {std::max(left, other.left), std::max(low, other.low), std::min(right, other.right),
            std::min(high, other.high)};
  }
  Area With(const Area& other) const {
    return {std::min(left, other.left), std::min(low, other.low), std::max(right, other.right),
            std::max(high, other.high)};
  }
  bool operator==(const Area&) const = default;
};

/// How something is drawn. What agrees in all of it goes to the graphics card together.
struct Manner {
  Shape shape;
  unsigned picture = 0;
  int pictureChanges = 0;  // one with other points is another one
  bool isSharp = false;    // the picture's pixels are those of the screen
  bool isOpaque = false;   // the picture has no holes
  unsigned mask = 0;       // a picture as large as the frame
  int maskChanges = 0;
  bool isEraser = false;  // takes away what is there
  Area viewport, clip;    // nothing shows outside of either
  bool operator==(const Manner&) const = default;
};

/// Where a quad may show.
Area AreaOf(const Manner& manner, const Quad& quad);

struct Stroke {
  Manner manner;
  Quad quad;
  Area area;  // where it shows
  bool operator==(const Stroke& other) const;
  /// Whether nothing shows through it, wherever it is.
  bool IsSolid() const;
  /// The same, all over that part.
  bool Fills(const Area& part) const;
};

bool HasOverlaps(std::span<const Stroke> strokes);

struct Frame {
  Size pixels;
  Color background;
  std::vector<Stroke> strokes;

  /// Leaves out what nobody would see.
  void Add(const Manner& manner, const Quad& quad);
  Area Whole() const { return {0, 0, int(pixels.width), int(pixels.height)}; }
  /// The last one that hides all before it in that part, if any does.
  std::optional<size_t> Filling(const Area& part) const;
  void ForgetHidden();
  /// There is nothing outside.
  Area Drawn() const;
  /// Where it looks unlike another one.
  std::vector<Area> Changes(const Frame& since) const;
};

/// Its programs are made when they are first needed.
class Renderer {
 public:
  Renderer();
  ~Renderer();
  Renderer(const Renderer&) = delete;
  /// Leaves all but these parts as it is.
  void Draw(const Frame& frame, const std::vector<Area>& parts);
  /// The same in a picture.
  void DrawInto(unsigned picture, const Frame& frame, const std::vector<Area>& parts);

 private:
  struct Program {
    unsigned name = 0;
    int maskScale = 0;
  };
  const Program& Use(Shape shape, bool isMasked);
  void DrawPart(const Frame& frame, const Area& part);

  std::array<std::array<Program, 2>, size_t(Shape::Wobbly) + 1> programs;
  std::vector<uint16_t> order;  // in which the corners of all quads make triangles
  unsigned target = 0;
};

/// An empty picture of this size in pixels, to draw into.
unsigned MakePicture(Size size, const void* pixels = nullptr);

}  // namespace engine
