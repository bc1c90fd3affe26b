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

/// A half is enough up to half the height: what is drawn much smaller than it is would flicker.
int Needed(float height) { return int(std::bit_ceil(unsigned(std::clamp(height, 8.f, 2048.f)))); }

Texture UploadSmall(Surface surface, int height) {
  while (surface->h / 2 >= height && surface->w > 1) surface = Halve(surface);
  return Upload(surface, height);
}

size_t Bytes(const Texture& texture) {
  return 4 * size_t(texture.pixels.width) * size_t(texture.pixels.height);
}

}  // namespace

Textures::~Textures() { ForgetUnused(0); }

const Texture& Textures::Find(const std::string& name, int height, const Make& make) {
  auto& sizes = things[name];
  Entry& entry = sizes[height];
  if (entry.lastFrame != frame) entry.streak = entry.lastFrame + 1 == frame ? entry.streak + 1 : 0;
  entry.lastFrame = frame;
  if (entry.texture.name) return entry.texture;
  if (entry.streak < 3)
    for (auto& [other, made] : sizes)
      if (made.texture.name && other * 2 > height && height * 2 > other) {
        made.lastFrame = frame;
        return made.texture;
      }
  entry.texture = make();
  bytes += Bytes(entry.texture);
  return entry.texture;
}

const Texture& Textures::Letters(const std::string& text, Font font, int height, float rim) {
  const std::string style = std::to_string(int(font)) + " " + std::to_string(rim) + " ";
  return Find(style + text, height, [&] {
    TTF_Font* open = OpenFont(font, height);
    TTF_SetFontOutline(open, int(std::lround(rim * height)));
    const Surface drawn = Prepare(TTF_RenderUTF8_Blended(open, text.c_str(), white));
    TTF_SetFontOutline(open, 0);
    return Upload(drawn, height);
  });
}

const Texture& Textures::Emoji(const std::string& glyph, float height) {
  const int needed = std::min(Needed(height), emojiHeight);
  return Find("emoji " + glyph, needed, [&] {
    TTF_Font* open = OpenFont(Font::Emoji, emojiSize);
    return UploadSmall(Prepare(TTF_RenderUTF8_Blended(open, glyph.c_str(), white), true), needed);
  });
}

const Texture& Textures::Png(const std::string& bytes, float height) {
  const int needed = Needed(height);
  return Find(bytes, needed, [&] {
    auto* file = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    return UploadSmall(Prepare(IMG_LoadTyped_RW(file, true, "PNG")), needed);
  });
}

const Texture& Textures::Svg(const std::string& text, int width, int height) {
  return Find(text, height, [&] {
    auto* file = SDL_RWFromConstMem(text.data(), int(text.size()));
    SDL_Surface* drawn = IMG_LoadSizedSVG_RW(file, width, height);
    SDL_RWclose(file);
    return Upload(Prepare(drawn), height);
  });
}

const Texture& Textures::Changing(const Bitmap& bitmap) {
  const std::string name = "bitmap " + std::to_string(bitmap.Number());
  Find(name, bitmap.Height(), [&] {
    return Texture{MakePicture(bitmap.GetSize()), bitmap.GetSize(), bitmap.Height()};
  });
  Texture& texture = things[name][bitmap.Height()].texture;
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
  constexpr size_t many = 50'000'000, tenSeconds = 600;
  frame++;
  if (bytes > many)
    ForgetUnused(2);
  else if (frame % tenSeconds == 0)
    ForgetUnused(tenSeconds);
}

void Textures::ForgetUnused(size_t frames) {
  for (auto& [name, sizes] : things)
    std::erase_if(sizes, [&](auto& size) {
      const bool isOld = size.second.lastFrame + frames <= frame;
      if (!isOld) return false;
      bytes -= Bytes(size.second.texture);
      glDeleteTextures(1, &size.second.texture.name);
      return true;
    });
  std::erase_if(things, [](auto& thing) { return thing.second.empty(); });
}

}  // namespace engine
