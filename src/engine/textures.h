// Texts and pictures on the graphics card. For the painter only.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/bitmap.h"
#include "engine/fonts.h"
#include "engine/geometry.h"

namespace engine {

constexpr int emojiHeight = 128;

struct Texture {
  unsigned name = 0;
  Size pixels;      // with its margin, if it has one
  int height = 0;   // that it was made for
  int changes = 0;  // so many of a bitmap's are in it
};

/// Keeps each thing in the sizes at which it is shown. Those that it makes itself have a margin of
/// one pixel of nothing around them, so that their edges are smooth when they are turned.
class Textures {
 public:
  using Make = std::function<Texture()>;

  Textures() = default;
  Textures(const Textures&) = delete;
  ~Textures();

  /// While the height changes from frame to frame, a texture for another one serves.
  const Texture& Find(const std::string& name, int height, const Make& make);
  /// White letters; the rim is a part of their height.
  const Texture& Letters(const std::string& text, Font font, int height, float rim);
  /// These have only one size of their own, and smaller copies where they are shown smaller.
  const Texture& Emoji(const std::string& glyph, float height);
  const Texture& Png(const std::string& bytes, float height);
  const Texture& Svg(const std::string& text, int width, int height);
  /// As it is now: only rows that have changed go to the graphics card.
  const Texture& Changing(const Bitmap& bitmap);

  /// Frees what wasn't shown for a while.
  void NextFrame();
  /// Frees what wasn't in so many of the last frames.
  void ForgetUnused(size_t frames);

 private:
  struct Entry {
    Texture texture;
    size_t lastFrame = 0, streak = 0;
  };
  std::map<std::string, std::map<int, Entry>> things;
  size_t frame = 0, bytes = 0;
};

}  // namespace engine
