#include "engine/frame.h"

#include <GLES2/gl2.h>

#include <climits>
#include <cstring>

#include "engine/errors.h"

namespace engine {
namespace {

constexpr size_t quadsAtOnce = 16384;  // 16 bits count their corners

constexpr char vertexShader[] = R"(
  attribute vec3 position;
  attribute vec2 at;
  attribute vec4 color, form;
  varying vec2 point;
  varying vec4 tint, shape;
  void main() {
    point = at;
    tint = vec4(color.rgb * color.a, color.a);
    shape = form;
    gl_Position = vec4(position.xy, 0., position.z);
  })";

constexpr char fragmentShader[] = R"(
  #extension GL_OES_standard_derivatives : enable
  precision highp float;
  varying vec2 point;        // the pixel, seen from the middle of the shape
  varying vec4 tint, shape;  // shape: half width, half height, detail, blur
  uniform sampler2D picture;
  // One pixel wide, however the shape is stretched or turned away. `rise` is how fast `outside`
  // grows along both axes.
  float edge(float outside, vec2 rise) {
    float slope = length(vec2(dot(rise, dFdx(point)), dot(rise, dFdy(point))));
    return clamp(.5 - outside / max(slope, 1e-6), 0., 1.);
  }
  // How far outside of a round box, and how fast that grows.
  vec3 box() {
    float radius = min(shape.z, min(shape.x, shape.y));
    vec2 corner = abs(point) - shape.xy + radius, beyond = max(corner, 0.);
    float off = length(beyond);
    vec2 rise = off > 0. ? beyond / off : step(corner.yx, corner);
    return vec3(off + min(max(corner.x, corner.y), 0.) - radius, rise * sign(point));
  }
  vec4 color() { )";

/// How each `Shape` ends the shader above. One program for all of them would take three times as
/// long.
constexpr const char* shapeShaders[] = {
    "vec3 off = box(); return tint * edge(off.x, off.yz); }",
    R"(vec2 p = point / shape.xy;
       float reach = length(p);
       return tint * edge(reach - 1., p / shape.xy / max(reach, 1e-6)); })",
    R"(vec2 p = abs(point) / shape.xy + 1e-4, power = pow(p, vec2(shape.z - 1.));
       float sum = dot(p, power), reach = pow(sum, 1. / shape.z);
       return tint * edge(reach - 1., sign(point) * power / shape.xy * reach / sum); })",
    R"(vec2 p = vec2(abs(point.x), -point.y), end = vec2(sin(shape.z), cos(shape.z));
       float radius = shape.x - shape.y;
       vec2 off = p - (end.y * p.x > end.x * p.y ? end : normalize(p + 1e-6)) * radius;
       vec2 rise = normalize(off + 1e-6) * vec2(sign(point.x), -1.);
       return tint * edge(length(off) - shape.y, rise); })",
    R"(vec2 end = vec2(cos(shape.z), sin(shape.z));
       float before = -point.x, after = dot(point, end);
       bool isBefore = shape.z < 3.14159 ? before > after : before < after;
       float cut = isBefore ? edge(before, vec2(-1., 0.)) : edge(after, end);
       return tint * cut * edge(length(point) - shape.x, normalize(point + 1e-6)); })",
    "return tint * edge(length(point) - shape.x, normalize(point + 1e-6)); }",
    "return tint * (1. - smoothstep(-shape.w, shape.w, box().x)); }",
    "return tint * (1. - smoothstep(shape.z, 1., length(point / shape.xy))); }",
    "return tint; }",
    R"(float grain = fract(52.983 * fract(dot(gl_FragCoord.xy, vec2(.06711, .005837)))) - .5;
       return tint + vec4(vec3(grain / 255.), 0.); })",
    "return texture2D(picture, point) * tint; }",
    "return texture2D(picture, clamp(point, shape.xy, shape.zw)) * tint; }",
    R"(vec2 corner = floor(shape.xy), part = smoothstep(0., 1., shape.xy - corner);
       vec4 place = (corner.x + vec4(0., 1., 0., 1.)) * 12.99 +
                    (corner.y + vec4(0., 0., 1., 1.)) * 78.23;
       vec4 across = fract(sin(place) * 4375.85), along = fract(cos(place) * 5375.27);
       vec4 share = vec4((1. - part.x) * (1. - part.y), part.x * (1. - part.y),
                         (1. - part.x) * part.y, part.x * part.y);
       vec2 off = vec2(dot(across, share), dot(along, share)) * 2. - 1.;
       return texture2D(picture, point + off * shape.zw) * tint; })"};

constexpr char plainEnd[] = "void main() { gl_FragColor = color(); }";
constexpr char maskedEnd[] = R"(
  uniform sampler2D mask;
  uniform vec2 maskScale;
  void main() { gl_FragColor = color() * texture2D(mask, gl_FragCoord.xy * maskScale).a; })";

/// In pixels of the frame; far outside is far enough.
Vector2 PixelOf(const Area& viewport, const Projected& at) {
  const Size size = viewport.GetSize();
  return {viewport.left + (std::clamp(at.x / at.w, -9.f, 9.f) + 1) / 2 * size.width,
          viewport.low + (std::clamp(at.y / at.w, -9.f, 9.f) + 1) / 2 * size.height};
}

constexpr float nearest = 1e-5f;

/// Areas that lie close together become one.
void Join(std::vector<Area>& areas, Area area) {
  constexpr int pass = 10'000;  // to draw one more costs as much as so many pixels
  if (area.Pixels() == 0) return;
  for (size_t i = 0; i < areas.size(); i++) {
    const Area both = area.With(areas[i]);
    if (both.Pixels() > area.Pixels() + areas[i].Pixels() + pass) continue;
    areas.erase(areas.begin() + i);
    return Join(areas, both);
  }
  areas.push_back(area);
}

constexpr const char* attributes[] = {"position", "at", "color", "form"};

unsigned MakeProgram(const std::string& fragment) {
  const unsigned program = glCreateProgram();
  for (GLenum type : {GL_VERTEX_SHADER, GL_FRAGMENT_SHADER}) {
    const char* source = type == GL_VERTEX_SHADER ? vertexShader : fragment.c_str();
    const unsigned shader = glCreateShader(type);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
    glDeleteShader(shader);  // with its program
  }
  for (int i = 0; i < 4; i++) glBindAttribLocation(program, i, attributes[i]);
  glLinkProgram(program);
  GLint isLinked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
  if (!isLinked) throw InvalidOperationException("The graphics card refuses " + fragment);
  return program;
}

}  // namespace

Area AreaOf(const Manner& manner, const Quad& quad) {
  // What lies behind the viewer is cut off.
  Area area{INT_MAX, INT_MAX, -1, -1};
  const auto add = [&](const Projected& at) {
    const auto [x, y] = PixelOf(manner.viewport, at);
    area =
        area.With({int(std::floor(x)), int(std::floor(y)), int(std::ceil(x)), int(std::ceil(y))});
  };
  for (size_t i = 0; i < quad.size(); i++) {
    const Projected &at = quad[i].position, &next = quad[(i + 1) % quad.size()].position;
    if (at.w > nearest) add(at);
    if ((at.w > nearest) == (next.w > nearest)) continue;
    const float part = (nearest - at.w) / (next.w - at.w);
    add(at * (1 - part) + next * part);
  }
  return area.Within(manner.viewport).Within(manner.clip);
}

Area Area::Rounded(Vector2 corner, Size size) {
  const auto round = [](float value) { return int(std::lround(value)); };
  return {round(corner.x), round(corner.y), round(corner.x + size.width),
          round(corner.y + size.height)};
}

bool Stroke::operator==(const Stroke& other) const {
  return manner == other.manner && std::memcmp(&quad, &other.quad, sizeof(Quad)) == 0;
}

bool Stroke::IsSolid() const {
  const bool isPicture = manner.shape == Shape::Picture || manner.shape == Shape::PicturePart;
  const bool isFull = manner.shape == Shape::Plain || manner.shape == Shape::Gradient ||
                      (isPicture && manner.isOpaque);
  return isFull && !manner.mask && !manner.isEraser &&
         std::ranges::all_of(quad, [](auto& corner) { return corner.color >> 24 == 255; });
}

bool Stroke::Fills(const Area& part) const {
  const bool isTriangle = manner.shape == Shape::PicturePart;
  if (isTriangle || area.Within(part) != part || !IsSolid()) return false;
  for (const Vertex& corner : quad)
    if (corner.position.w <= nearest) return false;
  Vector2 low = PixelOf(manner.viewport, quad[0].position), high = low;
  for (const Vertex& corner : quad) {
    const auto [x, y] = PixelOf(manner.viewport, corner.position);
    low = {std::min(low.x, x), std::min(low.y, y)};
    high = {std::max(high.x, x), std::max(high.y, y)};
  }
  for (const Vertex& corner : quad) {  // unless it is turned
    const auto [x, y] = PixelOf(manner.viewport, corner.position);
    if (std::min(x - low.x, high.x - x) > .01f || std::min(y - low.y, high.y - y) > .01f)
      return false;
  }
  return part.Within(Area::Rounded(low, {high.x - low.x, high.y - low.y})) == part;
}

void Frame::Add(const Manner& manner, const Quad& quad) {
  const bool isClear =
      std::ranges::all_of(quad, [](auto& corner) { return !(corner.color >> 24); });
  const Area area = AreaOf(manner, quad);
  if (!isClear && area.Pixels() > 0) strokes.push_back({manner, quad, area});
}

std::optional<size_t> Frame::Filling(const Area& part) const {
  for (size_t i = strokes.size(); i-- > 0;)
    if (strokes[i].Fills(part)) return i;
  return {};
}

void Frame::ForgetHidden() {
  strokes.erase(strokes.begin(), strokes.begin() + Filling(Whole()).value_or(0));
}

Area Frame::Drawn() const {
  if (background.alpha > 0) return Whole();
  Area drawn;
  for (const Stroke& stroke : strokes)
    drawn = drawn.Pixels() > 0 ? drawn.With(stroke.area) : stroke.area;
  return drawn;
}

bool HasOverlaps(std::span<const Stroke> strokes) {
  for (size_t i = 0; i < strokes.size(); i++)
    for (size_t k = 0; k < i; k++)
      if (strokes[i].area.Meets(strokes[k].area)) return true;
  return false;
}

std::vector<Area> Frame::Changes(const Frame& since) const {
  if (pixels != since.pixels || background != since.background) return {Whole()};
  std::vector<Area> areas;
  // Things come and go between others, which stay in their order.
  constexpr size_t reach = 100;  // no need to look further for the same one
  auto next = since.strokes.begin();
  const auto end = since.strokes.end();
  for (const Stroke& stroke : strokes) {
    const auto same = std::find(next, next + std::min<size_t>(reach, end - next), stroke);
    if (same == end || *same != stroke) {
      Join(areas, stroke.area);
      continue;
    }
    for (; next != same; ++next) Join(areas, next->area);
    ++next;
  }
  for (; next != end; ++next) Join(areas, next->area);
  return areas;
}

Renderer::Renderer() {
  for (int first = 0; first < int(4 * quadsAtOnce); first += 4)
    for (int corner : {0, 1, 2, 0, 2, 3}) order.push_back(first + corner);
  glEnable(GL_SCISSOR_TEST);
  for (int i = 0; i < 4; i++) glEnableVertexAttribArray(i);
  glGenFramebuffers(1, &target);
}

Renderer::~Renderer() {
  for (auto& pair : programs)
    for (Program& program : pair) glDeleteProgram(program.name);
  glDeleteFramebuffers(1, &target);
}

const Renderer::Program& Renderer::Use(Shape shape, bool isMasked) {
  Program& program = programs[int(shape)][isMasked];
  if (!program.name) {
    program.name = MakeProgram(std::string(fragmentShader) + shapeShaders[int(shape)] +
                               (isMasked ? maskedEnd : plainEnd));
    program.maskScale = glGetUniformLocation(program.name, "maskScale");
    glUseProgram(program.name);
    glUniform1i(glGetUniformLocation(program.name, "mask"), 1);
  }
  glUseProgram(program.name);
  return program;
}

void Renderer::Draw(const Frame& frame, const std::vector<Area>& parts) {
  for (const Area& part : parts) DrawPart(frame, part);
}

void Renderer::DrawPart(const Frame& frame, const Area& part) {
  struct Batch {
    const Manner* manner;
    Area area;
    bool isSolid;
    std::vector<Quad> quads;
  };
  std::vector<Batch> batches;
  const auto filling = frame.Filling(part);
  for (size_t i = filling.value_or(0); i < frame.strokes.size(); i++) {
    const Stroke& stroke = frame.strokes[i];
    const Area area = stroke.area.Within(part);
    if (area.Pixels() == 0) continue;
    // It may go with earlier ones of its kind if it touches nothing that came since.
    auto batch = batches.rbegin();
    while (batch != batches.rend() && *batch->manner != stroke.manner && !batch->area.Meets(area))
      ++batch;
    if (batch == batches.rend() || *batch->manner != stroke.manner) {
      batches.push_back({&stroke.manner, area, stroke.IsSolid(), {stroke.quad}});
    } else {
      batch->area = batch->area.With(area);
      batch->isSolid &= stroke.IsSolid();
      batch->quads.push_back(stroke.quad);
    }
  }

  const auto cut = [](const Area& to) {
    glScissor(to.left, to.low, to.right - to.left, to.high - to.low);
  };
  if (!filling) {
    cut(part);
    const Color& color = frame.background;
    glClearColor(color.red, color.green, color.blue, color.alpha);
    glClear(GL_COLOR_BUFFER_BIT);
  }
  for (const auto& [manner, area, isSolid, quads] : batches) {
    const Program& program = Use(manner->shape, manner->mask);
    const Area& viewport = manner->viewport;
    glViewport(viewport.left, viewport.low, viewport.right - viewport.left,
               viewport.high - viewport.low);
    cut(area);                                   // a viewport alone lets large shapes out
    (isSolid ? glDisable : glEnable)(GL_BLEND);  // to blend means to read what is there
    glBlendFunc(manner->isEraser ? GL_ZERO : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    if (manner->mask) {
      glUniform2f(program.maskScale, 1 / frame.pixels.width, 1 / frame.pixels.height);
      glActiveTexture(GL_TEXTURE1);
      glBindTexture(GL_TEXTURE_2D, manner->mask);
      glActiveTexture(GL_TEXTURE0);
    }
    glBindTexture(GL_TEXTURE_2D, manner->picture);
    const int filter = manner->isSharp ? GL_NEAREST : GL_LINEAR;
    if (manner->picture)
      for (GLenum when : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, when, filter);
    for (size_t first = 0; first < quads.size(); first += quadsAtOnce) {
      const Vertex& vertex = quads[first].front();
      constexpr int size = sizeof(Vertex);
      glVertexAttribPointer(0, 3, GL_FLOAT, false, size, &vertex.position);
      glVertexAttribPointer(1, 2, GL_FLOAT, false, size, &vertex.at);
      glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, size, &vertex.color);
      glVertexAttribPointer(3, 4, GL_FLOAT, false, size, &vertex.form);
      const int count = std::min(quads.size() - first, quadsAtOnce);
      glDrawElements(GL_TRIANGLES, 6 * count, GL_UNSIGNED_SHORT, order.data());
    }
  }
}

void Renderer::DrawInto(unsigned picture, const Frame& frame, const std::vector<Area>& parts) {
  glBindFramebuffer(GL_FRAMEBUFFER, target);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, picture, 0);
  Draw(frame, parts);
  glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

unsigned MakePicture(Size size, const void* pixels) {
  unsigned picture = 0;
  glGenTextures(1, &picture);
  glBindTexture(GL_TEXTURE_2D, picture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, size.width, size.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
               pixels);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  return picture;
}

}  // namespace engine
