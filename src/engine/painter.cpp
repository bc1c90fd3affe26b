#include "engine/painter.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>

#include "engine/errors.h"

namespace engine {
namespace {

constexpr char textFont[] = "/usr/share/fonts/truetype/andika/Andika-Bold.ttf";
constexpr char emojiFont[] = "/usr/share/fonts/truetype/noto/NotoColorEmoji.ttf";
constexpr int emojiFontSize = 109;  // the only one it has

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
  precision highp float;
  varying vec2 at;          // the pixel, seen from the middle of the shape
  varying vec4 tint, form;  // form: half width, half height, detail, softness of the edge
  uniform sampler2D picture;
  float edge(float outside) { return clamp(.5 - outside / form.w, 0., 1.); }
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
    R"(float reach = length(at / form.xy), slope = length(at / (form.xy * form.xy));
       gl_FragColor = tint * edge(reach * (reach - 1.) / max(slope, 1e-5)); })",
    R"(vec2 p = abs(at) / form.xy + 1e-4, power = pow(p, vec2(form.z - 1.));
       float sum = dot(p, power), reach = pow(sum, 1. / form.z);
       float slope = length(power / form.xy * reach / sum);
       gl_FragColor = tint * edge((reach - 1.) / max(slope, 1e-5)); })",
    R"(vec2 p = vec2(abs(at.x), -at.y), end = vec2(sin(form.z), cos(form.z));
       float radius = form.x - form.y;
       float off = end.y * p.x > end.x * p.y ? length(p - end * radius) : abs(length(p) - radius);
       gl_FragColor = tint * edge(off - form.y); })",
    "gl_FragColor = tint * (1. - smoothstep(-form.w, form.w, box())); }",
    "gl_FragColor = tint * (1. - smoothstep(form.z, 1., length(at / form.xy))); }",
    R"(float grain = fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.06711, .005837)))) - .5;
       gl_FragColor = tint + vec4(vec3(grain / 255.), 0.); })",
    "gl_FragColor = texture2D(picture, at + .5) * tint; }"};

template <class T>
T Need(T made, const std::string& what) {
  if (!made) throw Exception(what + ": " + SDL_GetError());
  return made;
}

GLuint Program(const char* kindShader) {
  const std::string fragment = std::string(fragmentShader) + kindShader;
  const GLuint program = glCreateProgram();
  for (GLenum type : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
    const char* source = type == GL_VERTEX_SHADER ? vertexShader : fragment.c_str();
    const GLuint shader = glCreateShader(type);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
  }
  glLinkProgram(program);
  GLint linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  return Need(linked ? program : 0, "no program for " + fragment);
}

void Project(const Matrix& place, float x, float y, float (&to)[4]) {
  for (int i = 0; i < 4; i++)
    to[i] = place.columns[0][i] * x + place.columns[1][i] * y + place.columns[3][i];
}

}  // namespace

Painter::Painter() {
  Need(TTF_Init() == 0, "Can't start the text renderer");
  for (auto* shader : kindShaders) programs.push_back(Program(shader));
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_SCISSOR_TEST);
}

void Painter::Begin(Size size, Color background) {
  pixels = size;
  SetViewport({0, 0}, size);
  glClearColor(background.red, background.green, background.blue, 1);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Painter::SetViewport(Vector2 corner, Size size) {
  Flush();
  viewport = size;
  glViewport(corner.x, corner.y, size.width, size.height);
  glScissor(corner.x, corner.y, size.width, size.height);  // a viewport alone lets large shapes out
}

void Painter::End() { Flush(); }

float Painter::PixelsPerUnit() const {
  const auto& axis = places.back().columns;
  const float depth = std::abs(axis[3][3]) + 1e-6f;
  auto length = [&](const float(&unit)[4]) {
    return std::hypot(unit[0] * viewport.width, unit[1] * viewport.height) / 2 / depth;
  };
  return std::max({length(axis[0]), length(axis[1]), 1e-3f});
}

Pixels Painter::Read() const {
  Pixels read{int(pixels.width), int(pixels.height), {}};
  const int row = read.width * 4;
  read.bytes.resize(row * read.height);
  for (int y = 0; y < read.height; y++)  // OpenGL's first row is the lowest
    glReadPixels(0, read.height - 1 - y, read.width, 1, GL_RGBA, GL_UNSIGNED_BYTE,
                 &read.bytes[y * row]);
  return read;
}

void SavePng(const std::vector<Pixels>& pictures, const std::string& file) {
  int width = 0, height = 0, left = 0;
  for (auto& picture : pictures) {
    width += picture.width;
    height = std::max(height, picture.height);
  }
  auto* all = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32);
  for (auto& picture : pictures) {
    for (int y = 0; y < picture.height; y++)
      std::copy_n(&picture.bytes[y * picture.width * 4], picture.width * 4,
                  static_cast<uint8_t*>(all->pixels) + y * all->pitch + left * 4);
    left += picture.width;
  }
  const bool saved = IMG_SavePNG(all, file.c_str()) == 0;
  SDL_FreeSurface(all);
  Need(saved, "Can't write " + file);
}

void Painter::Arc(Vector2 center, float radius, float thickness, float degrees, float opening,
                  Color color) {
  const Size ring{2 * radius + thickness, thickness};  // as high as it is wide, whatever it says
  Add(Kind::Arc, center, ring, color, opening / 2 * radian, degrees);
}

void Painter::Line(Vector2 from, Vector2 to, float thickness, Fill fill) {
  const float x = to.x - from.x, y = to.y - from.y;
  const Size size{std::hypot(x, y) + thickness, thickness};
  RoundBox(Mix(from, to, .5f), size, thickness / 2, fill, std::atan2(y, x) / radian);
}

void Painter::Curve(Vector2 from, Vector2 bend, Vector2 to, float thickness, Color color) {
  Vector2 last = from;
  for (float part = .1f; part < 1.05f; part += .1f) {
    const Vector2 next = Mix(Mix(from, bend, part), Mix(bend, to, part), part);
    Line(last, next, thickness, color);
    last = next;
  }
}

float Painter::TextWidth(const std::string& text, float size) {
  if (text.empty()) return 0;
  const float scale = PixelsPerUnit();
  return Letters(textFont, std::lround(size * scale), 0, text).pixels.width / scale;
}

void Painter::Text(const std::string& text, Vector2 center, float size, Color color, float rim) {
  if (text.empty()) return;
  const float scale = PixelsPerUnit();
  const int height = std::max<int>(1, std::lround(size * scale)), fat = std::lround(rim * scale);
  const Picture& picture = Letters(textFont, height, fat, text);
  const Size half = picture.pixels * (.5f / scale);
  Add(Kind::Picture, center, half * 2, color, 0, 0, 0, picture.texture);
}

void Painter::Emoji(const std::string& glyph, Vector2 center, float height, float degrees) {
  const Picture& picture = Letters(emojiFont, emojiFontSize, 0, glyph);
  const Size size = picture.pixels * (height / picture.pixels.height);
  Add(Kind::Picture, center, size, 0xFFFFFF_rgb, 0, degrees, 0, picture.texture);
}

void Painter::Svg(const std::string& source, Vector2 center, Size size, Color tint) {
  const float scale = PixelsPerUnit();
  const int width = std::ceil(size.width * scale), height = std::ceil(size.height * scale);
  auto& picture = pictures[std::to_string(width) + "x" + std::to_string(height) + source];
  if (!picture.texture) {
    auto* file = SDL_RWFromConstMem(source.data(), source.size());
    picture = Upload(IMG_LoadSizedSVG_RW(file, width, height), false);
    SDL_RWclose(file);
  }
  Add(Kind::Picture, center, size, tint, 0, 0, 0, picture.texture);
}

/// Text is drawn once for each size, in white, and tinted when it is shown.
const Painter::Picture& Painter::Letters(const char* fontFile, int size, int rim,
                                         const std::string& text) {
  const std::string style = fontFile + std::to_string(size);
  auto& picture = pictures[style + "/" + std::to_string(rim) + "/" + text];
  if (picture.texture) return picture;
  auto& font = fonts[style];
  if (!font) font = Need(TTF_OpenFont(fontFile, size), "no font");
  TTF_SetFontOutline(font, rim);
  auto* drawn = TTF_RenderUTF8_Blended(font, text.c_str(), {255, 255, 255, 255});
  return picture = Upload(drawn, fontFile == emojiFont);
}

/// Blending wants colours that are multiplied by their alpha: emoji come so, text and SVG do not.
Painter::Picture Painter::Upload(SDL_Surface* drawn, bool multiplied) {
  auto* surface = SDL_ConvertSurfaceFormat(Need(drawn, "no picture"), SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(drawn);
  const int width = surface->w, height = surface->h;
  auto* bytes = static_cast<Uint8*>(surface->pixels);
  for (int i = 0; i < width * height * 4 && !multiplied; i++)
    if (i % 4 < 3) bytes[i] = bytes[i] * bytes[i | 3] / 255;
  GLuint texture = 0;
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, bytes);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  SDL_FreeSurface(surface);
  return {texture, {float(width), float(height)}};
}

void Painter::Add(Kind kind, Vector2 center, Size size, Fill fill, float detail, float degrees,
                  float softness, GLuint texture) {
  if (fill.depth > 0)
    Add(kind, {center.x, center.y + fill.depth}, size, fill.rim, detail, degrees, softness);
  if (kind != waitingKind || texture != waitingTexture) Flush();
  waitingKind = kind;
  waitingTexture = texture;
  if (softness == 0) softness = Pixel();
  const float margin = kind <= Kind::SoftBox ? softness + Pixel() : 0;  // room for the edge
  const Size half = size * .5f;
  const float x = half.width + margin, y = kind == Kind::Arc ? x : half.height + margin;
  const Size local = kind == Kind::Picture ? Size{.5f, .5f} : Size{x, y};
  const Matrix place =
      places.back() * Matrix::Placed(center, Quaternion::Euler(0, 0, degrees), {1, 1, 1});
  fill.top.alpha *= alpha;
  fill.bottom.alpha *= alpha;
  for (auto [side, level] : {Vector2{-1, -1}, {1, -1}, {1, 1}, {-1, -1}, {1, 1}, {-1, 1}})
    waiting.push_back(Corner{{},
                             {side * local.width, level * local.height},
                             level < 0 ? fill.top : fill.bottom,
                             half,
                             detail,
                             softness}),
        Project(place, side * x, level * y, waiting.back().position);
}

void Painter::Flush() {
  if (waiting.empty()) return;
  const GLuint program = programs[int(waitingKind)];
  glUseProgram(program);
  glBindTexture(GL_TEXTURE_2D, waitingTexture);
  const auto* data = reinterpret_cast<const float*>(waiting.data());
  for (auto [name, floats] : {std::pair("position", 4), {"local", 2}, {"color", 4}, {"shape", 4}}) {
    const GLint attribute = glGetAttribLocation(program, name);
    glVertexAttribPointer(attribute, floats, GL_FLOAT, GL_FALSE, sizeof(Corner), data);
    glEnableVertexAttribArray(attribute);
    data += floats;
  }
  glDrawArrays(GL_TRIANGLES, 0, waiting.size());
  waiting.clear();
}

}  // namespace engine
