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
  bool operator==(const Manner&) const = default;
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
};

/// Its programs are made when they are first needed.
class Renderer {
 public:
  Renderer();
  ~Renderer();
  Renderer(const Renderer&) = delete;
  void Draw(const Frame& frame);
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
