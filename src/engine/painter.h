// Draws shapes, texts and pictures in units whose y grows downwards. Angles are degrees, clockwise.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/geometry.h"

namespace engine {

/// One colour, or two that flow into each other from top to bottom. With a rim the same shape shows
/// again, `depth` lower, in the colour of the rim: that makes it solid.
struct Fill {
  constexpr Fill(Color even) : top(even), bottom(even), rim(even) {}
  constexpr Fill(Color top, Color bottom, Color rim = {}, float depth = 0)
      : top(top), bottom(bottom), rim(rim), depth(depth) {}
  Color top, bottom, rim;
  float depth = 0;
};

/// Rows of red, green, blue and alpha, the uppermost first.
struct Pixels {
  int width, height;
  std::vector<uint8_t> bytes;
};
/// Writes them in rows.
void SavePng(const std::vector<std::vector<Pixels>>& rows, const std::string& file);

/// Neighbours of one kind go to the graphics card together, so draw like after like where the order
/// doesn't matter. A painter belongs to the window that is open while it is made.
class Painter {
 public:
  Painter();
  ~Painter();
  Painter(const Painter&) = delete;

  // ---- a frame

  void Begin(Size pixels, Color background);
  /// Draws into a part of the picture, from its lower left corner in pixels.
  void SetViewport(Vector2 corner, Size size);
  /// Shows all of it. False if it is the same as the last one, which is still there then.
  bool End();
  /// What is shown.
  Pixels Read() const;
  /// Frees pictures that weren't in so many of the last frames.
  void ForgetUnused(size_t frames);

  // ---- where

  /// As long as the returned object lives, all points are relative to `origin`, turned and scaled.
  [[nodiscard]] auto Transform(const Matrix& place) {
    places.push_back(places.back() * place);
    return Placed{places};
  }
  [[nodiscard]] auto Place(Vector2 origin, float degrees = 0, float scale = 1) {
    return Transform(
        Matrix::Placed(origin, Quaternion::Euler(0, 0, degrees), {scale, scale, scale}));
  }
  /// Fades all that is drawn until it is set anew.
  void SetAlpha(float to) { alpha = to; }

  // ---- shapes

  void RoundBox(Vector2 center, Size size, float radius, Fill fill, float degrees = 0) {
    Add(Kind::RoundBox, center, size, fill, radius, degrees);
  }
  void Ellipse(Vector2 center, Size size, Fill fill, float degrees = 0) {
    Add(Kind::Ellipse, center, size, fill, 0, degrees);
  }
  /// Between an ellipse (exponent 2) and a box (far above 4): the body of a character.
  void Superellipse(Vector2 center, Size size, float exponent, Fill fill) {
    Add(Kind::Superellipse, center, size, fill, exponent);
  }
  /// A piece of a ring with round ends; its middle lies at `degrees`, 0 is up.
  void Arc(Vector2 center, float radius, float thickness, float degrees, float opening,
           Color color);
  void SoftBox(Vector2 center, Size size, float radius, float blur, Color color) {
    Add(Kind::SoftBox, center, size, color, radius, 0, blur);
  }
  /// Full up to `core`, a part of the radius, and nothing at the rim.
  void SoftSpot(Vector2 center, Size size, Color color, float core = 0) {
    Add(Kind::SoftSpot, center, size, color, core);
  }
  /// A plain rectangle for skies and walls; fine noise keeps it free of bands.
  void Gradient(Vector2 center, Size size, Fill fill) { Add(Kind::Gradient, center, size, fill); }
  void Line(Vector2 from, Vector2 to, float thickness, Fill fill);
  void Curve(Vector2 from, Vector2 bend, Vector2 to, float thickness, Color color);

  // ---- texts and pictures

  static float TextWidth(const std::string& text, float size);
  /// `rim` fattens the letters: draw them so in the colour of the rim, then plain on top.
  void Text(const std::string& text, Vector2 center, float size, Color color, float rim = 0);
  void Emoji(const std::string& glyph, Vector2 center, float height, float degrees = 0);
  void Svg(const std::string& source, Vector2 center, Size size, Color tint = {1, 1, 1});
  /// Draws what never changes once, and then shows it as one picture from the origin to `size`. The
  /// name tells it from others.
  void Cached(const std::string& name, Size size, const std::function<void()>& draw);
  /// The same, around the origin and repeated like tiles: `corner` and `count` say which of them
  /// show.
  void Tiled(const std::string& name, Size tile, const std::function<void()>& draw, Vector2 corner,
             Size count);

 private:
  enum class Kind { RoundBox, Ellipse, Superellipse, Arc, SoftBox, SoftSpot, Gradient, Picture };
  struct Placed {
    std::vector<Matrix>& places;
    ~Placed() { places.pop_back(); }
  };
  struct Corner {
    float position[4];
    Vector2 local;
    Color color;
    Size half;  // of the whole shape
    float detail, softness;
  };
  /// Corners that are drawn in one go.
  struct Batch {
    Kind kind;
    unsigned texture;
    size_t first, count;
    Vector2 corner;
    Size viewport;
    bool operator==(const Batch&) const = default;
  };
  struct Frame {
    Size pixels;
    Color background;
    std::vector<Corner> corners;
    std::vector<Batch> batches;
    bool operator==(const Frame& as) const;
  };
  /// A picture at one of the sizes at which it is asked for.
  struct Picture {
    unsigned texture = 0;
    Size pixels;
    size_t lastFrame = 0, streak = 0;
  };
  using Make = std::function<Picture(int height)>;

  float PixelsPerUnit() const;
  void Add(Kind kind, Vector2 center, Size size, Fill fill, float detail = 0, float degrees = 0,
           float softness = 0, unsigned texture = 0, bool isSharp = false);
  void Draw(const Frame& frame) const;
  const Picture& DrawOnce(const std::string& name, Size size, const std::function<void()>& draw);
  /// Made for this height. While the size changes from frame to frame, another one serves.
  const Picture& Find(const std::string& name, int height, const Make& make);

  std::vector<unsigned> programs;  // one a kind
  Frame frame, shown;
  Vector2 corner;
  Size viewport;
  std::vector<Matrix> places{{}};
  float alpha = 1;
  size_t number = 0;  // of the frame
  std::map<std::string, std::map<int, Picture>> pictures;
};

}  // namespace engine
