#include "engine/painter.h"

#include <EGL/egl.h>
#include <GLES2/gl2.h>
#include <SDL2/SDL_image.h>

#include <deque>

#include "engine/drawn_text.h"
#include "engine/errors.h"
#include "engine/frame.h"
#include "engine/loop.h"
#include "engine/material.h"
#include "engine/textures.h"
#include "engine/typesetting.h"

namespace engine {
namespace {

/// A flat place as the screen sees it.
struct Plane {
  Projected right, down, origin;
  Size viewport;

  Plane(const Matrix& place, Size viewport) : viewport(viewport) {
    const auto& c = place.columns;
    right = {c[0][0], c[0][1], c[0][3]};
    down = {c[1][0], c[1][1], c[1][3]};
    origin = {c[3][0], c[3][1], c[3][3]};
  }
  Plane(const Plane& around, Vector2 center, float degrees) : Plane(around) {
    origin = around.At(center);
    if (degrees == 0) return;
    const float sine = std::sin(degrees * radian), cosine = std::cos(degrees * radian);
    right = around.right * cosine + around.down * sine;
    down = around.right * -sine + around.down * cosine;
  }

  Projected At(Vector2 point) const { return origin + right * point.x + down * point.y; }
  /// What a step of one unit along an axis is in pixels, seen from a point in front of the viewer.
  Vector2 Step(Projected axis, Projected from) const {
    return {(axis.x - from.x / from.w * axis.w) / from.w * viewport.width / 2,
            (axis.y - from.y / from.w * axis.w) / from.w * viewport.height / 2};
  }
  /// How many units a pixel takes along both axes; 0 where nothing can be seen.
  Vector2 Pixel(Vector2 point) const {
    const Projected at = At(point);
    if (at.w <= 0) return {};
    const Vector2 across = Step(right, at), along = Step(down, at);
    const float area = std::abs(across.x * along.y - across.y * along.x);
    if (area < 1e-6f) return {};
    return {along.Length() / area, across.Length() / area};
  }
};

/// A picture that is shown as large as it is gets sharp on whole pixels only.
bool Sharpen(Quad& quad, Size pixels, Size viewport) {
  const Projected &first = quad[0].position, &next = quad[1].position, &last = quad[2].position;
  const Size half{viewport.width / 2 / first.w, viewport.height / 2 / first.w};
  const bool isUpright = next.y == first.y && next.x == last.x && last.w == first.w;
  if (!isUpright || std::abs((last.x - first.x) * half.width - pixels.width) > .02f ||
      std::abs((first.y - last.y) * half.height - pixels.height) > .02f)
    return false;
  const float x = first.x * half.width + viewport.width / 2;
  const float y = first.y * half.height + viewport.height / 2;
  for (auto& corner : quad) {
    corner.position.x += (std::round(x) - x) / half.width;
    corner.position.y += (std::round(y) - y) / half.height;
  }
  return true;
}

/// For the graphics card.
uint32_t Pack(Color color) {
  const auto byte = [](float part) { return uint32_t(std::clamp(part, 0.f, 1.f) * 255 + .5f); };
  return byte(color.red) | byte(color.green) << 8 | byte(color.blue) << 16 |
         byte(color.alpha) << 24;
}

/// A picture as large as the frame, over all of it.
Quad WholeFrame(Color tint) {
  const auto corner = [color = Pack(tint)](float x, float y) {
    return Vertex{{x * 2 - 1, y * 2 - 1, 1}, {x, y}, color, {}};
  };
  return {corner(0, 1), corner(1, 1), corner(1, 0), corner(0, 0)};
}

/// Where a quad would be without its clip.
DrawnText::Box Around(const Stroke& stroke) {
  const Area& view = stroke.manner.viewport;
  const auto [width, height] = view.GetSize();
  DrawnText::Box box{1e9, 1e9, -1e9, -1e9};
  for (auto& [at, inPicture, color, form] : stroke.quad) {
    const float x = view.left + (at.x / at.w + 1) / 2 * width;
    const float y = view.low + (at.y / at.w + 1) / 2 * height;
    box = {std::min(box.left, x), std::min(box.low, y), std::max(box.right, x),
           std::max(box.high, y)};
  }
  return box;
}

/// The letters that were drawn last.
DrawnText Told(const Frame& frame, const std::string& text, float size, int block) {
  const auto& strokes = frame.strokes;
  const Area& seen = strokes.back().area;
  DrawnText told{.text = text,
                 .size = size,
                 .box = Around(strokes.back()),
                 .seen = {float(seen.left), float(seen.low), float(seen.right), float(seen.high)},
                 .block = block,
                 .order = strokes.size() - 1,
                 .frame = frame.pixels};
  const float x = (told.box.left + told.box.right) / 2, y = (told.box.low + told.box.high) / 2;
  told.box.low = y - size / 4;
  told.box.high = y + size / 4;
  bool isOnPicture = false;  // whose signs nobody knows
  for (size_t i = told.order; i-- > 0;) {
    const Stroke& stroke = strokes[i];
    const auto box = Around(stroke);
    if (x < box.left || x > box.right || y < box.low || y > box.high) continue;
    isOnPicture |= stroke.manner.shape == Shape::Picture;
    if (stroke.manner.shape != Shape::RoundBox || stroke.quad[0].color >> 24 < 200) continue;
    constexpr float page = .35f;  // of the screen's width
    if (!told.panelOrder && box.right - box.left > page * frame.pixels.width) told.panelOrder = i;
    if (isOnPicture) continue;
    if (!told.ground) {
      told.ground = box;
      told.groundOrder = i;
    } else if (std::abs(box.high - told.ground->high) + std::abs(box.low - told.ground->low) <
               .5f * size) {
      told.ground->left = std::min(told.ground->left, box.left);  // a bar that is partly full
      told.ground->right = std::max(told.ground->right, box.right);
    }
  }
  return told;
}

/// Whether a frame is still there when it has been shown. Without a window it always is.
bool KeepsFrames() {
  return SDL_GetCurrentVideoDriver() == std::string("offscreen") ||
         eglSurfaceAttrib(eglGetCurrentDisplay(), eglGetCurrentSurface(EGL_DRAW), EGL_SWAP_BEHAVIOR,
                          EGL_BUFFER_PRESERVED);
}

}  // namespace

/// A picture as large as the frame that stays from one frame to the next: only what has changed is
/// drawn anew.
struct Painter::Sheet {
  std::string name;
  unsigned picture = 0;
  int changes = 0;
  Frame frame;
};

struct Painter::Studio {
  Renderer renderer;
  Textures textures;
  Frame frame, shown;
  Area viewport, clip;
  bool isErasing = false;
  std::deque<Sheet> sheets;  // those of this frame first
  size_t sheetCount = 0;
  bool isNew = false;  // even if the frame is the same
  const bool keepsFrames = KeepsFrames();

  /// What is drawn so in each frame finds its sheet again by its name, or without one by its turn.
  const Sheet& DrawSheet(Frame& own, const std::string& name = "") {
    size_t place = sheetCount;
    while (place < sheets.size() && sheets[place].name != name) place++;
    if (place == sheets.size()) sheets.push_back({.name = name});
    std::swap(sheets[place], sheets[sheetCount]);
    Sheet& sheet = sheets[sheetCount++];
    own.ForgetHidden();
    if (own.pixels != sheet.frame.pixels) {
      glDeleteTextures(1, &sheet.picture);
      sheet.picture = MakePicture(own.pixels);
    }
    if (const auto parts = own.Changes(sheet.frame); !parts.empty()) {
      renderer.DrawInto(sheet.picture, own, parts);
      sheet.frame = own;
      sheet.changes++;
    }
    return sheet;
  }
};

// ---------------------------------------------------------------- frames

Painter::Painter() : studio(std::make_unique<Studio>()) {}

Painter::~Painter() {
  for (auto& sheet : studio->sheets) glDeleteTextures(1, &sheet.picture);
}

void Painter::Begin(Size pixels, Color background) {
  studio->textures.NextFrame();
  if (pixels != studio->shown.pixels) ForgetUnused(0);  // all are for another size
  for (size_t i = studio->sheetCount; i < studio->sheets.size(); i++)
    glDeleteTextures(1, &studio->sheets[i].picture);
  studio->sheets.resize(studio->sheetCount);
  studio->sheetCount = 0;
  studio->frame.pixels = pixels;
  studio->frame.background = background;
  studio->frame.strokes.clear();  // keeps its room, which is dear to get anew
  SetViewport({0, 0}, pixels);
}

void Painter::SetViewport(Vector2 corner, Size size) {
  studio->viewport = studio->clip = Area::Rounded(corner, size);
}

void Painter::SetClip(Vector2 corner, Size size) { studio->clip = Area::Rounded(corner, size); }

bool Painter::End() {
  studio->frame.ForgetHidden();
  auto parts = studio->frame.Changes(studio->shown);
  if (studio->isNew || (!parts.empty() && !studio->keepsFrames)) parts = {studio->frame.Whole()};
  if (parts.empty()) return false;
  studio->renderer.Draw(studio->frame, parts);
  std::swap(studio->frame, studio->shown);
  studio->isNew = false;
  return true;
}

void Painter::ShowAgain() { studio->isNew = true; }

Pixels Painter::Read() const {
  const Size size = studio->shown.pixels;
  Pixels read{int(size.width), int(size.height), {}};
  const int row = read.width * 4;
  read.bytes.resize(row * read.height);
  studio->renderer.Draw(studio->shown,
                        {studio->shown.Whole()});  // a window that was shown has forgotten it
  glReadPixels(0, 0, read.width, read.height, GL_RGBA, GL_UNSIGNED_BYTE, read.bytes.data());
  for (int y = 0; y < read.height / 2; y++)  // OpenGL's first row is the lowest
    std::swap_ranges(&read.bytes[y * row], &read.bytes[y * row] + row,
                     &read.bytes[(read.height - 1 - y) * row]);
  return read;
}

void SavePng(const std::vector<std::vector<Pixels>>& rows, const std::string& file) {
  int width = 0, height = 0;
  for (auto& row : rows) {
    int length = 0;
    for (auto& picture : row) length += picture.width;
    width = std::max(width, length);
    height += row.front().height;
  }
  auto* all = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
  auto* to = static_cast<uint8_t*>(all->pixels);
  for (auto& row : rows) {
    auto* corner = to;
    for (auto& [width, height, bytes] : row) {
      for (int y = 0; y < height; y++)
        std::copy_n(&bytes[y * width * 4], width * 4, corner + y * all->pitch);
      corner += width * 4;
    }
    to += row.front().height * all->pitch;
  }
  const bool isSaved = IMG_SavePNG(all, file.c_str()) == 0;
  SDL_FreeSurface(all);
  if (!isSaved) throw IOException("Can't write " + file + ": " + SDL_GetError());
}

void Painter::ForgetUnused(size_t frames) { studio->textures.ForgetUnused(frames); }

/// Until it goes, all is drawn into a frame of its own.
class Painter::Aside {
 public:
  Aside(Painter& paint, Size pixels, const Matrix& place)
      : paint(paint),
        frame{pixels, {0, 0, 0, 0}, {}},
        viewport(frame.Whole()),
        clip(viewport),
        places{place} {
    Swap();
  }
  ~Aside() { Swap(); }

 private:
  void Swap() {
    std::swap(frame, paint.studio->frame);
    std::swap(viewport, paint.studio->viewport);
    std::swap(clip, paint.studio->clip);
    std::swap(isErasing, paint.studio->isErasing);
    std::swap(places, paint.places);
    std::swap(tints, paint.tints);
    std::swap(masks, paint.masks);
  }

  Painter& paint;
  Frame frame;
  Area viewport, clip;
  bool isErasing = false;
  std::vector<Matrix> places;
  std::vector<Color> tints{{1, 1, 1}};
  std::vector<const Sheet*> masks{nullptr};
};

const Painter::Sheet* Painter::DrawMask(const std::function<void()>& draw, bool isInside) {
  const Area viewport = studio->viewport;
  const Sheet* outer = masks.back();
  const Aside aside(*this, studio->frame.pixels, places.back());
  studio->viewport = viewport;
  masks.back() = outer;
  if (!isInside && outer) {  // all that shows there, but for what is drawn
    const auto whole = Hold(places, Matrix());
    Gradient({0, 0}, {2, 2}, Color{1, 1, 1});
  } else if (!isInside) {
    studio->frame.background = {1, 1, 1};
  }
  studio->isErasing = !isInside;
  draw();
  return &studio->DrawSheet(studio->frame);
}

const Painter::Sheet& Painter::TakeOff(size_t firstStroke) {
  auto& strokes = studio->frame.strokes;
  const auto first = strokes.begin() + firstStroke;
  Frame own{studio->frame.pixels, {0, 0, 0, 0}, {first, strokes.end()}};
  strokes.erase(first, strokes.end());
  for (Stroke& stroke : own.strokes) stroke.manner.isEraser = false;
  return studio->DrawSheet(own);
}

void Painter::ShowSheet(const Sheet& sheet, Manner manner, const Quad& quad) {
  manner.picture = sheet.picture;
  manner.pictureChanges = sheet.changes;
  manner.isEraser = studio->isErasing;
  manner.viewport = sheet.frame.Whole();
  studio->frame.Add(manner, quad);
}

void Painter::Fade(float alpha, const std::function<void()>& draw) {
  if (alpha <= 0) return;
  auto& strokes = studio->frame.strokes;
  const size_t first = strokes.size();
  draw();
  if (alpha >= 1) return;
  if (!HasOverlaps(std::span(strokes).subspan(first))) {
    for (size_t i = first; i < strokes.size(); i++)
      for (Vertex& corner : strokes[i].quad) {
        const auto seen = uint32_t((corner.color >> 24) * alpha + .5f);
        corner.color = (corner.color & 0xFFFFFF) | seen << 24;
      }
    return;
  }
  const Sheet& sheet = TakeOff(first);
  ShowSheet(sheet, {.shape = Shape::Picture, .isSharp = true, .clip = sheet.frame.Drawn()},
            WholeFrame({1, 1, 1, alpha}));
}

void Painter::Through(const Material& material, const std::function<void()>& draw) {
  const size_t first = studio->frame.strokes.size();
  draw();
  const bool isOn = !material.Has("_DoodleOn") ||
                    (material.Get("_DoodleOn")[0] == 1 && Material::IsEnabled("DOODLE_ON"));
  if (!isOn || studio->frame.strokes.size() == first) return;
  const Sheet& sheet = TakeOff(first);
  const auto [width, height] = sheet.frame.pixels;
  const auto reach = material.Get("_DoodleMaxOffset"), waves = material.Get("_DoodleNoiseScale"),
             repeated = material.Get("_DoodleTex");
  // Each drawing has its own part of the noise.
  const float seconds = material.Get("_DoodleFrameTime")[0];
  const float count = std::max(1.f, material.Get("_DoodleFrameCount")[0]);
  const double time = loop.time + material.Get("_Test")[0];
  const float part = seconds > 0 ? 100 * std::fmod(std::floor(time / seconds), count) : 0;
  Quad quad = WholeFrame({1, 1, 1});
  for (Vertex& corner : quad)
    corner.form = {corner.at.x * width / height * waves[0] * repeated[0] + part,
                   corner.at.y * waves[1] * repeated[1], reach[0] * height / width, reach[1]};
  Area clip = sheet.frame.Drawn();
  const int across = std::ceil(std::abs(reach[0]) * height) + 1;
  const int along = std::ceil(std::abs(reach[1]) * height) + 1;
  clip = {clip.left - across, clip.low - along, clip.right + across, clip.high + along};
  ShowSheet(sheet, {.shape = Shape::Wobbly, .clip = clip.Within(sheet.frame.Whole())}, quad);
}

// ---------------------------------------------------------------- shapes

/// The longer axis counts: what is stretched must not blur. 0 where nothing can be seen.
float Painter::PixelsPerUnit() const {
  const Plane plane(places.back(), studio->viewport.GetSize());
  if (plane.origin.w <= 0) return plane.viewport.height / 720;  // a part may still be seen
  return std::max(plane.Step(plane.right, plane.origin).Length(),
                  plane.Step(plane.down, plane.origin).Length());
}

/// A screen is 720 units high where nothing is scaled.
Wanted Painter::PixelsOf(float units) const {
  return {units * PixelsPerUnit(), units * studio->viewport.GetSize().height / 720};
}

/// Whether a picture there is worth making.
bool Painter::Shows(Vector2 center, Size size, Color tint) const {
  if (Tinted(tint) >> 24 == 0 || PixelsPerUnit() == 0) return false;
  const Plane plane({places.back(), studio->viewport.GetSize()}, center, 0);
  const float x = size.width / 2, y = size.height / 2;
  const auto corner = [&](float x, float y) { return Vertex{plane.At({x, y}), {}, 0, {}}; };
  const Manner manner{.shape = Shape::Plain, .viewport = studio->viewport, .clip = studio->clip};
  return AreaOf(manner, {corner(-x, -y), corner(x, -y), corner(x, y), corner(-x, y)}).Pixels() > 0;
}

uint32_t Painter::Tinted(Color color) const { return Pack(Multiply(color, tints.back())); }

void Painter::Add(Shape shape, Vector2 center, Size size, Fill fill, float detail, float degrees,
                  float blur) {
  if (fill.depth > 0)
    Add(shape, {center.x, center.y + fill.depth}, size, fill.rim, detail, degrees, blur);
  const Plane plane({places.back(), studio->viewport.GetSize()}, center, degrees);
  const float x = size.width / 2, y = size.height / 2, reach = shape == Shape::Arc ? x : y;
  const bool hasEdge = shape <= Shape::SoftBox;
  float seen = 1;
  if (const Vector2 pixel = plane.Pixel({0, 0}); hasEdge && pixel.x > 0)  // thinner than one
    seen = std::min(1.f, size.width / pixel.x) * std::min(1.f, size.height / pixel.y);
  const uint32_t colors[] = {Tinted(fill.top.Faded(seen)), Tinted(fill.bottom.Faded(seen))};
  Quad quad;
  for (int i = 0; i < 4; i++) {
    Vector2 at{i % 3 ? x : -x, i < 2 ? -reach : reach};
    if (hasEdge) {
      const Vector2 pixel = plane.Pixel(at);
      at += {std::copysign(pixel.x + blur, at.x), std::copysign(pixel.y + blur, at.y)};
    }
    quad[i] = {plane.At(at), at, colors[i / 2], {x, y, detail, blur}};
  }
  AddQuad(shape, quad);
}

void Painter::AddQuad(Shape shape, const Quad& quad, const Texture* picture, bool isSharp) {
  Manner manner{.shape = shape,
                .isSharp = isSharp,
                .isEraser = studio->isErasing,
                .viewport = studio->viewport,
                .clip = studio->clip};
  if (picture) {
    manner.picture = picture->name;
    manner.pictureChanges = picture->changes;
    manner.isOpaque = picture->isOpaque;
  }
  if (const Sheet* mask = masks.back()) {
    manner.mask = mask->picture;
    manner.maskChanges = mask->changes;
    manner.clip = manner.clip.Within(mask->frame.Drawn());
  }
  studio->frame.Add(manner, quad);
}

void Painter::RoundBox(Vector2 center, Size size, float radius, Fill fill, float degrees) {
  Add(Shape::RoundBox, center, size, fill, radius, degrees);
}

void Painter::Ellipse(Vector2 center, Size size, Fill fill, float degrees) {
  Add(Shape::Ellipse, center, size, fill, 0, degrees);
}

void Painter::Superellipse(Vector2 center, Size size, float exponent, Fill fill) {
  Add(Shape::Superellipse, center, size, fill, exponent);
}

void Painter::Arc(Vector2 center, float radius, float thickness, float degrees, float opening,
                  Color color) {
  const Size ring{2 * radius + thickness, thickness};  // as high as it is wide, whatever it says
  Add(Shape::Arc, center, ring, color, opening / 2 * radian, degrees);
}

void Painter::Pie(Vector2 center, float radius, float opening, Color color) {
  Add(Shape::Pie, center, {2 * radius, 2 * radius}, color, opening * radian);
}

void Painter::SoftBox(Vector2 center, Size size, float radius, float blur, Color color) {
  Add(Shape::SoftBox, center, size, color, radius, 0, blur);
}

void Painter::SoftSpot(Vector2 center, Size size, Color color, float core) {
  Add(Shape::SoftSpot, center, size, color, core);
}

void Painter::Gradient(Vector2 center, Size size, Fill fill) {
  Add(fill.top == fill.bottom ? Shape::Plain : Shape::Gradient, center, size, fill);
}

void Painter::Line(Vector2 from, Vector2 to, float thickness, Fill fill) {
  const Vector2 way = to - from;
  const Size size{way.Length() + thickness, thickness};
  RoundBox(Mix(from, to, .5f), size, thickness / 2, fill, std::atan2(way.y, way.x) / radian);
}

void Painter::Curve(Vector2 from, Vector2 bend, Vector2 to, float thickness, Color color) {
  Vector2 last = from;
  for (float part = .1f; part < 1.05f; part += .1f) {
    const Vector2 next = Mix(Mix(from, bend, part), Mix(bend, to, part), part);
    Line(last, next, thickness, color);
    last = next;
  }
}

void Painter::Polyline(std::span<const Knot> knots) {
  std::vector<Knot> line;
  for (const Knot& knot : knots)
    if (line.empty() || !(line.back().at == knot.at)) line.push_back(knot);
  const auto across = [&](size_t i) {  // the piece that begins at a knot
    const Vector2 way = line[i + 1].at - line[i].at;
    return Vector2{-way.y, way.x} / way.Length();
  };
  // Across the knot where two pieces meet; nothing where the line ends or turns back.
  const auto joint = [&](size_t i) -> std::optional<Vector2> {
    if (i == 0 || i + 1 == line.size()) return {};
    const Vector2 one = across(i - 1), other = across(i);
    const float turn = one.x * other.x + one.y * other.y;
    if (turn < 0) return {};
    return (one + other) / (1 + turn);
  };

  const Plane plane(places.back(), studio->viewport.GetSize());
  // Both sides of the line at a knot, or so far behind it that its round end has room.
  const auto sides = [&](const Knot& knot, Vector2 across, Vector2 behind = {}) {
    const Vector2 pixel = plane.Pixel(knot.at);
    const float wide = std::max(pixel.x, pixel.y), reach = knot.thickness / 2 + wide;
    const float far = behind.Length() * reach;
    const float seen = wide > 0 ? std::min(1.f, knot.thickness / wide) : 1;  // thinner than one
    const auto side = [&](float level) {
      return Vertex{plane.At(knot.at + (across * level + behind) * reach),
                    {far, level * reach},
                    Tinted(knot.color.Faded(seen)),
                    {knot.thickness / 2}};
    };
    return std::pair(side(-1), side(1));
  };
  const auto connect = [&](const auto& from, const auto& to) {
    AddQuad(Shape::Ribbon, {{from.first, to.first, to.second, from.second}});
  };
  for (size_t i = 0; i + 1 < line.size(); i++) {
    const Knot &from = line[i], &to = line[i + 1];
    const Vector2 straight = across(i), way{straight.y, -straight.x};
    connect(sides(from, joint(i).value_or(straight)), sides(to, joint(i + 1).value_or(straight)));
    if (!joint(i)) connect(sides(from, straight, -way), sides(from, straight));
    if (!joint(i + 1)) connect(sides(to, straight), sides(to, straight, way));
  }
}

// ---------------------------------------------------------------- texts and pictures

void Painter::AddPart(const Texture& picture, Vector2 center, Size size, Vector2 from, Vector2 to,
                      Color tint, float degrees) {
  const uint32_t color = Tinted(tint);
  const Plane plane({places.back(), studio->viewport.GetSize()}, center, degrees);
  const float x = size.width / 2, y = size.height / 2;
  Quad quad{{{plane.At({-x, -y}), from, color, {}},
             {plane.At({x, -y}), {to.x, from.y}, color, {}},
             {plane.At({x, y}), to, color, {}},
             {plane.At({-x, y}), {from.x, to.y}, color, {}}}};
  const bool isWhole = from == Vector2() && to == Vector2{1, 1};
  const bool isSharp = isWhole && Sharpen(quad, picture.pixels, plane.viewport);
  AddQuad(Shape::Picture, quad, &picture, isSharp);
}

/// What has a margin is shown with it.
void Painter::AddPicture(const Texture& picture, Vector2 center, Size size, Color tint,
                         float degrees) {
  const Size inner{picture.pixels.width - 2, picture.pixels.height - 2};
  AddPart(picture, center,
          {size.width * picture.pixels.width / inner.width,
           size.height * picture.pixels.height / inner.height},
          {0, 0}, {1, 1}, tint, degrees);
}

float Painter::TextWidth(const std::string& text, float size) {
  return SetText(text, {.size = size}).size.width;
}

void Painter::Text(const std::string& text, Vector2 center, float size, Color color, float rim) {
  Text(SetText(text, {.size = size}), center, color, rim);
}

void Painter::Text(const TextBlock& text, Vector2 center, Color color, float rim) {
  const float scale = PixelsPerUnit();
  static int block = 0;
  block++;
  for (const TextBlock::Piece& piece : text.pieces) {
    const Vector2 middle = center + piece.center;
    if (piece.font == Font::Emoji) {
      const auto faded = Tint({1, 1, 1, color.alpha});
      if (rim == 0) Emoji(piece.text, middle, piece.size * emojiHeight / emojiSize);
      continue;
    }
    Color own = piece.color.value_or(color);
    if (piece.color) own.alpha *= color.alpha;
    const float reach = piece.size + 2 * rim;
    if (!Shows(middle, {text.size.width + reach, 2 * reach}, own)) continue;
    const Texture& letters =
        studio->textures.Letters(piece.text, piece.font, PixelsOf(piece.size), rim / piece.size);
    // Letters are made for whole pixels.
    const bool isExact = letters.height == std::lround(piece.size * scale);
    const size_t before = studio->frame.strokes.size();
    AddPart(letters, middle, letters.pixels * (isExact ? 1 / scale : piece.size / letters.height),
            {0, 0}, {1, 1}, own);
    if (onTextDrawn && studio->frame.strokes.size() > before)
      onTextDrawn(Told(studio->frame, piece.text, piece.size * scale, block));
  }
}

void Painter::Emoji(const std::string& glyph, Vector2 center, float height, float degrees) {
  if (!Shows(center, {3 * height, 3 * height}, {1, 1, 1})) return;  // some are wide, and turned
  const Texture& picture = studio->textures.Emoji(glyph, PixelsOf(height));
  const float width = height * (picture.pixels.width - 2) / (picture.pixels.height - 2);
  AddPicture(picture, center, {width, height}, {1, 1, 1}, degrees);
}

void Painter::Svg(const std::string& source, Vector2 center, Size size, Color tint) {
  if (Shows(center, size, tint))
    AddPicture(studio->textures.Svg(source, size, PixelsOf(size.height)), center, size, tint);
}

void Painter::Png(std::string_view bytes, Vector2 center, Size size, Color tint) {
  if (Shows(center, size, tint))
    AddPicture(studio->textures.Png(bytes, PixelsOf(size.height)), center, size, tint);
}

void Painter::Show(const Bitmap& bitmap, Vector2 center, Size size, Color tint) {
  if (Shows(center, size, tint))
    AddPart(studio->textures.Changing(bitmap), center, size, {0, 0}, {1, 1}, tint);
}

// ---------------------------------------------------------------- what is drawn once

const Texture& Painter::DrawOnce(const std::string& name, Size size, Wanted height,
                                 const std::function<void()>& draw) {
  const std::string key = name + " " + std::to_string(size.width / size.height);
  const float largest = 4096 / std::max(1.f, size.width / size.height);
  return studio->textures.Find(key, height.AtMost(largest), [&](int height) {
    const Size pixels{std::max(1.f, std::round(size.width * height / size.height)), float(height)};
    // Its first row is at the top.
    const Aside aside(*this, pixels,
                      Matrix::Placed({-1, -1}, {}, {2 / size.width, 2 / size.height, 1}));
    draw();
    const Area whole = studio->frame.Whole();
    const Texture made{.name = MakePicture(pixels),
                       .pixels = pixels,
                       .height = height,
                       .isOpaque = studio->frame.Filling(whole).has_value()};
    studio->renderer.DrawInto(made.name, studio->frame, {whole});
    return made;
  });
}

void Painter::Cached(const std::string& name, Size size, const std::function<void()>& draw) {
  const Vector2 center{size.width / 2, size.height / 2};
  if (!Shows(center, size, {1, 1, 1})) return;
  AddPart(DrawOnce(name, size, PixelsOf(size.height), draw), center, size, {0, 0}, {1, 1});
}

void Painter::Figure(const std::string& name, Size size, const std::function<void()>& draw) {
  if (!Shows({0, 0}, size, {1, 1, 1})) return;
  const auto drawAround = [&] {
    const auto middle = Place({size.width / 2, size.height / 2});
    draw();
  };
  AddPart(DrawOnce(name, size, PixelsOf(size.height).Doubling(), drawAround), {0, 0}, size, {0, 0},
          {1, 1});
}

void Painter::Mosaic(const std::string& name, Size size, const std::function<void()>& draw) {
  if (!Shows({0, 0}, size, {1, 1, 1})) return;
  const float scale = studio->viewport.GetSize().height / 720;
  const Size pixels{std::round(size.width * scale), std::round(size.height * scale)};
  const Sheet& sheet = [&]() -> const Sheet& {
    const Aside aside(*this, pixels, Matrix::Placed({}, {}, {2 / size.width, 2 / size.height, 1}));
    draw();
    return studio->DrawSheet(studio->frame, name);
  }();
  AddPart({.name = sheet.picture, .pixels = pixels, .changes = sheet.changes}, {0, 0}, size, {0, 0},
          {1, 1});
}

void Painter::Tiled(const std::string& name, Size tile, const std::function<void()>& draw,
                    Vector2 corner, Size count) {
  if (!Shows({0, 0}, {tile.width * count.width, tile.height * count.height}, {1, 1, 1})) return;
  const Texture& picture = DrawOnce(name, tile, PixelsOf(tile.height), draw);
  const Vector2 end{corner.x + count.width, corner.y + count.height};
  for (float y = std::floor(corner.y); y < end.y; y++)
    for (float x = std::floor(corner.x); x < end.x; x++) {
      // The part of this tile that shows.
      const Vector2 from{std::max(x, corner.x), std::max(y, corner.y)};
      const Vector2 to{std::min(x + 1, end.x), std::min(y + 1, end.y)};
      const Vector2 middle = (from + to) / 2 - (corner + end) / 2;
      AddPart(picture, {middle.x * tile.width, middle.y * tile.height},
              {(to.x - from.x) * tile.width, (to.y - from.y) * tile.height}, from - Vector2{x, y},
              to - Vector2{x, y});
    }
}

void Painter::Sliced(const std::string& name, Size whole, const std::function<void()>& draw,
                     float border, Size size) {
  if (!Shows({0, 0}, size, {1, 1, 1})) return;
  const Texture& picture = DrawOnce(name, whole, PixelsOf(whole.height), draw);
  const float right = size.width / 2, low = size.height / 2;
  const float x[] = {-right, border - right, right - border, right};
  const float y[] = {-low, border - low, low - border, low};
  const float across = border / whole.width, down = border / whole.height;
  const float fromX[] = {0, across, 1 - across, 1}, fromY[] = {0, down, 1 - down, 1};
  for (int i = 0; i < 3; i++)
    for (int k = 0; k < 3; k++)
      AddPart(picture, {(x[i] + x[i + 1]) / 2, (y[k] + y[k + 1]) / 2},
              {x[i + 1] - x[i], y[k + 1] - y[k]}, {fromX[i], fromY[k]},
              {fromX[i + 1], fromY[k + 1]});
}

void Painter::Triangles(const std::string& name, Size whole, const std::function<void()>& draw,
                        std::span<const Corner> corners) {
  const Texture& picture = DrawOnce(name, whole, PixelsOf(whole.height), draw);
  const Plane plane(places.back(), studio->viewport.GetSize());
  const Vector2 half{.5f / picture.pixels.width, .5f / picture.pixels.height};
  for (; corners.size() >= 3; corners = corners.subspan(3)) {
    Vector2 low{1, 1}, high{0, 0};
    for (const Corner& corner : corners.first(3)) {
      const Vector2 at = corner.inPicture;
      low = {std::min(low.x, at.x), std::min(low.y, at.y)};
      high = {std::max(high.x, at.x), std::max(high.y, at.y)};
    }
    // A point takes its colour from around its middle.
    const Vector2 middle = (low + high) / 2;
    low = {std::min(low.x + half.x, middle.x), std::min(low.y + half.y, middle.y)};
    high = {std::max(high.x - half.x, middle.x), std::max(high.y - half.y, middle.y)};
    Quad quad;  // whose last corner is there twice
    for (size_t i = 0; i < 4; i++) {
      const auto& [at, inPicture, color] = corners[std::min(i, size_t(2))];
      quad[i] = {plane.At(at), inPicture, Tinted(color), {low.x, low.y, high.x, high.y}};
    }
    AddQuad(Shape::PicturePart, quad, &picture);
  }
}

}  // namespace engine
