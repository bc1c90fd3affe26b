// Draws shapes, texts and pictures in units whose y grows downwards. Angles are degrees, clockwise.
#pragma once

#include <array>
#include <functional>
#include <memory>
#include <span>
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

class Bitmap;
class Material;
enum class Shape;
struct Manner;
struct Vertex;
struct TextBlock;
struct Texture;
struct Wanted;
using Quad = std::array<Vertex, 4>;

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
  /// Nothing shows outside of this part, from its lower left corner in pixels.
  void SetClip(Vector2 corner, Size size);
  /// Shows all of it. False if it is the same as the last one, which is still there then.
  bool End();
  /// The system has lost what was shown: the next frame is new, even if it is the same.
  void ShowAgain();
  /// What is shown.
  Pixels Read() const;
  /// Frees pictures that weren't in so many of the last frames.
  void ForgetUnused(size_t frames);

  // ---- where and how, as long as the returned object lives

  [[nodiscard]] auto Transform(const Matrix& place) { return Hold(places, places.back() * place); }
  /// All points are relative to `origin`, turned and scaled.
  [[nodiscard]] auto Place(Vector2 origin, float degrees = 0, float scale = 1) {
    return Transform(
        Matrix::Placed(origin, Quaternion::Euler(0, 0, degrees), {scale, scale, scale}));
  }
  /// Multiplies all colours.
  [[nodiscard]] auto Tint(Color by) { return Hold(tints, Multiply(tints.back(), by)); }
  /// Things show only where `mask` draws something, or only elsewhere.
  [[nodiscard]] auto Inside(const std::function<void()>& mask) {
    return Hold(masks, DrawMask(mask, true));
  }
  [[nodiscard]] auto Outside(const std::function<void()>& mask) {
    return Hold(masks, DrawMask(mask, false));
  }
  /// All that it draws fades as one: nothing in it shows through anything else in it.
  void Fade(float alpha, const std::function<void()>& draw);
  /// All that it draws shows as the material has it.
  void Through(const Material& material, const std::function<void()>& draw);

  // ---- shapes

  void RoundBox(Vector2 center, Size size, float radius, Fill fill, float degrees = 0);
  void Ellipse(Vector2 center, Size size, Fill fill, float degrees = 0);
  /// Between an ellipse (exponent 2) and a box (far above 4): the body of a character.
  void Superellipse(Vector2 center, Size size, float exponent, Fill fill);
  /// A piece of a ring with round ends; its middle lies at `degrees`, 0 is up.
  void Arc(Vector2 center, float radius, float thickness, float degrees, float opening,
           Color color);
  /// A piece of a disc, from the top on. As a mask it fills something clockwise.
  void Pie(Vector2 center, float radius, float opening, Color color);
  void SoftBox(Vector2 center, Size size, float radius, float blur, Color color);
  /// Full up to `core`, a part of the radius, and nothing at the rim.
  void SoftSpot(Vector2 center, Size size, Color color, float core = 0);
  /// A plain rectangle for skies and walls; fine noise keeps it free of bands.
  void Gradient(Vector2 center, Size size, Fill fill);
  void Line(Vector2 from, Vector2 to, float thickness, Fill fill);
  void Curve(Vector2 from, Vector2 bend, Vector2 to, float thickness, Color color);

  struct Knot {
    Vector2 at;
    float thickness;
    Color color;
  };
  /// One line through all knots; thickness and colour flow from each to the next.
  void Polyline(std::span<const Knot> knots);

  // ---- texts and pictures

  static float TextWidth(const std::string& text, float size);
  /// `rim` fattens the letters: draw them so in the colour of the rim, then plain on top. For marks
  /// and lines see typesetting.h.
  void Text(const std::string& text, Vector2 center, float size, Color color, float rim = 0);
  void Text(const TextBlock& text, Vector2 center, Color color, float rim = 0);
  void Emoji(const std::string& glyph, Vector2 center, float height, float degrees = 0);
  void Svg(const std::string& source, Vector2 center, Size size, Color tint = {1, 1, 1});
  /// `bytes` are those of a PNG file.
  void Png(std::string_view bytes, Vector2 center, Size size, Color tint = {1, 1, 1});

  /// Its points may change from frame to frame.
  void Show(const Bitmap& bitmap, Vector2 center, Size size, Color tint = {1, 1, 1});

  // ---- what never changes is drawn once, and then it is a picture: the name tells it from others

  /// Shows it from the origin to `size`.
  void Cached(const std::string& name, Size size, const std::function<void()>& draw);
  /// The same, drawn and shown around the origin, for what shows often and in many sizes, as each
  /// child of a crowd: all share one picture and go to the graphics card together.
  void Figure(const std::string& name, Size size, const std::function<void()>& draw);
  /// For what changes in places, now and then: only those are drawn anew. It is drawn and shown
  /// around the origin, in the pixels that it has where nothing scales it.
  void Mosaic(const std::string& name, Size size, const std::function<void()>& draw);
  /// Drawn once, around the origin and repeated like tiles: `corner` and `count` say which of them
  /// show.
  void Tiled(const std::string& name, Size tile, const std::function<void()>& draw, Vector2 corner,
             Size count);
  /// The same, stretched to another size; but as far as `border` from its edge it keeps its form.
  void Sliced(const std::string& name, Size whole, const std::function<void()>& draw, float border,
              Size size);

  struct Corner {
    Vector2 at, inPicture;  // the second one in parts of it, from the upper left
    Color color{1, 1, 1};
  };
  /// The same, pulled into triangles: each has three corners.
  void Triangles(const std::string& name, Size whole, const std::function<void()>& draw,
                 std::span<const Corner> corners);

 private:
  struct Studio;  // what it works with
  struct Sheet;
  class Aside;
  template <class T>
  struct Held {
    explicit Held(std::vector<T>& values) : values(values) {}
    Held(const Held&) = delete;
    ~Held() { values.pop_back(); }
    std::vector<T>& values;
  };
  template <class T>
  static Held<T> Hold(std::vector<T>& values, T value) {
    values.push_back(value);
    return Held<T>(values);
  }
  static Color Multiply(Color one, Color by) {
    return {one.red * by.red, one.green * by.green, one.blue * by.blue, one.alpha * by.alpha};
  }

  float PixelsPerUnit() const;
  Wanted PixelsOf(float units) const;
  bool Shows(Vector2 center, Size size, Color tint) const;
  uint32_t Tinted(Color color) const;
  void Add(Shape shape, Vector2 center, Size size, Fill fill, float detail = 0, float degrees = 0,
           float blur = 0);
  void AddQuad(Shape shape, const Quad& quad, const Texture* picture = nullptr,
               bool isSharp = false);
  /// What lies in the picture between two points.
  void AddPart(const Texture& picture, Vector2 center, Size size, Vector2 from, Vector2 to,
               Color tint = {1, 1, 1}, float degrees = 0);
  void AddPicture(const Texture& picture, Vector2 center, Size size, Color tint, float degrees = 0);
  const Texture& DrawOnce(const std::string& name, Size size, Wanted height,
                          const std::function<void()>& draw);
  /// Moves what was drawn since then from the frame to a sheet.
  const Sheet& TakeOff(size_t firstStroke);
  void ShowSheet(const Sheet& sheet, Manner manner, const Quad& quad);
  const Sheet* DrawMask(const std::function<void()>& draw, bool isInside);

  std::unique_ptr<Studio> studio;
  std::vector<Matrix> places{{}};
  std::vector<Color> tints{{1, 1, 1}};
  std::vector<const Sheet*> masks{nullptr};
};

}  // namespace engine
