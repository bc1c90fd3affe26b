#include "engine/textures.h"

#include <GLES2/gl2.h>
#include <SDL2/SDL_image.h>

#include "engine/errors.h"
#include "engine/frame.h"

namespace engine {
namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

constexpr SDL_Color white{255, 255, 255, 255};

Surface NewSurface(int width, int height) {
  return {SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SDL_PIXELFORMAT_RGBA32),
          SDL_FreeSurface};
}

Uint8* PixelOf(const Surface& surface, int x, int y) {
  return static_cast<Uint8*>(surface->pixels) + y * surface->pitch + x * 4;
}

/// Blending wants colours that are multiplied by their alpha: emoji come so, others do not.
Surface Prepare(SDL_Surface* drawn, bool isMultiplied = false) {
  if (!drawn) throw IOException(std::string("Can't read a picture: ") + SDL_GetError());
  const Surface from(drawn, SDL_FreeSurface);
  Surface surface(SDL_ConvertSurfaceFormat(drawn, SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
  for (int y = 0; y < surface->h; y++)
    for (int x = 0; x < surface->w; x++) {
      Uint8* pixel = PixelOf(surface, x, y);
      for (int i = 0; i < 3; i++)
        pixel[i] = isMultiplied ? std::min(pixel[i], pixel[3]) : pixel[i] * pixel[3] / 255;
    }
  return surface;
}

Surface Halve(const Surface& from) {
  Surface half = NewSurface(from->w / 2, from->h / 2);
  for (int y = 0; y < half->h; y++)
    for (int x = 0; x < half->w; x++)
      for (int i = 0; i < 4; i++)
        PixelOf(half, x, y)[i] =
            (PixelOf(from, 2 * x, 2 * y)[i] + PixelOf(from, 2 * x + 1, 2 * y)[i] +
             PixelOf(from, 2 * x, 2 * y + 1)[i] + PixelOf(from, 2 * x + 1, 2 * y + 1)[i] + 2) /
            4;
  return half;
}

Texture Upload(const Surface& surface, int height) {
  const Surface padded = NewSurface(surface->w + 2, surface->h + 2);
  for (int y = 0; y < surface->h; y++)
    std::copy_n(PixelOf(surface, 0, y), surface->w * 4, PixelOf(padded, 1, y + 1));
  const Size pixels{float(padded->w), float(padded->h)};
  return {MakePicture(pixels, padded->pixels), pixels, height};
}

Texture UploadSmall(Surface surface, int height) {
  while (surface->h / 2 >= height && surface->w > 1) surface = Halve(surface);
  return Upload(surface, height);
}

size_t Bytes(const Texture& texture) {
  return 4 * size_t(texture.pixels.width) * size_t(texture.pixels.height);
}

}  // namespace

Wanted Wanted::Doubling() const {
  const auto next = [](float height) {
    return float(std::bit_ceil(unsigned(std::clamp(height, 8.f, 2048.f))));
  };
  return {next(now), next(resting)};
}

Textures::~Textures() { ForgetUnused(0); }

const Texture& Textures::Find(std::string_view name, Wanted wanted, const Make& make) {
  const auto found = things.find(name);
  Thing& thing = found == things.end() ? things[std::string(name)] : found->second;
  if (thing.lastFrame != frame) {
    thing.before = std::exchange(thing.now, {});
    if (thing.lastFrame + 1 != frame) thing.before.clear();
    thing.lastFrame = frame;
  }
  int height = std::max<int>(1, std::lround(wanted.now));
  constexpr int enough = 5;  // what grows slowly keeps its height for some frames, too
  Shown shown{height, enough};
  if (const size_t turn = thing.now.size(); turn < thing.before.size()) {
    const Shown& before = thing.before[turn];
    shown.frames = before.height == height ? before.frames + 1 : 0;
  }
  thing.now.push_back(shown);
  if (shown.frames < enough && !thing.sizes.contains(height)) {
    const auto larger = thing.sizes.lower_bound(height * 3 / 4);
    height = larger == thing.sizes.end() ? std::max<int>(height, std::lround(wanted.resting))
                                         : larger->first;
  }
  // One that is hardly too large is as good: what shakes would need many.
  const auto larger = thing.sizes.lower_bound(height);
  if (height > 256 && larger != thing.sizes.end() && larger->first <= height * 65 / 64)
    height = larger->first;
  Made& made = thing.sizes[height];
  made.lastFrame = frame;
  if (!made.texture.name) {
    made.texture = make(height);
    bytes += Bytes(made.texture);
  }
  return made.texture;
}

const Texture& Textures::Letters(const std::string& text, Font font, Wanted height, float rim) {
  constexpr float largest = 500;
  const std::string style = std::to_string(int(font)) + " " + std::to_string(rim) + " ";
  return Find(style + text, height.AtMost(largest), [&](int height) {
    TTF_Font* open = OpenFont(font, height, text);
    TTF_SetFontOutline(open, int(std::lround(rim * height)));
    const Surface drawn = Prepare(TTF_RenderUTF8_Blended(open, text.c_str(), white));
    TTF_SetFontOutline(open, 0);
    return Upload(drawn, height);
  });
}

const Texture& Textures::Emoji(const std::string& glyph, Wanted height) {
  return Find("emoji " + glyph, height.Doubling().AtMost(emojiHeight), [&](int height) {
    TTF_Font* open = OpenFont(Font::Emoji, emojiSize);
    return UploadSmall(Prepare(TTF_RenderUTF8_Blended(open, glyph.c_str(), white), true), height);
  });
}

const Texture& Textures::Png(std::string_view bytes, Wanted height) {
  return Find(bytes, height.Doubling(), [&](int height) {
    auto* file = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    return UploadSmall(Prepare(IMG_LoadTyped_RW(file, true, "PNG")), height);
  });
}

const Texture& Textures::Svg(const std::string& text, Size shape, Wanted height) {
  const float largest = 2048 / std::max(1.f, shape.width / shape.height);
  const Wanted whole{std::ceil(height.now), std::ceil(height.resting)};
  return Find(text, whole.AtMost(largest), [&](int height) {
    auto* file = SDL_RWFromConstMem(text.data(), int(text.size()));
    SDL_Surface* drawn =
        IMG_LoadSizedSVG_RW(file, int(std::ceil(height * shape.width / shape.height)), height);
    SDL_RWclose(file);
    return Upload(Prepare(drawn), height);
  });
}

const Texture& Textures::Changing(const Bitmap& bitmap) {
  const std::string name = "bitmap " + std::to_string(bitmap.Number());
  const float height = bitmap.Height();
  Find(name, {height, height}, [&](int height) {
    return Texture{
        .name = MakePicture(bitmap.GetSize()), .pixels = bitmap.GetSize(), .height = height};
  });
  Texture& texture = things[name].sizes[bitmap.Height()].texture;
  if (texture.changes == bitmap.Changes()) return texture;
  int top = 0, bottom = bitmap.Height();
  while (bitmap.LastChange(top) <= texture.changes) top++;
  while (bitmap.LastChange(bottom - 1) <= texture.changes) bottom--;
  std::vector<uint32_t> points;  // white, multiplied by its alpha
  points.reserve(bitmap.Width() * (bottom - top));
  for (int y = top; y < bottom; y++)
    for (int x = 0; x < bitmap.Width(); x++)
      points.push_back(uint32_t(bitmap.At(x, y) * 255 + .5f) * 0x01010101);
  glBindTexture(GL_TEXTURE_2D, texture.name);
  glTexSubImage2D(GL_TEXTURE_2D, 0, 0, top, bitmap.Width(), bottom - top, GL_RGBA, GL_UNSIGNED_BYTE,
                  points.data());
  texture.changes = bitmap.Changes();
  return texture;
}

void Textures::NextFrame() {
  constexpr size_t some = 16'000'000, many = 50'000'000;
  const size_t rarely = bytes > some ? 120 : 600;  // frames
  frame++;
  if (bytes > many)
    ForgetUnused(2);
  else if (frame % rarely == 0)
    ForgetUnused(rarely);
}

void Textures::ForgetUnused(size_t frames) {
  for (auto& [name, thing] : things)
    std::erase_if(thing.sizes, [&](auto& size) {
      const bool isOld = size.second.lastFrame + frames <= frame;
      if (!isOld) return false;
      bytes -= Bytes(size.second.texture);
      glDeleteTextures(1, &size.second.texture.name);
      return true;
    });
  std::erase_if(things, [](auto& thing) { return thing.second.sizes.empty(); });
}

}  // namespace engine
