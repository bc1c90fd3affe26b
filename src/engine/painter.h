// Draws shapes, texts and pictures in units whose y grows downwards. Angles are degrees, clockwise.
#pragma once

#include <GLES2/gl2.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_ttf.h>

#include <map>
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
/// Writes them side by side.
void SavePng(const std::vector<Pixels>& pictures, const std::string& file);

/// Draws shapes, text and pictures. Neighbours of one kind go to the graphics card together, so
/// draw like after like where the order does not matter. One painter lives as long as the program.
class Painter {
 public:
  Painter();
  void Begin(Size pixels, Color background);
  /// Draws into a part of the picture, from its lower left corner in pixels.
  void SetViewport(Vector2 corner, Size size);
  void End();
  /// What was drawn last.
  Pixels Read() const;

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

  float TextWidth(const std::string& text, float size);
  /// `rim` fattens the letters: draw them so in the colour of the rim, then plain on top.
  void Text(const std::string& text, Vector2 center, float size, Color color, float rim = 0);
  void Emoji(const std::string& glyph, Vector2 center, float height, float degrees = 0);
  void Svg(const std::string& source, Vector2 center, Size size, Color tint = {1, 1, 1});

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
  struct Picture {
    GLuint texture = 0;
    Size pixels;
  };

  /// How many units a pixel takes where we draw now: the width of a smooth edge.
  float Pixel() const { return 1 / PixelsPerUnit(); }
  float PixelsPerUnit() const;
  void Add(Kind kind, Vector2 center, Size size, Fill fill, float detail = 0, float degrees = 0,
           float softness = 0, GLuint texture = 0);
  void Flush();
  const Picture& Letters(const char* fontFile, int size, int rim, const std::string& text);
  static Picture Upload(SDL_Surface* drawn, bool multiplied);

  std::vector<GLuint> programs;  // one a kind
  std::vector<Corner> waiting;   // all of one kind and one texture
  Kind waitingKind = Kind::RoundBox;
  GLuint waitingTexture = 0;
  std::vector<Matrix> places{{}};
  Size pixels, viewport;
  float alpha = 1;
  std::map<std::string, TTF_Font*> fonts;
  std::map<std::string, Picture> pictures;
};

}  // namespace engine
