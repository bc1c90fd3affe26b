// What the painter hands to the graphics card. For the painter only.
#pragma once

#include <array>
#include <cstdint>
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
  Picture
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

/// How something is drawn. Neighbours that agree in all of it go to the graphics card together.
struct Manner {
  Shape shape;
  unsigned picture = 0;
  bool isSharp = false;   // the picture's pixels are those of the screen
  unsigned mask = 0;      // a picture as large as the frame
  bool isEraser = false;  // takes away what is there
  Vector2 corner;         // of the part of the frame where it shows, in pixels from the lower left
  Size viewport;
  Vector2 clipCorner;  // nothing shows outside
  Size clip;
  bool operator==(const Manner&) const = default;
};

/// A part of a frame, in pixels from its lower left corner.
struct Area {
  int left, low, right, high;

  int Pixels() const { return std::max(0, right - left) * std::max(0, high - low); }
  Area Within(const Area& other) const {
    return {std::max(left, other.left), std::max(low, other.low), std::min(right, other.right),
            std::min(high, other.high)};
  }
  Area With(const Area& other) const {
    return {std::min(left, other.left), std::min(low, other.low), std::max(right, other.right),
            std::max(high, other.high)};
  }
};

struct Frame {
  struct Batch {
    Manner manner;
    size_t quads;
    bool operator==(const Batch&) const = default;
  };
  Size pixels;
  Color background;
  std::vector<Quad> quads;
  std::vector<Batch> batches;

  void Add(const Manner& manner, const Quad& quad);
  bool operator==(const Frame& as) const;
  Area Whole() const { return {0, 0, int(pixels.width), int(pixels.height)}; }
  /// Where it looks unlike another one.
  std::vector<Area> Changes(const Frame& since) const;
};

/// Its programs are made when they are first needed.
class Renderer {
 public:
  Renderer();
  ~Renderer();
  Renderer(const Renderer&) = delete;
  void Draw(const Frame& frame) { Draw(frame, frame.Whole()); }
  /// Leaves the rest as it is.
  void Draw(const Frame& frame, const Area& part);
  /// Makes a picture of it.
  void DrawInto(unsigned picture, const Frame& frame);

 private:
  struct Program {
    unsigned name = 0;
    int maskScale = 0;
  };
  const Program& Use(Shape shape, bool isMasked);

  std::array<std::array<Program, 2>, size_t(Shape::Picture) + 1> programs;
  std::vector<uint16_t> order;  // in which the corners of all quads make triangles
  unsigned target = 0;
};

/// An empty picture of this size in pixels, to draw into.
unsigned MakePicture(Size size, const void* pixels = nullptr);

}  // namespace engine
