#include "engine/painter.h"

#include <GLES2/gl2.h>
#include <SDL2/SDL.h>
#include <SDL2/SDL_image.h>
#include <SDL2/SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <filesystem>

#include "engine/cancellation.h"
#include "engine/errors.h"

namespace engine {
namespace {

template <class T>
T Need(T made, const std::string& what) {
  if (!made) throw Exception(what + ": " + SDL_GetError());
  return made;
}

// ---------------------------------------------------------------- shaders

constexpr const char* attributes[] = {"position", "local", "color", "shape"};
constexpr int attributeSizes[] = {4, 2, 4, 4};

constexpr char vertexShader[] = R"(
  attribute vec4 position;
  attribute vec2 local;
  attribute vec4 color, shape;
  varying vec2 at;
  varying vec4 tint, form;
  void main() {
    at = local;
    tint = vec4(color.rgb * color.a, color.a);
    form = shape;
    gl_Position = vec4(position.xy, 0., position.w);
  })";

constexpr char fragmentShader[] = R"(
  #extension GL_OES_standard_derivatives : enable
  precision highp float;
  varying vec2 at;          // the pixel, seen from the middle of the shape
  varying vec4 tint, form;  // form: half width, half height, detail, softness of the edge
  uniform sampler2D picture;
  // One pixel wide, however the shape is stretched or turned away.
  float edge(float outside) { return clamp(.5 - outside / max(fwidth(outside), 1e-6), 0., 1.); }
  float box() {
    float radius = min(form.z, min(form.x, form.y));
    vec2 corner = abs(at) - form.xy + radius;
    return length(max(corner, 0.)) + min(max(corner.x, corner.y), 0.) - radius;
  }
  void main() { )";

/// How each kind of shape, in the order of Painter::Kind, ends the shader above. One program for
/// all of them would take three times as long.
constexpr const char* kindShaders[] = {
    "gl_FragColor = tint * edge(box()); }",
    "gl_FragColor = tint * edge(length(at / form.xy) - 1.); }",
    R"(vec2 p = abs(at) / form.xy + 1e-4;
       gl_FragColor = tint * edge(pow(dot(p, pow(p, vec2(form.z - 1.))), 1. / form.z) - 1.); })",
    R"(vec2 p = vec2(abs(at.x), -at.y), end = vec2(sin(form.z), cos(form.z));
       float radius = form.x - form.y;
       float off = end.y * p.x > end.x * p.y ? length(p - end * radius) : abs(length(p) - radius);
       gl_FragColor = tint * edge(off - form.y); })",
    "gl_FragColor = tint * (1. - smoothstep(-form.w, form.w, box())); }",
    "gl_FragColor = tint * (1. - smoothstep(form.z, 1., length(at / form.xy))); }",
    R"(float grain = fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.06711, .005837)))) - .5;
       gl_FragColor = tint + vec4(vec3(grain / 255.), 0.); })",
    "gl_FragColor = texture2D(picture, at + .5) * tint; }"};

GLuint MakeProgram(const char* kindShader) {
  const std::string fragment = std::string(fragmentShader) + kindShader;
  const GLuint program = glCreateProgram();
  for (GLenum type : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
    const char* source = type == GL_VERTEX_SHADER ? vertexShader : fragment.c_str();
    const GLuint shader = glCreateShader(type);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader);  // with its program
  }
  for (int i = 0; i < 4; i++) glBindAttribLocation(program, i, attributes[i]);
  glLinkProgram(program);
  GLint linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  return Need(linked ? program : 0, "The graphics card refuses " + fragment);
}

// ---------------------------------------------------------------- letters

constexpr char textFont[] = "Andika-Bold.ttf", emojiFont[] = "NotoColorEmoji.ttf";
constexpr int emojiHeight = 109;    // the only one it has
constexpr int measuredHeight = 96;  // widths grow with the size

std::string FontFile(const std::string& name) {
  for (auto* folder :
       {"fonts", "/usr/share/fonts/truetype/andika", "/usr/share/fonts/truetype/noto"})
    if (const auto file = std::filesystem::path(folder) / name; std::filesystem::exists(file))
      return file;
  throw FileNotFoundException("The font " + name + " is missing");
}

TTF_Font* Font(const char* name, int height) {
  struct Closes {
    void operator()(TTF_Font* font) const { TTF_CloseFont(font); }
  };
  static std::map<std::pair<std::string, int>, std::unique_ptr<TTF_Font, Closes>> fonts;
  if (!TTF_WasInit()) Need(TTF_Init() == 0, "Can't start the text renderer");
  auto& font = fonts[{name, height}];
  if (!font) font.reset(Need(TTF_OpenFont(FontFile(name).c_str(), height), name));
  return font.get();
}

/// Blending wants colours that are multiplied by their alpha: emoji come so, text and SVG do not.
GLuint Upload(SDL_Surface* drawn, bool isMultiplied, Size& pixels) {
  auto* surface = SDL_ConvertSurfaceFormat(Need(drawn, "No picture"), SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(drawn);
  const int width = surface->w, height = surface->h;
  auto* bytes = static_cast<Uint8*>(surface->pixels);
  for (int i = 0; i < width * height * 4 && !isMultiplied; i++)
    if (i % 4 < 3) bytes[i] = bytes[i] * bytes[i | 3] / 255;
  GLuint texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, bytes);
  SDL_FreeSurface(surface);
  pixels = {float(width), float(height)};
  return texture;
}

void SmoothPicture() {
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
}

void Project(const Matrix& place, float x, float y, float (&to)[4]) {
  for (int i = 0; i < 4; i++)
    to[i] = place.columns[0][i] * x + place.columns[1][i] * y + place.columns[3][i];
}

}  // namespace

// ---------------------------------------------------------------- frames

Painter::Painter() {
  for (auto* shader : kindShaders) programs.push_back(MakeProgram(shader));
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_SCISSOR_TEST);
  for (int i = 0; i < 4; i++) glEnableVertexAttribArray(i);
}

Painter::~Painter() {
  for (auto& [name, sizes] : pictures)
    for (auto& [height, picture] : sizes) glDeleteTextures(1, &picture.texture);
  for (GLuint program : programs) glDeleteProgram(program);
}

void Painter::Begin(Size pixels, Color background) {
  number++;
  frame.pixels = pixels;
  frame.background = background;
  frame.corners.clear();
  frame.batches.clear();
  SetViewport({0, 0}, pixels);
}

void Painter::SetViewport(Vector2 from, Size size) {
  corner = from;
  viewport = size;
}

bool Painter::Frame::operator==(const Frame& as) const {
  return pixels == as.pixels && background == as.background && batches == as.batches &&
         corners.size() == as.corners.size() &&
         std::memcmp(corners.data(), as.corners.data(), corners.size() * sizeof(Corner)) == 0;
}

bool Painter::End() {
  if (frame == shown) return false;
  Draw(frame);
  std::swap(frame, shown);
  constexpr size_t tenSeconds = 600;
  if (number % tenSeconds == 0) ForgetUnused(tenSeconds);
  return true;
}

void Painter::Draw(const Frame& frame) const {
  glScissor(0, 0, frame.pixels.width, frame.pixels.height);
  const Color& color = frame.background;
  glClearColor(color.red, color.green, color.blue, color.alpha);
  glClear(GL_COLOR_BUFFER_BIT);
  const auto* data = reinterpret_cast<const float*>(frame.corners.data());
  for (int i = 0; i < 4; data += attributeSizes[i++])
    glVertexAttribPointer(i, attributeSizes[i], GL_FLOAT, GL_FALSE, sizeof(Corner), data);
  for (auto& batch : frame.batches) {
    const int area[] = {int(batch.corner.x), int(batch.corner.y), int(batch.viewport.width),
                        int(batch.viewport.height)};
    glViewport(area[0], area[1], area[2], area[3]);
    glScissor(area[0], area[1], area[2], area[3]);  // a viewport alone lets large shapes out
    glUseProgram(programs[int(batch.kind)]);
    glBindTexture(GL_TEXTURE_2D, batch.texture);
    glDrawArrays(GL_TRIANGLES, batch.first, batch.count);
  }
}

Pixels Painter::Read() const {
  Pixels read{int(shown.pixels.width), int(shown.pixels.height), {}};
  const int row = read.width * 4;
  read.bytes.resize(row * read.height);
  for (int y = 0; y < read.height; y++)  // OpenGL's first row is the lowest
    glReadPixels(0, read.height - 1 - y, read.width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                 &read.bytes[y * row]);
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
  Need(isSaved, "Can't write " + file);
}

// ---------------------------------------------------------------- shapes

float Painter::PixelsPerUnit() const {
  const auto& axis = places.back().columns;
  const float depth = std::abs(axis[3][3]) + 1e-6f;
  auto length = [&](const float(&unit)[4]) {
    return std::hypot(unit[0] * viewport.width, unit[1] * viewport.height) / 2 / depth;
  };
  return std::max({length(axis[0]), length(axis[1]), 1e-3f});
}

void Painter::Add(Kind kind, Vector2 center, Size size, Fill fill, float detail, float degrees,
                  float softness, unsigned texture, bool isSharp) {
  if (fill.depth > 0)
    Add(kind, {center.x, center.y + fill.depth}, size, fill.rim, detail, degrees, softness);
  fill.top.alpha *= alpha;
  fill.bottom.alpha *= alpha;
  if (fill.top.alpha <= 0 && fill.bottom.alpha <= 0) return;

  auto& [pixels, background, corners, batches] = frame;
  if (batches.empty() || batches.back().kind != kind || batches.back().texture != texture ||
      !(batches.back().corner == corner) || !(batches.back().viewport == viewport))
    batches.push_back({kind, texture, corners.size(), 0, corner, viewport});
  batches.back().count += 6;

  const float margin = kind <= Kind::SoftBox ? softness + 1 / PixelsPerUnit() : 0;  // for the edge
  const Size half = size * .5f;
  const float x = half.width + margin, y = kind == Kind::Arc ? x : half.height + margin;
  const Size local = kind == Kind::Picture ? Size{.5f, .5f} : Size{x, y};
  const Matrix place =
      places.back() * Matrix::Placed(center, Quaternion::Euler(0, 0, degrees), {1, 1, 1});
  float shift[2] = {0, 0};  // sharp pictures lie on whole pixels
  if (isSharp) {
    float first[4];
    Project(place, -x, -y, first);
    const float sides[] = {viewport.width / 2, viewport.height / 2};
    for (int i = 0; i < 2; i++) {
      const float pixel = first[i] / first[3] * sides[i] + sides[i];
      shift[i] = (std::round(pixel) - pixel) / sides[i] * first[3];
    }
  }
  for (auto [side, level] : {Vector2{-1, -1}, {1, -1}, {1, 1}, {-1, -1}, {1, 1}, {-1, 1}}) {
    Corner& added = corners.emplace_back(Corner{{},
                                                {side * local.width, level * local.height},
                                                level < 0 ? fill.top : fill.bottom,
                                                half,
                                                detail,
                                                softness});
    Project(place, side * x, level * y, added.position);
    for (int i = 0; i < 2; i++) added.position[i] += shift[i];
  }
}

void Painter::Arc(Vector2 center, float radius, float thickness, float degrees, float opening,
                  Color color) {
  const Size ring{2 * radius + thickness, thickness};  // as high as it is wide, whatever it says
  Add(Kind::Arc, center, ring, color, opening / 2 * radian, degrees);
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

// ---------------------------------------------------------------- texts and pictures

const Painter::Picture& Painter::Find(const std::string& name, int height, const Make& make) {
  auto& sizes = pictures[name];
  Picture& picture = sizes[height];
  if (picture.lastFrame != number)
    picture.streak = picture.lastFrame + 1 == number ? picture.streak + 1 : 0;
  picture.lastFrame = number;
  if (picture.texture) return picture;
  if (picture.streak < 3)
    for (auto& [other, made] : sizes)
      if (made.texture && other * 2 > height && height * 2 > other) {
        made.lastFrame = number;
        return made;
      }
  const Picture made = make(height);
  picture.texture = made.texture;
  picture.pixels = made.pixels;
  SmoothPicture();
  return picture;
}

void Painter::ForgetUnused(size_t frames) {
  for (auto& [name, sizes] : pictures)
    std::erase_if(sizes, [&](auto& size) {
      const bool isOld = size.second.lastFrame + frames < number;
      if (isOld) glDeleteTextures(1, &size.second.texture);
      return isOld;
    });
  std::erase_if(pictures, [](auto& picture) { return picture.second.empty(); });
}

float Painter::TextWidth(const std::string& text, float size) {
  int width = 0;
  if (!text.empty()) {
    auto* font = Font(textFont, measuredHeight);
    TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
  }
  return width * size / measuredHeight;
}

void Painter::Text(const std::string& text, Vector2 center, float size, Color color, float rim) {
  if (text.empty()) return;
  const int height = std::max(1, int(std::lround(size * PixelsPerUnit())));
  const float fat = rim / size;
  const auto& picture = Find("text " + std::to_string(fat) + text, height, [&](int height) {
    auto* font = Font(textFont, height);
    TTF_SetFontOutline(font, std::lround(fat * height));
    Picture made;
    made.texture = Upload(TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255}), false,
                          made.pixels);
    TTF_SetFontOutline(font, 0);
    return made;
  });
  const bool isExact = &picture == &pictures["text " + std::to_string(fat) + text][height];
  const float width = TextWidth(text, size) + 2 * rim;
  const Matrix& place = places.back();
  const bool isUpright = place.columns[0][1] == 0 && place.columns[1][0] == 0;
  const Size whole = isExact ? picture.pixels * (1 / PixelsPerUnit())
                             : picture.pixels * (width / picture.pixels.width);
  Add(Kind::Picture, center, whole, color, 0, 0, 0, picture.texture, isExact && isUpright);
}

void Painter::Emoji(const std::string& glyph, Vector2 center, float height, float degrees) {
  const auto& picture = Find("emoji " + glyph, emojiHeight, [&](int height) {
    Picture made;
    made.texture =
        Upload(TTF_RenderUTF8_Blended(Font(emojiFont, height), glyph.c_str(), {255, 255, 255, 255}),
               true, made.pixels);
    return made;
  });
  const Size size = picture.pixels * (height / picture.pixels.height);
  Add(Kind::Picture, center, size, Color{1, 1, 1}, 0, degrees, 0, picture.texture);
}

void Painter::Svg(const std::string& source, Vector2 center, Size size, Color tint) {
  const int height = std::max(1, int(std::ceil(size.height * PixelsPerUnit())));
  const auto& picture = Find(source, height, [&](int height) {
    const int width = std::max(1, int(std::ceil(size.width / size.height * height)));
    auto* file = SDL_RWFromConstMem(source.data(), source.size());
    Finally read([=] { SDL_RWclose(file); });
    Picture made;
    made.texture = Upload(IMG_LoadSizedSVG_RW(file, width, height), false, made.pixels);
    return made;
  });
  Add(Kind::Picture, center, size, tint, 0, 0, 0, picture.texture);
}

const Painter::Picture& Painter::DrawOnce(const std::string& name, Size size,
                                          const std::function<void()>& draw) {
  const float scale = PixelsPerUnit();
  const Size pixels{std::round(size.width * scale), std::round(size.height * scale)};
  const std::string key = name + std::to_string(int(pixels.width));
  return Find(key, int(pixels.height), [&](int) {
    Picture made{.pixels = pixels};
    GLuint target = 0;
    glGenTextures(1, &made.texture);
    glBindTexture(GL_TEXTURE_2D, made.texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, pixels.width, pixels.height, 0, GL_RGBA,
                 GL_UNSIGNED_BYTE, nullptr);
    SmoothPicture();
    // A frame of its own, with its first row at the top.
    const auto outer = std::tuple(
        std::exchange(frame, {pixels, {0, 0, 0, 0}, {}, {}}),
        std::exchange(places,
                      {Matrix::Placed({-1, -1, 0}, {}, {2 / size.width, 2 / size.height, 1})}),
        corner, viewport, std::exchange(alpha, 1));
    SetViewport({0, 0}, pixels);
    draw();
    glGenFramebuffers(1, &target);
    glBindFramebuffer(GL_FRAMEBUFFER, target);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, made.texture, 0);
    Draw(frame);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glDeleteFramebuffers(1, &target);
    std::tie(frame, places, corner, viewport, alpha) = outer;
    glBindTexture(GL_TEXTURE_2D, made.texture);
    return made;
  });
}

void Painter::Cached(const std::string& name, Size size, const std::function<void()>& draw) {
  Add(Kind::Picture, {size.width / 2, size.height / 2}, size, Color{1, 1, 1}, 0, 0, 0,
      DrawOnce(name, size, draw).texture, true);
}

void Painter::Tiled(const std::string& name, Size tile, const std::function<void()>& draw,
                    Vector2 corner, Size count) {
  const unsigned texture = DrawOnce(name, tile, draw).texture;
  const Vector2 end{corner.x + count.width, corner.y + count.height};
  for (float y = std::floor(corner.y); y < end.y; y++)
    for (float x = std::floor(corner.x); x < end.x; x++) {
      // The part of this tile that shows.
      const float left = std::max(x, corner.x), right = std::min(x + 1, end.x);
      const float top = std::max(y, corner.y), bottom = std::min(y + 1, end.y);
      const Vector2 middle{(left + right) / 2, (top + bottom) / 2};
      Add(Kind::Picture,
          {(middle.x - corner.x - count.width / 2) * tile.width,
           (middle.y - corner.y - count.height / 2) * tile.height},
          {(right - left) * tile.width, (bottom - top) * tile.height}, Color{1, 1, 1}, 0, 0, 0,
          texture);
      for (size_t i = frame.corners.size() - 6; i < frame.corners.size(); i++) {
        Vector2& at = frame.corners[i].local;
        at = {middle.x - x - .5f + at.x * (right - left),
              middle.y - y - .5f + at.y * (bottom - top)};
      }
    }
}

}  // namespace engine
